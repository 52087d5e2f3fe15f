#include "client/social/Box_ShowOnlineStatus.h"

#include "client/account/OV_User.h"
#include "client/lobby/Box_ProfileDetails.h"
#include "client/text/FontSelector.h"
#include "client/text/MMText.h"

SCRIPT(Box_ShowOnlineStatus, HUDBox, imgIcon, btnProfile, txtTitle, onProfileClicked)

void Box_ShowOnlineStatus::Show(std::shared_ptr<OV_User> friendly) {
    Show();
    user = std::move(friendly);
    callLater(3, [this] { Hide(); });
    if (txtTitle) txtTitle->SetText(MMText::shownText(user->name) + " is now online!", false);
    if (imgIcon) imgIcon->LoadImage(user->fb_id, true);
}

void Box_ShowOnlineStatus::onProfileClicked() {
    if (user) the<Box_ProfileDetails>().Show(user);
}
