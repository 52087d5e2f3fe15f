#pragma once
#include <string>

#include "engine/storage/json.h"

// The list that this file holds; empty without one. A damaged file is put aside.
Json readList(const std::string& path);
