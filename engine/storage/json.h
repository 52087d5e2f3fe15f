#pragma once
#include <nlohmann/json.hpp>

// Members keep the order in which they were written; whole numbers keep all their digits.
using Json = nlohmann::ordered_json;

// Compiled once, in json.cpp.
extern template class nlohmann::basic_json<nlohmann::ordered_map>;
