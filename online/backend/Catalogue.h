#pragma once
#include <string_view>

#include "online/backend/Books.h"

// What the service ships with: files in online/backend/data. Settings stand in one object each; every file of
// "records" is a list of one kind of record, taken into the books at each start. What was there before and is no more
// stays under a kind of its own: somebody may have bought it, or still be owed it.
const Json& settings(std::string_view name);
void stock(Books&);
std::string formerly(std::string_view kind);
Json findEver(Books&, std::string_view kind, const std::string& id);  // now or formerly; null: never
Json needEver(Books&, std::string_view kind, const std::string& id);  // 404: never
