/*
 * Declares the box that LeaderboardsMenu::onLeaderboardInfo opens with its competition, laid out
 * as a banner, details, a time left and a refresh button.
 */
#pragma once
#include "client/contests/OV_Leaderboard.h"
#include "client/ui/HUDBox.h"

class UI_Image;

// What a competition is about, and how long it still runs.
class Box_LeaderboardInfo : public HUDBox {
public:
    static Box_LeaderboardInfo* instance() { return sceneSingleton<Box_LeaderboardInfo>(); }

    using HUDBox::Show;
    // Declaring this overload would hide the base's Show, so the using line above brings it back.
    void Show(const OV_Leaderboard&);
    void onBack() override;
    void onRefresh();
    void callbackInfo(const WebRequest&);
    void ApplyInfo();

    Ref<UI_Button> btnRefresh;
    std::string defaultBanner;
    Ref<UI_Image> imgBanner;
    Ref<FontSelector> txtDetails, txtTimeLeft;
    OV_Leaderboard leaderboard;
};
