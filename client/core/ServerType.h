#pragma once
#include "engine/scene/describe.h"

// The chosen server region; saved by name.
enum class ServerType { Global, Local, Myanmar };
NAMES(ServerType, Global, Local, Myanmar)
