/*
 * Announces on the bus that the level is there, once the fade out has ended.
 */
#include "client/ui/FadeManager.h"

#include "client/ui/Messenger.h"

SCRIPT(FadeManager, HUDBox, objQuad)
SCRIPT(FadeInOut, Script)

void FadeManager::onHided() { Messenger<bool>::Invoke("LevelLoadedCompletely", true); }
