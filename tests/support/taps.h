#pragma once
#include <string>

#include "engine/scene/values.h"

// Why nobody can tap the nth thing of this name, or with this text on it, on this thread's client: empty when a finger
// can, and where.
std::string whyNot(const std::string& what, int nth, Vec2& where);
