#pragma once
#include <string_view>

#include "online/backend/Books.h"

// What the service ships with: files in online/backend/data. Settings stand in one object each; every file of
// "records" is a list of one kind of record, taken into the books at each start.
const Json& settings(std::string_view name);
void stock(Books&);
