#include "client/leftovers/OV_DealerGameRound.h"

#include "client/core/Fields.h"
#include "client/core/Reasons.h"
#include "client/ui/Box_Toast.h"

void OV_DealerGameRound::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "dealer_round_id", dealer_round_id, "player_id", player_id, "bank_money", bank_money,
               "bank_full_money", bank_full_money, "is_coins", is_coins);
}

Task<WebRequest> OV_DealerGameRound::CreateOrUpdateGameRound(std::string dealer_round_id, std::int64_t bank_money,
                                                             std::int64_t bank_full_money, std::string type,
                                                             RequestCallback callback, bool bShowErrorToast) {
    client().log("Creating a new dealer game round!");
    return request("CreateOrUpdateRoom")
        .post("/dealer_game_rounds",
              {{"dealer_round_id", dealer_round_id},
               {"bank_money", bank_money},
               {"bank_full_money", bank_full_money},
               {"type", type}},
              callback, bShowErrorToast);
}

Task<WebRequest> OV_DealerGameRound::CheckRefundsForGameRound(std::string dealer_round_id, std::string reason_primary,
                                                              std::string reason_secondary, std::string note,
                                                              RequestCallback callback, bool bShowErrorToast) {
    client().log("Checking refunds for the dealer game round!");
    Json body = {{"dealer_round_id", dealer_round_id}};
    body.update(withReasons(reason_primary, reason_secondary, note));
    return request("CheckRefundsForPlayer")
        .refreshing(checkPlayer)
        .post("/dealer_game_rounds/refunds", body, callback, bShowErrorToast);
}

Task<WebRequest> OV_DealerGameRound::MarkAsRefundedForGameRound(std::string dealer_round_id, std::string player_id,
                                                                RequestCallback callback, bool bShowErrorToast) {
    client().log("Mark as refunded : " + player_id);
    if (auto* toast = Box_Toast::instance(); toast && player_id.empty()) toast->Show("player_id can't be empty", false);
    return request("MarkAsRefundedForDealer")
        .post(path("/dealer_game_rounds/players/{}/mark_as_refunded", player_id),
              {{"dealer_round_id", dealer_round_id}}, callback, bShowErrorToast);
}
