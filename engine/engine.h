#pragma once
// What nearly every class of the game uses of the engine.
#include "engine/interface/layouts.h"
#include "engine/interface/widgets.h"
#include "engine/scene/client.h"
#include "engine/scene/describe.h"
#include "engine/time/task.h"
