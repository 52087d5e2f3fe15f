#pragma once
#include <nlohmann/json.hpp>
#include <string_view>

// Members keep the order in which they were written; whole numbers keep all their digits.
using Json = nlohmann::ordered_json;

// Compiled once, in json.cpp.
extern template class nlohmann::basic_json<nlohmann::ordered_map>;

// A text from outside. Null when it is no JSON, or nested deeper than any real one: copies of such would end the
// program.
Json parseJson(std::string_view text);
