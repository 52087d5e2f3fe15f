#pragma once
#include <string>

// The result label of a round is the name of a hand, in any letter case, or a number. Whatever else counts as HighCard.
int handValueOf(const std::string& label);

// What it is called in the table of texts; a number stays one.
std::string handText(const std::string& label);

// As it travels, and as the table of texts has what is no hand of poker.
std::string inLowerCase(std::string label);

// The picture of a hand value; one of its own for a number that names no hand.
std::string rankingPicture(int handvalue);
