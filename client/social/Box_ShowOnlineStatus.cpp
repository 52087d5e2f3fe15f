/*
 * Announces that a friend is online, hides itself after three seconds and opens his profile on a
 * click.
 */
#include "client/social/Box_ShowOnlineStatus.h"

#include "client/account/OV_User.h"
#include "client/lobby/Box_ProfileDetails.h"
#include "client/text/FontSelector.h"

SCRIPT(Box_ShowOnlineStatus, HUDBox, imgIcon, btnProfile, txtTitle, onProfileClicked)

void Box_ShowOnlineStatus::Show(std::shared_ptr<OV_User> friendly) {
    Show();
    // From here on friendly is empty, so the lines below read user.
    user = std::move(friendly);
    callLater(3, [this] { Hide(); });
    txtTitle->Text(translated("{0} is now online!", {user->name}));
    imgIcon->LoadImage(user->fb_id, true);
}

void Box_ShowOnlineStatus::onProfileClicked() {
    // There is no user before the first Show.
    if (user) the<Box_ProfileDetails>().Show(user);
}
