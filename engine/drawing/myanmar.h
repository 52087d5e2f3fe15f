#pragma once
#include <string>
#include <string_view>

// A text as the font's own tables draw it: plain Unicode, the signs of each Myanmar letter in their order, however they
// were typed. The display form (each sign where it is seen, in a private copy of the Myanmar block) is turned back.
std::string inWritingOrder(std::string_view text);
