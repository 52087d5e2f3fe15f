#include "client/social/Box_Social.h"

SCRIPT(Box_Social, ProfileTabBox, toggleFriends, toggleRequests, objFriends, objRequests, onFriends, onRequests)

// A tab loads itself whenever it is switched on, so the right one is chosen first.
void Box_Social::Show() {
    onFriends();
    toggleFriends->ToggleOnOff(true);
    ProfileTabBox::Show();
}

void Box_Social::ShowTab(SceneObject* tab) {
    if (lastActive) lastActive->setActive(false);
    lastActive = tab;
    tab->setActive(true);
}
