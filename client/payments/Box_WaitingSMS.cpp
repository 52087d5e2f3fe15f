/*
 * Holds the player for up to ten seconds, then asks for the player's data and congratulates on any
 * gems gained.
 */
#include "client/payments/Box_WaitingSMS.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/payments/OV_IAPManager.h"

SCRIPT(Box_WaitingSMS, HUDBox)

void Box_WaitingSMS::Show() {
    cancelCalls();  // of an earlier time
    HUDBox::Show();
    // The back button shrinks away and returns after 7 seconds; after 10 the box leaves by itself.
    btnBack->object().tweenScale(0, 0.5f).ease(Ease::outQuart);
    callLater(7, [this] { btnBack->object().tweenScale(1, 0.5f).ease(Ease::outQuart); });
    callLater(10, [this] { onBack(); });
}

void Box_WaitingSMS::Hide() {
    // Otherwise the timer would call onBack on a box already closed.
    cancelCalls();
    HUDBox::Hide();
}

void Box_WaitingSMS::onBack() {
    HUDBox::onBack();
    oldGems = GlobalVariables::Player().gems;
    OV_Player::GetPlayerInfo(answerTo(this, &Box_WaitingSMS::callBackRefresh)).letGo();
}

void Box_WaitingSMS::callBackRefresh(const WebRequest& reply) {
    // With 120 gems before and 170 now, 50 are announced.
    const std::int64_t more = GlobalVariables::Player().gems - oldGems;
    if (reply.responseCode == 200 && more > 0) OV_IAPManager::Congratulate(more);
}
