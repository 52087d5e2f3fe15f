/*
 * Declares Painting to the scene description, with Component as its base.
 */
#include "engine/drawing/painting.h"

#include "engine/scene/describe.h"

SCRIPT(Painting, Component)
