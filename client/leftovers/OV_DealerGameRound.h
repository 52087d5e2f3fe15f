#pragma once
#include "client/core/OV_Resource.h"

// What a dealer has put into a bank, so that it can be given back. The tables settle banks themselves; nothing sends
// these.
class OV_DealerGameRound : public OV_Resource {
public:
    OV_DealerGameRound() = default;
    explicit OV_DealerGameRound(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string dealer_round_id, player_id;
    std::int64_t bank_money = 0, bank_full_money = 0;
    bool is_coins = false;

    static Task<WebRequest> CreateOrUpdateGameRound(std::string dealer_round_id, std::int64_t bank_money,
                                                    std::int64_t bank_full_money, std::string type, Reply to = {});
    static Task<WebRequest> CheckRefundsForGameRound(std::string dealer_round_id, Reasons why, Reply to = {});
    static Task<WebRequest> MarkAsRefundedForGameRound(std::string dealer_round_id, std::string player_id,
                                                       Reply to = {});
};
