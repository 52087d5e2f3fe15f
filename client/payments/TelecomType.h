/*
 * Names four mobile operators, as an enum and again for NAMES.
 */
#pragma once
#include "engine/scene/describe.h"

enum class TelecomType { Ooredoo, Telenor, MPT, MyTel };
NAMES(TelecomType, Ooredoo, Telenor, MPT, MyTel)
