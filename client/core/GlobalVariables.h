#pragma once
#include <chrono>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "client/core/ControllerType.h"
#include "client/core/GameType.h"
#include "client/core/MenuType.h"
#include "engine/engine.h"
#include "engine/storage/json.h"
#include "online/rooms/RoomClient.h"

class OV_Application;
class OV_Auction;
class OV_Avater;
class OV_BossFight;
class OV_IAP;
class OV_IngameGift;
class OV_Leaderboard;
class OV_Player;
class OV_Promotion;
class OV_Telecom;
class OV_User;

enum class LeaderboardType { Global, Friends, None };
enum class ShopItemType { Gems, Coins, Badges, Houses, Cars, Stickers, None };
enum class GameMode { Challenge, Levels };
enum class ScreenAspectRatio { WideScreen_16x10, WideScreen_16x9, iPhone_3x2, iPad_4x3, WP8_5x3 };
NAMES(LeaderboardType, Global, Friends, None)
NAMES(ShopItemType, Gems, Coins, Badges, Houses, Cars, Stickers, None)

// What outlives a screen and ends with the run. Everybody reads and writes it.
class GlobalVariables {
    template <class T>
    using Record = std::shared_ptr<T>;  // none until somebody sets it

public:
    // ---- who is signed in. Loaded from the saved session on first use; an empty record when there is none. A new
    // record takes the place of the old one's content, so what refers to it sees the newest balances.
    static OV_Player& Player();
    static void setPlayer(const OV_Player&);
    static OV_User& User();
    static void setUser(const OV_User&);

    inline static thread_local Record<OV_Application> application;  // of the server configuration
    inline static thread_local std::string advertisingId;           // names this device to the back-end
    inline static thread_local bool bAuthorised = false;            // the saved session was accepted, or a login worked
    inline static thread_local bool bUpdatedChecked = false;

    // ---- the chosen table
    inline static thread_local GameType gameType = GameType::Tamrel;
    inline static thread_local EnvironmentType environment = EnvironmentType::None;
    inline static thread_local bool bIsCoins = false;  // else it plays for gems
    inline static thread_local bool bAllIn = false;
    inline static thread_local std::int64_t MinBetAmount = 100;
    inline static thread_local std::string tournament_id, clanwar_id, secondary_type;
    inline static thread_local RoomOptions roomOptions;
    inline static thread_local Properties roomData;
    inline static thread_local float commision = 0.1f;  // the configured rate; tables take Commision()
    static float Commision();                           // a table for gems pays 80 percent of the rate
    static std::string creditsType();                   // "credits" or "gems", as the room has it
    static std::string ConvertToZawgyi(std::string text) { return text; }  // the font draws every language
    static constexpr std::string_view numbersMyanmar[] = {"၀", "၁", "၂", "၃", "၄", "၅", "၆", "၇", "၈", "၉"};
    static GameType GetGameTypeFromString(std::string text);

    // ---- the running round
    inline static thread_local bool bInGame = false;
    inline static thread_local bool bQuitOnNextRound = false;
    inline static thread_local bool bGamePaused = false;
    inline static thread_local bool hasDebtForRound = false;
    inline static thread_local std::int64_t playerBetMoney = 0;        // what the local player has put into the round
    inline static thread_local std::int64_t curBetAmount = 0;          // the bet to match
    inline static thread_local std::int64_t moneyPaidForTheRound = 0;  // in the current betting round
    inline static thread_local std::int64_t tournamentPointsWon = 0, rankPointsWon = 0;
    inline static thread_local std::shared_ptr<RoomPlayer> nextHighestHandPlayer;
    inline static thread_local Record<OV_IngameGift> ingameGift;  // goes to every seat
    inline static thread_local std::vector<int> twoToOne01, twoToOne02, twoToOne03, redNumbers, blackNumbers;

    // ---- playing with friends
    inline static thread_local ControllerType controllerType = ControllerType::Player;
    inline static thread_local bool bPlayingWithFriends = false, bLobbyRoomOwner = false;
    inline static thread_local Json avaters_data = Json::object();  // by player id
    inline static thread_local Record<OV_Player> sender;            // whose invitation was accepted

    // ---- screens
    inline static thread_local bool canButtonClick = true;  // one tap at a time for the whole interface
    inline static thread_local bool bShowingPopupBox = false;
    inline static thread_local MenuType lastMenu = MenuType::None;  // where to return to
    inline static thread_local LeaderboardType lastLeaderboardType = LeaderboardType::None;
    inline static thread_local Record<OV_Avater> avater;  // picked in the avatar list
    inline static thread_local int mySellableItemIndex = -1;
    inline static thread_local bool bChoosingBadges = false;
    inline static thread_local bool bShowAds = false;
    inline static thread_local bool bUseGemsForNicknameChange = false;
    inline static thread_local bool bUseWinMyanmarFont = false;
    inline static thread_local bool bSoundMute = false;
    inline static thread_local int timeElapsedInSeconds = 0;
    inline static thread_local std::string dailyLoginBonusTime = "retrieving from the server";
    inline static thread_local float ScreenWidth = 1080, ScreenHeight = 1920;
    inline static thread_local float OrigScreenWidth = 1080, OrigScreenHeight = 1920;

    // ---- lists fetched from the back-end
    inline static thread_local Json dataArrayDailyQuests = Json::array(), dataArrayClaimableItems = Json::array(),
                                    dataArrayRewards = Json::array(), dataArrayMyRewards = Json::array(),
                                    dataArrayAuctions = Json::array(), dataArrayAvaters = Json::array(),
                                    dataArrayNotes = Json::array(), tournamentsList = Json::array();
    inline static thread_local std::vector<Record<OV_Leaderboard>> leaderboardsList;
    inline static thread_local std::vector<std::string> mySellableItemIDs;
    static thread_local Record<OV_Auction> auction;  // being viewed; an empty one at first, and so the next
    static thread_local Record<OV_BossFight> bossFight;
    inline static thread_local Record<OV_Leaderboard> tournament;

    // ---- a payment on its way
    inline static thread_local Record<OV_IAP> iapItem;
    inline static thread_local Record<OV_Telecom> telecom;
    inline static thread_local int paymentAmount = 0;
    inline static thread_local Record<OV_Promotion> promotion;
    inline static thread_local bool usingFirstTimePromotion = false, usingSecondTimePromotion = false;
    inline static thread_local std::string curOoredooNum, curTelenorNum, curMPTNum, verifyingPhoneNum;

    // ---- requests
    inline static thread_local bool enableWebRequestProfiler = false;      // a line with the time of each
    inline static thread_local bool enableDetailsRequestProfiler = false;  // and of their steps
    inline static thread_local std::string type;  // kind and data of the report that a failed post would queue
    inline static thread_local Json custom_data;
};
