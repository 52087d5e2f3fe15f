#include "engine/drawing/fonts.h"

#include "engine/interface/widgets.h"

float textHeight(const Label& label, float) { return label.size * 1.5f; }
