#pragma once
#include "client/contests/OV_Leaderboard.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_ToggleButton.h"

class FontSelector;
class UI_Button;
class UI_Image;

// A competition to choose among others. The choice is announced as "onTournamentSelected".
class TournamentItem : public PoolObject {
public:
    void Initialise(const OV_Tournament&, ToggleGroup*);
    void Initialise(const OV_ClanWar&, ToggleGroup*);
    void AssignInfo();
    void onTournamentClicked();
    void onInfo();
    void TournamentEntered(const OV_Tournament&);  // the player takes part in it now

    void enabled() override;

    OV_Leaderboard leaderboard;
    Ref<UI_ToggleButton> btnTournament;
    Ref<UI_Button> btnInfo;
    std::string defaultImage;
    Ref<UI_Image> imgIcon, imgIconChecked;
    Ref<SceneObject> objTick;  // the player takes part
    Ref<SceneObject> objTicket01, objCoin01, objGems01, objMoneyPoints01;
    Ref<FontSelector> txtStatus, txtTicket, txtPlayers;

private:
    void show(const OV_Leaderboard&, ToggleGroup*);
    void showPrice();
    void showStatus();
};
