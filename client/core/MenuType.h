/*
 * Numbers the lobby's screens and the menus inside a game, and gives each enumerator its name as
 * text. An enumerator and its entry in the NAMES list are written separately, so adding or
 * renaming one means changing both.
 */
#pragma once
#include "engine/engine.h"

// The lobby's screens. Some have none, but are still asked for or remembered as the last one.
enum class MenuType {
    MainMenu = 0,
    GameSelectionMenu = 1,
    BankMenu = 2,
    VIPMenu = 3,
    MoreRoomsMenu = 4,
    PrivateRoomsMenu = 5,
    PlayWithFriendsMenu = 6,
    BossFightMenu = 7,
    MoreProfileMenu = 8,
    BoxMenu = 9,
    MyProfileMenu = 10,
    OtherProfileMenu = 11,
    LeaderboardMenu = 12,
    HelpMenu = 13,
    HelpDetailsMenu = 14,
    TournamentMenu = 15,
    ClanWarMenu = 16,
    LoginMenu = 17,
    LoginWithOthersMenu = 18,
    RegisterMenu = 19,
    CreateNewRoomMenu = 20,
    JoinRoomsMenu = 21,
    DiceLobbyMenu = 22,
    ChatMenu = 23,
    ChatListMenu = 24,
    // 25 is not used, so from here on a value is one more than its place in the list of names:
    // ShopMenu is 26 at index 25, None is 37 at index 36. Do not use a value as an index into a
    // list without gaps.
    ShopMenu = 26,
    DashboardMenu = 27,
    IngameHUDMenu = 28,
    AvatersMenu = 29,
    AvaterDetailsMenu = 30,
    DailyQuestsMenu = 31,
    SocialRoomsMenu = 32,
    SocialRoomDetailsMenu = 33,
    AuctionsMenu = 34,
    AuctionDetailsMenu = 35,
    CreateAuctionMenu = 36,
    None = 37,
};
NAMES(MenuType, MainMenu, GameSelectionMenu, BankMenu, VIPMenu, MoreRoomsMenu, PrivateRoomsMenu, PlayWithFriendsMenu,
      BossFightMenu, MoreProfileMenu, BoxMenu, MyProfileMenu, OtherProfileMenu, LeaderboardMenu, HelpMenu,
      HelpDetailsMenu, TournamentMenu, ClanWarMenu, LoginMenu, LoginWithOthersMenu, RegisterMenu, CreateNewRoomMenu,
      JoinRoomsMenu, DiceLobbyMenu, ChatMenu, ChatListMenu, ShopMenu, DashboardMenu, IngameHUDMenu, AvatersMenu,
      AvaterDetailsMenu, DailyQuestsMenu, SocialRoomsMenu, SocialRoomDetailsMenu, AuctionsMenu, AuctionDetailsMenu,
      CreateAuctionMenu, None)

enum class IngameMenuType { HUDMenu, PauseMenu, SummaryMenu, None };
// These values count from 0 without gaps, so None is 3.
NAMES(IngameMenuType, HUDMenu, PauseMenu, SummaryMenu, None)
