#pragma once
#include <string>

class Picture;

// The result label of a round is the name of a hand of poker, in any letter case, or else a number or a word of its
// game. This is what it is called in the table of texts; a number stays one.
std::string handText(const std::string& label);

// A hand of poker has a small picture beside its name.
void showRanking(Picture& picture, const std::string& label);

// As it travels, and as the table of texts has what is no hand of poker.
std::string inLowerCase(std::string label);
