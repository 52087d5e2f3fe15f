/*
 * Announces a prize with a sound, a picture and its name. Both Show overloads end in Announce, and
 * Hide reports the closing to the listener, if there is one.
 */
#include "client/rewards/Box_ItemReceived.h"

#include "client/core/OV_Utility.h"
#include "client/rewards/RewardItem.h"
#include "client/ui/SoundManager.h"

SCRIPT(Box_ItemReceived, HUDBox, imgIcon, defaultIcon, txtTitle, OnImageDownloaded)

void Box_ItemReceived::Show(SceneObject* newListener, const OV_Reward& reward) {
    listener = newListener;
    Announce(reward, reward.images);
}
void Box_ItemReceived::Show(const OV_ClaimableItem& item) { Announce(item, item.images); }

void Box_ItemReceived::Announce(const OV_Resource& prize, const Json& images) {
    HUDBox::Show();
    the<SoundManager>().PlaySFX(SFXType::SFX_Won);
    imgIcon->AssignDefault(defaultIcon);
    imgIcon->LoadImage(OV_Utility::ParseString(images, "icon_url_300"), false, &object());
    txtTitle->Text(prizeName(prize));
}

void Box_ItemReceived::OnImageDownloaded() { showWhole(*imgIcon); }

void Box_ItemReceived::Hide() {
    HUDBox::Hide();
    // Called after the box has closed, so a listener that opens it again from its handler does not
    // have it shut at once.
    if (listener) listener->call("OnItemReceivedBoxClosed");
}
