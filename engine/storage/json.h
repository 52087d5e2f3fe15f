#pragma once
#include <nlohmann/json.hpp>

// Members keep the order in which they were written; whole numbers keep all their digits.
using Json = nlohmann::ordered_json;
