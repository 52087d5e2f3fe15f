#pragma once
#include "client/account/OV_Player.h"
#include "client/ui/BottomTabBox.h"
#include "client/ui/UI_Image.h"

// What the own profile and that of another player have in common.
class Box_MyProfile : public BottomTabBox {
public:
    static Box_MyProfile* instance() { return sceneSingleton<Box_MyProfile>(); }

    using BottomTabBox::Show;
    void Show() override;
    void OnScriptEnable() override;
    void onBack() override;  // to the hub

    virtual void onRefresh();
    virtual void onPlayerRefresh(bool);
    virtual void InitialiseData();
    virtual void ApplyName(const OV_Player& player);
    void onUserRefresh(bool val) { onPlayerRefresh(val); }
    void callbackPlayerInfo(const WebRequest&);

    // ---- for buttons of the layout
    void onMore();
    void onReferralCodeInfo();
    void onEnterReferralCode();
    void onGetGifts();
    void onViewGifts();

    std::string defaultSprite;        // until the badge has come
    std::string iconAvater = "face";  // of a player without a picture
    Ref<UI_Image> imgBadge, imgIcon;
    Ref<UI_Button> btnRefresh, btnMore, btnReferralCode, btnEnterReferralCode, btnGetGifts, btnViewGifts;
    Ref<FontSelector> txtTitle, txtName, txtStatus, txtCoins, txtGems, txtMoneyPoints, txtTickets;
    Ref<FontSelector> txtWin, txtLost, txtTotalRounds, txtWinRate;  // left empty: nobody counts them
    Ref<FontSelector> txtRank;
    Ref<Picture> imgIconRank;
    Refs<SceneObject> objStars;

protected:
    void ShowPicture(const std::string& url);
    void ShowBadge(const std::string& url);
    void CheckRankings(const OV_Player& player);
    void ClearStatistics();

private:
    Task<> Refresh();
};
