/*
 * Registers the box and its text as a script.
 */
#include "client/table/CharacterInfoBox.h"

#include "client/text/FontSelector.h"

SCRIPT(CharacterInfoBox, HUDBox, txtInfo)
