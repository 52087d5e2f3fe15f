/*
 * Registers the rules box, which lists no members of its own.
 */
#include "client/variants/Box_TamrelRules.h"

SCRIPT(Box_TamrelRules, HUDBox)
