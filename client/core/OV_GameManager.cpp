/*
 * Puts up a warning box with an OK button when a refresh of the player fails; the handler is added
 * each time the script is enabled.
 */
#include "client/core/OV_GameManager.h"

#include "client/core/OV_Events.h"
#include "client/ui/Notices.h"

SCRIPT(OV_GameManager, Script)

void OV_GameManager::enabled() { OV_Events::onPlayerRefreshFailed += {this, &OV_GameManager::onPlayerRefreshFailed}; }

// The flag is ignored: either value brings the box.
void OV_GameManager::onPlayerRefreshFailed(bool) {
    Notices::Message(&object(), "ID_Warning", "ID_FailedToSync", MessageBoxType::OK, 0);
}
