#pragma once
#include "engine/engine.h"

// Joins a control to whoever has it as a field: it calls the method that its layout says as `message`, else the one of
// its name, onPlay for btnPlay. The first who has it keeps it; one without such a method is a problem of the layout.
void findHandler(Component& owner, std::string_view field, Ref<SceneObject>& listener, std::string& message);
