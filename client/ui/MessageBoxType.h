/*
 * Lists the button sets that a message box can be given.
 */
#pragma once
#include "engine/scene/describe.h"

enum class MessageBoxType { OK, ACCEPT, OK_CANCEL, ACCEPT_CANCEL, NO_BUTTONS };
NAMES(MessageBoxType, OK, ACCEPT, OK_CANCEL, ACCEPT_CANCEL, NO_BUTTONS)
