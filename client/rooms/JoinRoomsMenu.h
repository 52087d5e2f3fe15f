#pragma once
#include "client/ui/Menu.h"

class FontSelector;
class RoomSelectionButton;
class UI_Dropdown;
class UI_InputField;
class UI_Slider;

// The rooms with a password of one game, and a form for a new one. No MenuType leads here.
class JoinRoomsMenu : public Menu {
public:
    void OnScriptEnable() override;
    void SetupMenu() override;
    void onBack() override { DestroyMenu(); }
    void UpdateRooms();
    void onBetSelected(int index);
    void onPlayerNumChanged(float val);
    void onCreateNewRoom();
    void onSearch() {}
    void onRefresh() { UpdateRooms(); }
    void onCreatedRoom(bool) {}  // RoomInfoManager goes on to the table
    void onJoinedRoom(bool) {}
    void onFailedJoinRoom(bool);

    Ref<SceneObject> parent;
    Ref<UI_InputField> inputRoomName, inputPassword, inputPasswordConfirm;
    Ref<FontSelector> txtRoomName, txtNoPlayers, txtGameName;
    Ref<UI_Button> btnCreateNewRoom, btnRefresh, btnSearch;
    Ref<UI_Slider> sliderNoOfPlayers;
    Ref<UI_Dropdown> dropdownMinimumBet;
    Refs<RoomSelectionButton> roomList;
};
