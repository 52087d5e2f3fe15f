#pragma once
#include "client/core/OV_Resource.h"

class OV_Player;

// What every table game does with a player's money, in the currency of the room.
struct PlayerUtility {
    static std::int64_t GetPlayerCreditsLeft();
    static void Spend(std::int64_t amount);  // here only; what the back-end answers next is the truth
    // Both ask until they are answered, whatever has become of the table, and are made once: who wants the same payment
    // from two sides gives both the same number. 0 sends nothing and calls nobody. `isDue` may end the asking.
    static void AddCredits(std::int64_t betMoney, Reasons why, Reply to = {}, std::function<bool()> isDue = {});
    static void AddCreditsForPlayer(std::string player_id, std::int64_t betMoney, Reasons why, Reply to = {});

    // What an all-in table is played with. It goes back once the player sits at none.
    static void SetStakeAside(std::int64_t amount);
    static void ReturnStakes();

    // Of a round played for a bank or pot, and of one against a dealer.
    static void CalculateGiftPoints(std::int64_t bankMoney, std::int64_t playerBet, std::int64_t& giftPointsWon,
                                    std::int64_t& giftPointsLost);
    static void CalculateGiftPoints(std::int64_t playerBet, std::int64_t& giftPointsWon, std::int64_t& giftPointsLost);

    static Json GetPlayerRoundInfo(std::int32_t slot_index, std::string cards);
    static std::string GetPlayerProfileURL(const Json& player);
    static std::string SocialPictureURL(const std::string& fb_id, std::string_view type);  // "small", "large"
    static std::int32_t AdsShownCount(const OV_Player& player);
    // The stars of his rank, its title and the number of its picture.
    static int GetRankInfo(const OV_Player& player, std::string& strRank, int& rankSpriteIndex);
};
