#pragma once
#include "engine/scene/describe.h"

// Who drives the app: a person, or nobody, when it fills tables by itself.
enum class ControllerType { Player, Bot };
NAMES(ControllerType, Player, Bot)
