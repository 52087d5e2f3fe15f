/*
 * Fills a row for a friend from his online status and, if it can be found by name, the room he is
 * in. The row offers either to join or to invite, depending on whether he has a room. Joining
 * takes over the room's minimum bet and may stop for a password first.
 */
#include "client/rooms/FriendRoomSelectionButton.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/lobby/Menu_Help.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/RoomInfoManager.h"
#include "client/text/Localisation.h"
#include "client/text/MyUtility.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

SCRIPT(FriendRoomSelectionButton, RoomSelectionButton, imgIcon, defaultSprite, txtFriend, btnInvite, onInvite)

void FriendRoomSelectionButton::Initialise(const FriendInfo& status, const OV_Player& player) {
    friendInfo = status;
    strRoomName = status.online ? status.room : "";
    const auto* room = strRoomName.empty() ? nullptr : MyUtility::GetRoomInfoFromName(strRoomName);
    // An empty RoomInfo replaces that of an earlier use; onJoin() knows it by its empty name.
    roomInfo = room ? *room : RoomInfo{};

    // A room name is enough, even if the room is not found: the row then says ID_Playing, and a
    // tap on join brings only a toast.
    const bool bPlaying = !strRoomName.empty();
    btnJoin->object().setActive(bPlaying);
    btnInvite->object().setActive(!bPlaying);
    txtMinimumBet->SetText(room            ? "ID_Game_" + Box_Help::NameOf(PhotonUtility::GetGameType(room->properties))
                           : bPlaying      ? "ID_Playing"
                           : status.online ? "ID_Online"
                                           : "");
    imgIcon->Show(MyUtility::ProfileIconURL(&player), defaultSprite);
    txtFriend->Text(player.Name());
    txtFriend->object().setActive(room);
    showRoom();
    if (!room) {
        txtNumPlayers->Text("-----");
        txtName->Text(player.Name());
        return;
    }
    minBet = RoomKey::MinimumBet(*room);
    txtName->Text(translated("Minimum : {0}", {std::to_string(minBet)}));
    const auto fb_id = RoomKey::FBID(*room);
    if (!fb_id.empty()) imgIcon->LoadImage(fb_id, true);
}

void FriendRoomSelectionButton::onJoin() {
    if (roomInfo.name.empty()) return Notices::Toast("ID_InvalidRoomInfo");
    // Set before asksPassword(), which can end this method, so the bet holds on either path.
    GlobalVariables::MinBetAmount = minBet;
    if (asksPassword()) return;
    the<RoomInfoManager>().JoinRoom(roomInfo.name);
}

void FriendRoomSelectionButton::onInvite() { Notices::Toast("ID_FeatureNotSupportedYet"); }
