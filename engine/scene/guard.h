#pragma once
#include <string>

#include "engine/scene/client.h"

// Everything that runs the game's own code does it by this: an error is logged, and the rest goes on. False after one.
template <class F>
bool guarded(std::string_view what, std::string_view whose, F&& code) {
    try {
        code();
        return true;
    } catch (...) {
        client().logFailure(std::string(what) + (whose.empty() ? "" : " of ") + std::string(whose) + " ended");
        return false;
    }
}
