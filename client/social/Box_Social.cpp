#include "client/social/Box_Social.h"

#include "client/social/Box_FriendRequests.h"
#include "client/social/Box_Friends.h"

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

template <class List>
static void empty(List& list) {
    list.adapterItems->ResetItems({});
    list.objEmpty->setActive(false);
}
void Box_Social::Forget() {
    empty(the<Box_Friends>());
    empty(the<Box_FriendRequests>());
}
