#pragma once
#include <string>
#include <vector>

#include "client/core/GameType.h"
#include "client/core/OV_Events.h"
#include "client/ui/Menu.h"

// The hub of the lobby. Every login and every table ends here, and its buttons lead everywhere else. A button is there
// when what it leads to is in the scene.
class MyMainMenu : public Menu {
public:
    static MyMainMenu* instance() { return sceneSingleton<MyMainMenu>(); }

    void SetupMenu() override;
    void DestroyMenu() override;
    void OnScriptEnable() override;
    void paused(bool away) override;

    // ---- the games
    void CheckGameButtons();
    void onTamrel() { ChooseGame(GameType::Tamrel); }
    void onTamrelAllIns() { ChooseGame(GameType::Tamrel_AllIns); }
    void onPoker() { ChooseGame(GameType::TexasPoker); }
    void onGame(int gameType) { ChooseGame(static_cast<GameType>(gameType)); }

    // ---- the other buttons
    void onCoins();
    void onGems();
    void onMoreGames();
    void onSettings();
    void onHelp();
    void onFreeCoins();
    void onEarnFreeCoins();
    void onSocialRooms();
    void onLeaderboards();
    void onTournaments();
    void onTournament();
    void onClanWars();
    void onDailyRewards();
    void onRewards();
    void onBank();
    void onPrivateRooms();
    void onMyProfile();
    void onJackpot();
    void onChat();
    void onShop();
    void onFacebookLike();
    void onMore();           // folds the tray of further buttons out and in
    void onEWallet();        // hidden until there is one
    void onBack() override;  // asks whether to quit
    void onMessageBoxOKClicked(int returnedCode);
    void onMessageBoxCancelledClicked(int returnedCode);

    // ---- what it shows
    void CheckRankings();
    Routine CheckApplicationInfo();  // greets the player with what there is to say
    Task<> CheckRequests();
    Routine UpdateFriendCount();
    Routine WaitForNewDay();

    // ---- the connection to the rooms
    void onPhotonNetworkConnected(bool);
    Routine ReconnectBehaviour();
    void onPlay();
    void onLeaveRoom();
    void SendChatMessage(const std::string& type, const std::string& is_owner, const std::string& message);
    void onShareOnFacebook();

    void onUserRegistered(bool);
    void onUserAuthorised(bool);
    void OnConfigurationsUpdated(bool) {  // told just before the new one is taken over
        callLater(0, [this] { CheckGameButtons(); });
    }
    void OnLanguageChanged(bool) { CheckRankings(); }
    void onPlayerRefresh(bool) { CheckRankings(); }
    void OnAndroidPermissionCallback(const std::vector<AndroidPermissionRequestResult>& results);
    void CheckLobbyRoom() {}
    void RoomInfoUpdated(bool) {}
    void inviteAccepted(bool) {}
    void AvaterLoadedFromServer(const std::vector<std::string>&) {}
    void TrackElapsedTime();

    Ref<UI_Button> btnCoins, btnGems, btnMoreGames, btnSettings, btnHelp, btnFreeCoins, btnSocialRooms, btnLeaderboards,
        btnTournaments, btnRewards, btnBank, btnMyProfile, btnTamrel, btnTamrelAllIns, btnJackpot, btnPrivateRooms,
        btnMore, btnEWallet;
    Refs<UI_Button> btnGames;  // of the other games: their index is the GameType
    Refs<SceneObject> groups;  // of buttons; one without any is off
    Ref<SceneObject> objAIIcon;
    Ref<FontSelector> txtNumPlayers, txtPlayers, txtRank;
    Ref<Picture> imgIconRank, imgMoreButton;
    Ref<ItemAnimator> moreTray;
    std::string spriteMoreOut = "icon-down", spriteMoreIn = "icon-up";
    Refs<SceneObject> objStars;

private:
    void ChooseGame(GameType);
    void OfferButtons();
    void OfferToday();
    void ResetDailyQuests();
    void ConnectToRooms();

    static void tell(std::string_view box, std::string_view what);
    void Open(std::string_view box, bool bLeave = false);

    bool bMessageBoxShowing = false, bMoreOpened = false;
    bool bSharing = false;  // asked for before the social login had finished
    bool bCheckingRequests = false;
    Json friendRequests, clanRequests;  // not shown yet
};

// The game that a tile of the hub stands for: what its button tells.
class GameChoice : public Script {
public:
    void created() override { object().get<UI_Button>()->btnIndex = static_cast<int>(game); }
    GameType game = GameType::Tamrel;
};
