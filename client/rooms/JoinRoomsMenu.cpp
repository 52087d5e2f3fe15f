/*
 * Lists the open rooms with a password for the chosen game and creates new ones from a form.
 * SetupMenu() fills the labels, sets the lowest bet and has the rows made shortly after; a refresh
 * or a failed join makes them again. The bet goes through GlobalVariables::MinBetAmount, which
 * onBetSelected() sets and onCreateNewRoom() reads.
 */
#include "client/rooms/JoinRoomsMenu.h"

#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/Photon_Events.h"
#include "client/rooms/RoomSelectionButton.h"
#include "client/text/Localisation.h"
#include "client/ui/Notices.h"
#include "client/ui/UI_Dropdown.h"
#include "client/ui/UI_InputField.h"
#include "client/ui/UI_Slider.h"
#include "client/ui/fillRows.h"

SCRIPT(JoinRoomsMenu, Menu, parent, inputRoomName, inputPassword, inputPasswordConfirm, txtRoomName, txtNoPlayers,
       txtGameName, btnCreateNewRoom, btnRefresh, btnSearch, sliderNoOfPlayers, dropdownMinimumBet, onBetSelected,
       onPlayerNumChanged, onCreateNewRoom, onSearch, onRefresh)

void JoinRoomsMenu::OnScriptEnable() { Photon_Events::onFailedJoinRoom += {this, &JoinRoomsMenu::onFailedJoinRoom}; }

void JoinRoomsMenu::SetupMenu() {
    Menu::SetupMenu();
    const auto game = GlobalVariables::gameType;
    const auto name = nameOf(game);
    const int players = the<PhotonRoomInfoManager>().GetPlayersCount(game);
    txtRoomName->Text(translated("ID_LobbyFor") + " " + name + " (" + std::to_string(players) + " " +
                      translated("ID_Players") + ")");
    txtGameName->Text(name);
    // The local variable hides the function game(), hence the leading colons.
    sliderNoOfPlayers->SetRange(2, ::game().seats);
    // Shows the slider's present value before anybody has moved it.
    onPlayerNumChanged(sliderNoOfPlayers->Value());
    callLater(0.2, [this] { UpdateRooms(); });
    // Index 0 sets the bet to 20, so a room can be made without touching the dropdown.
    onBetSelected(0);
}

void JoinRoomsMenu::onBetSelected(int index) {
    // Only the index arrives, so the order has to match the entries of the dropdown: 3 gives 300.
    static constexpr int bets[] = {20, 50, 100, 300, 500, 1000};
    // An index such as -1 or 6 leaves the earlier bet in force.
    if (index < 0 || index >= int(std::size(bets))) return;
    GlobalVariables::MinBetAmount = bets[index];
    client().log("Bet chosen : " + std::to_string(bets[index]));
}
void JoinRoomsMenu::onPlayerNumChanged(float val) { txtNoPlayers->Text("No of players : " + std::to_string(int(val))); }

void JoinRoomsMenu::UpdateRooms() {
    // The old rows go first, or each refresh would add the rooms once more.
    giveBack(roomList);
    auto& spawner = the<SpawnManager>();
    int index = 0;
    for (auto& room : rooms().roomList()) {
        const bool bLocked = !RoomKey::Password(room).empty();
        if (!room.open || !bLocked || PhotonUtility::GetGameType(room.properties) != GlobalVariables::gameType)
            continue;
        auto* row = spawner.SpawnRoomSelectionButton(*parent);
        if (!row) return;
        // Counts the rows, not the rooms: if the second of three rooms is skipped, the others get
        // 0 and 1.
        row->Initialise(index++, room);
        roomList.add(row);
    }
}

void JoinRoomsMenu::onCreateNewRoom() {
    const auto name = inputRoomName->Text(), password = inputPassword->Text(), again = inputPasswordConfirm->Text();
    if (name.empty() || password.empty() || again.empty())
        return Notices::Tell("Warning!", "You need to fill in the text boxes to create a new game");
    if (password != again) return Notices::Tell("Warning!", "Password doesn't match");

    Notices::Veil();
    the<PhotonRoomInfoManager>().InitialiseCardGameScripts();
    // The room's property says only that there is a password; the password itself goes as the last
    // argument.
    rooms().create(
        name,
        {true,
         true,
         int(sliderNoOfPlayers->Value()),
         {RoomKey::MinimumBet = std::int32_t(GlobalVariables::MinBetAmount), RoomKey::Password = RoomKey::HasPassword,
          RoomKey::GameType = std::string(::game(GlobalVariables::gameType).name),
          RoomKey::Environment = nameOf(GlobalVariables::environment)},
         {RoomKey::GameType, RoomKey::Environment, RoomKey::Difficulty, RoomKey::Slots, RoomKey::GameStarted,
          RoomKey::WinnerCount, RoomKey::BankMoney, RoomKey::MinimumBet, RoomKey::Password}},
        password);
}

void JoinRoomsMenu::onFailedJoinRoom(bool) {
    // The event also reaches a menu that is not active, which must not open a message.
    if (!bActive) return;
    Notices::Free();
    UpdateRooms();
    Notices::Message(&object(), "ID_Warning", "ID_FailedJoinRoom", MessageBoxType::OK, 1);
}
