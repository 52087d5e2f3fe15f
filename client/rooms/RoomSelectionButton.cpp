/*
 * Shows one room of the lobby's list as a row and takes the player into it when he presses the
 * row. Initialise copies the room and its minimum bet, and showRoom draws from that copy. A press
 * goes through CanJoinRoom and asksPassword before RoomInfoManager is asked to join, leaving the
 * bet, the currency and the game in GlobalVariables on the way.
 */
#include "client/rooms/RoomSelectionButton.h"

#include "client/account/OV_Player.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/Box_Password.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/RoomInfoManager.h"
#include "client/text/MyUtility.h"
#include "client/ui/Notices.h"
#include "client/ui/UI_Button.h"

SCRIPT(RoomSelectionButton, PoolObject, txtNo, txtName, txtNumPlayers, txtMinimumBet, btnJoin, objLock, objCoins,
       objGems, onJoin)

void RoomSelectionButton::Initialise(int index, const RoomInfo& room) {
    roomInfo = room;
    minBet = RoomKey::MinimumBet(room);
    txtName->Text(room.name);
    if (txtNo) txtNo->Text(std::to_string(index + 1) + ".");
    txtMinimumBet->Text(MyUtility::GetBankerCurrency(minBet));
    showRoom();
}

void RoomSelectionButton::showRoom() {
    const bool bGems = RoomKey::BetType(roomInfo) == "gems";
    txtNumPlayers->Text(std::to_string(roomInfo.players) + "/" + std::to_string(roomInfo.limit));
    objLock->setActive(!RoomKey::Password(roomInfo).empty());
    objGems->setActive(bGems);
    objCoins->setActive(!bGems);
}

// Sets the currency and the game for all before it looks at the money, so both stay changed when
// the answer is no.
bool RoomSelectionButton::CanJoinRoom() {
    GlobalVariables::bIsCoins = RoomKey::BetType(roomInfo) != "gems";
    GlobalVariables::gameType = PhotonUtility::GetGameType(roomInfo.properties);
    // With a minimum bet of 500 and stakesToEnter at 10 he needs 5000, and exactly 5000 is enough.
    const auto required = minBet * std::int64_t(game().stakesToEnter);
    // Also for an all-in table: its stake is set aside on the way in.
    const auto& player = GlobalVariables::Player();
    if ((GlobalVariables::bIsCoins ? player.credits : player.gems) >= required) return true;
    Notices::Toast("ID_NotEnoughCredits");
    return false;
}

bool RoomSelectionButton::asksPassword() {
    if (RoomKey::Password(roomInfo).empty()) return false;
    the<Box_Password>().Show(roomInfo);
    return true;
}

void RoomSelectionButton::onJoin() {
    GlobalVariables::MinBetAmount = minBet;
    // Money comes first, so nobody is asked for the password of a room he cannot pay for.
    if (!CanJoinRoom() || asksPassword()) return;
    the<RoomInfoManager>().JoinRoom(roomInfo.name);
}
