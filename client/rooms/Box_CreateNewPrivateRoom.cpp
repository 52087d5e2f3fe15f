/*
 * Lets the player choose currency, stake and password, and has RoomInfoManager create the room.
 * Each change of currency goes through CheckBankType, which fits the slider to the balance. After
 * onCreateRoom the box stays open until Photon_Events reports a room created or joined, or the
 * player goes back.
 */
#include "client/rooms/Box_CreateNewPrivateRoom.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/account/PlayerUtility.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/Photon_Events.h"
#include "client/rooms/RoomInfoManager.h"
#include "client/text/Localisation.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"
#include "client/ui/UI_InputField.h"
#include "client/ui/UI_Slider.h"
#include "client/ui/UI_ToggleButton.h"

SCRIPT(Box_CreateNewPrivateRoom, HUDBox, toggleCoins, toggleGems, btnCreateRoom, sliderBankAmount, txtBankAmount,
       inputFieldPassword, onToggleCoins, onToggleGems, onBankAmountChanged, onCreateRoom)

void Box_CreateNewPrivateRoom::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    Photon_Events::onCreatedRoom += {this, &Box_CreateNewPrivateRoom::onCreatedRoom};
    Photon_Events::onJoinedRoom += {this, &Box_CreateNewPrivateRoom::onCreatedRoom};
}

void Box_CreateNewPrivateRoom::Show() {
    HUDBox::Show();
    toggleCoins->ToggleOnOff(true);
    inputFieldPassword->Text("");
    // Called by hand so that bGem and the slider agree with the toggle, even if gems were chosen
    // last time.
    onToggleCoins();
}
void Box_CreateNewPrivateRoom::onBack() {
    Hide();
    the<RoomInfoManager>().GiveUp();
    the<MainMenuManager>().CreateBox(MenuType::PrivateRoomsMenu);
}

void Box_CreateNewPrivateRoom::onToggleCoins() {
    bGem = false;
    CheckBankType();
}
void Box_CreateNewPrivateRoom::onToggleGems() {
    bGem = true;
    CheckBankType();
}

void Box_CreateNewPrivateRoom::CheckBankType() {
    const auto& player = GlobalVariables::Player();
    // A step is a stake of 5 gems or 1000 coins and takes 20 times as much on the balance: 70000
    // credits allow 3 steps, a stake of up to 3000. More than 10 steps are not offered.
    const auto steps = std::clamp<std::int64_t>(bGem ? player.gems / 100 : player.credits / 20000, 0, 10);
    // Who cannot afford one step gets a range from 0 to 0, and onCreateRoom turns the stake of 0
    // down.
    const float least = steps < 1 ? 0 : 1;
    sliderBankAmount->SetRange(least, float(steps));
    sliderBankAmount->Value(least);
    onBankAmountChanged(least);
}
void Box_CreateNewPrivateRoom::onBankAmountChanged(float val) {
    txtBankAmount->Text(translated("Minimum : {0}", {std::to_string(minimumBet(val))}));
}

void Box_CreateNewPrivateRoom::onCreateRoom() {
    const int stake = minimumBet(sliderBankAmount->Value());
    GlobalVariables::bIsCoins = !bGem;
    GlobalVariables::gameType = GameType::Tamrel;
    // Ten stakes must be left: a stake of 3000 needs 30000.
    if (stake < 1 || PlayerUtility::GetPlayerCreditsLeft() < 10 * std::int64_t(stake)) {
        Notices::Warn("ID_NotEnoughCredits");
        return;
    }
    const auto name = "Tamrel_" + std::to_string(client().randomInt(1000, 9999));
    the<RoomInfoManager>().CreatePrivateRoom(GameType::Tamrel, name, bGem, stake, inputFieldPassword->Text());
}

void Box_CreateNewPrivateRoom::onCreatedRoom(bool) {
    // The events can also come from a room entered by another way while this box is closed.
    if (!bActive) return;
    Notices::Free();
    Hide();
}

void Box_CreateNewPrivateRoom::JoinRoom(const std::string& roomName) {
    Notices::Veil();
    rooms().join(roomName);
}
