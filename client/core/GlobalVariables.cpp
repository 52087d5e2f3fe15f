/*
 * Holds the signed-in player and account and works out what the chosen table charges and plays
 * for. Each record is filled on first use and then assigned in place, so a reference handed out
 * earlier stays valid. The state is thread_local: another thread would load and change a copy of
 * its own.
 */
#include "client/core/GlobalVariables.h"

#include <optional>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/catalogue/OV_Auction.h"
#include "client/contests/OV_Leaderboard.h"
#include "client/core/OV_Utility.h"
#include "client/rooms/PhotonEnums.h"
#include "engine/storage/unicode.h"

// make_shared needs the complete types, which the header only declares, so these two are defined
// here.
thread_local std::shared_ptr<OV_Auction> GlobalVariables::auction = std::make_shared<OV_Auction>();
thread_local std::shared_ptr<OV_BossFight> GlobalVariables::bossFight = std::make_shared<OV_BossFight>();

static thread_local std::optional<OV_Player> heldPlayer;
static thread_local std::optional<OV_User> heldUser;

OV_Player& GlobalVariables::Player() {
    if (!heldPlayer) heldPlayer = OV_Player::Player();
    return *heldPlayer;
}
void GlobalVariables::setPlayer(const OV_Player& player) {
    // Has to come before the assignment, which overwrites the old id. Player() loads the saved
    // record if none is held yet, so there is an id to compare.
    if (Player().my_id != player.my_id) usingFirstTimePromotion = usingSecondTimePromotion = false;  // another's offer
    heldPlayer = player;
}

OV_User& GlobalVariables::User() {
    if (!heldUser) heldUser = OV_User::User();
    return *heldUser;
}
void GlobalVariables::setUser(const OV_User& user) { heldUser = user; }

// With the rate at 0.1, a table for coins takes 0.1 and one for gems 0.08.
float GlobalVariables::Commision() { return bIsCoins ? commision : commision * 0.8f; }

std::string GlobalVariables::creditsType() {
    const std::string own = bIsCoins ? "credits" : "gems";
    if (!rooms().inRoom()) return own;
    const std::string type = OV_Utility::ParseString(rooms().properties(), RoomKey::BetType);
    if (type == "gems" || type == "credits") return type;
    // Only the master fills in a missing or unknown type; other clients just answer with their own
    // setting.
    if (rooms().isMaster()) rooms().write({RoomKey::BetType = own});
    return own;
}

// Case does not matter: "Koe_Mee" is looked up as "koe_mee" and gives KoeMee. Unknown or empty
// text ends as DiceTraditional, so a caller cannot tell it from that game.
GameType GlobalVariables::GetGameTypeFromString(std::string text) {
    text = lower(std::move(text));
    const std::pair<std::string_view, GameType> names[] = {
        {"dice_international", GameType::DiceInternational},
        {"diceinternational", GameType::DiceInternational},
        {"buugyee", GameType::BuuGyi},
        {"buu_gyee", GameType::BuuGyi},
        {"koe_mee", GameType::KoeMee},
        {"koemee", GameType::KoeMee},
        {"tamrel", GameType::Tamrel},
        {"shan_koe_mee", GameType::ShanKoeMee},
        {"shankoemee", GameType::ShanKoeMee},
        {"roulette", GameType::Roulette},
        {"slot", GameType::Slot},
        {"blackjack", GameType::Blackjack},
    };
    for (auto& [name, type] : names)
        if (name == text) return type;
    return GameType::DiceTraditional;
}
