#pragma once
#include "client/core/OV_Resource.h"

// One player's result in a round, against a counterpart that is called the dealer.
class OV_GameEvent : public OV_Resource {
public:
    OV_GameEvent() = default;
    explicit OV_GameEvent(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string playerProfileURL() const;
    std::string dealerProfileURL() const;
    std::vector<std::string> playerCards() const;  // without cards: one empty entry
    std::vector<std::string> dealerCards() const;

    std::string game_type, player_id, dealer_player_id;
    std::string type;  // "credits" or "gems"
    std::string note;  // "game_round", "fold", "dealer_fold" and the like
    Json player, dealer;
    Json player_info, dealer_info;  // "slot_index" and "cards"
    std::int32_t amount = 0;
    bool won = false;

    // Of the signed-in player.
    static Task<WebRequest> GetGameEvents(std::string game_type, Paging page, Reply to = {});
};
