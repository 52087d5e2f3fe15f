#pragma once
#include "client/core/MenuType.h"
#include "client/core/Newest.h"
#include "client/lobby/Box_MyProfile.h"

// Another player, and what can be done about him.
class Box_OtherPlayerProfile : public Box_MyProfile {
public:
    static Box_OtherPlayerProfile* instance() { return sceneSingleton<Box_OtherPlayerProfile>(); }

    using Box_MyProfile::Show;
    // One of my_id and user_id is enough; the rest is asked for. bClanMember: he can be removed from the clan.
    void Show(const OV_Player& otherPlayer, bool bClanMember);
    void ShowAgain();        // after a private chat
    void onBack() override;  // to the public chat, if it was opened from there
    void onRefresh() override { RefreshData(); }
    void onPlayerRefresh(bool) override {}
    void InitialiseData() override;
    void RefreshData();
    void CheckPlayer();  // which buttons there are

    void onAddFriend();
    void onRemoveFriend();
    void onSendGift();
    void onPrivateMessage();
    void onReport();
    void onBlock();
    void onRemoveBlock();
    void onKickFromClan();
    void onMessageBoxOKClicked(int returnedCode);
    void callbackKickFromClan(const WebRequest&);
    void callbackReport(const WebRequest& request) { Finished(request, "ID_PlayerReported"); }

    Ref<UI_Button> btnAddFriend, btnRemoveFriend, btnSendGift, btnPrivateMessage, btnReport, btnBlock, btnRemoveBlock,
        btnKickFromClan;
    Ref<SceneObject> objStatus;
    OV_Player otherPlayer;
    bool bClanMember = false;

private:
    void ShowBalances(bool bKnown);
    Task<> LookForFriendship();  // he may have accepted it or ended it meanwhile
    void callbackInfo(const WebRequest&);
    bool Finished(const WebRequest&, const char* message);  // says so when it worked
    Reply Telling(const char* message);                     // does that
    Reply Blocking(const char* message);                    // and reads anew what everybody says

    MenuType menuBefore = MenuType::None;  // where it was opened, while a private chat takes its place
    Newest newest;                         // an answer about the player looked at before changes nothing
};
