#pragma once
#include "client/contests/OV_Leaderboard.h"
#include "client/ui/HUDBox.h"

class UI_Image;

// A competition before one enters it: prize, people, price and date.
class Box_TournamentInfo : public HUDBox {
public:
    static Box_TournamentInfo* instance() { return sceneSingleton<Box_TournamentInfo>(); }

    using HUDBox::Show;
    void Show(const OV_Leaderboard&);
    void ApplyInfo();

    static std::string players(const OV_Leaderboard&);  // "3/10", or "3/~" when any number may come
    static std::string hoursLeft(std::chrono::system_clock::duration left);

    std::string defaultImage;
    Ref<UI_Image> imgIcon;
    Ref<UI_Button> btnRefresh;
    Ref<FontSelector> txtTitle, txtTitlePlayers, txtTitleEntryFees, txtTitleDate;
    Ref<FontSelector> txtPrize, txtPlayers, txtEntryFees, txtDate;
    OV_Leaderboard tournament;
};
