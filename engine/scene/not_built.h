#pragma once
#include <string>

// The body of an operation that others call already and that is not written yet: NOT_BUILT(); or, where a value is
// returned, NOT_BUILT({}); It logs its name once. `./test --left` lists them all.
void notBuilt(const char* name);
#define NOT_BUILT(...)             \
    notBuilt(__PRETTY_FUNCTION__); \
    return __VA_ARGS__
