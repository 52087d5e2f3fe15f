/*
 * Fills a dealer round from JSON and builds three POST requests about such rounds: saving one,
 * checking its refunds and marking a player as refunded. The requests are static and work from
 * their arguments, not from a loaded object, so dealer_round_id inside them is the parameter and
 * not the field. Each writes a log line first, then returns the Task of its request with the
 * caller's Reply passed on.
 */
#include "client/leftovers/OV_DealerGameRound.h"

#include "client/core/Fields.h"
#include "client/ui/Notices.h"

void OV_DealerGameRound::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "dealer_round_id", dealer_round_id, "player_id", player_id, "bank_money", bank_money,
               "bank_full_money", bank_full_money, "is_coins", is_coins);
}

Task<WebRequest> OV_DealerGameRound::CreateOrUpdateGameRound(std::string dealer_round_id, std::int64_t bank_money,
                                                             std::int64_t bank_full_money, std::string type, Reply to) {
    client().log("Creating a new dealer game round!");
    return request("CreateOrUpdateRoom")
        .post("/dealer_game_rounds",
              {{"dealer_round_id", dealer_round_id},
               {"bank_money", bank_money},
               {"bank_full_money", bank_full_money},
               {"type", type}},
              to);
}

Task<WebRequest> OV_DealerGameRound::CheckRefundsForGameRound(std::string dealer_round_id, Reasons why, Reply to) {
    client().log("Checking refunds for the dealer game round!");
    Json body = {{"dealer_round_id", dealer_round_id}};
    // The reasons go in as further fields beside dealer_round_id. update overwrites on equal keys,
    // so a reason named dealer_round_id would replace the round's id.
    body.update(why);
    return request("CheckRefundsForPlayer").refreshing(checkPlayer).post("/dealer_game_rounds/refunds", body, to);
}

Task<WebRequest> OV_DealerGameRound::MarkAsRefundedForGameRound(std::string dealer_round_id, std::string player_id,
                                                                Reply to) {
    client().log("Mark as refunded : " + player_id);
    if (player_id.empty()) Notices::Toast("player_id can't be empty");
    return request("MarkAsRefundedForDealer")
        .post(path("/dealer_game_rounds/players/{}/mark_as_refunded", player_id),
              {{"dealer_round_id", dealer_round_id}}, to);
}
