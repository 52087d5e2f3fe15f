#pragma once
#include <string>

// Whether this host, as a person types it, is the machine that we run on. No name is looked up in the net for it.
bool isThisMachine(const std::string& host);
