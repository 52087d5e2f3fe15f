#pragma once
#include "client/core/OV_Resource.h"

// Who brought whom. The requests send nothing; their callbacks never run.
class OV_Referral : public OV_Resource {
public:
    OV_Referral() = default;
    explicit OV_Referral(const Json& data) { SetData(data); }

    static void UpdateReferralCode(std::string referral_code, Reply to = {});
    static void UpdateRefereeCode(std::string referee_code, Reply to = {});
    static void GetReferralPlayers(int page_index, int count_per_page, Reply to = {});
    static void GetReferralSales(int page_index, int count_per_page, Reply to = {});
    static void GetReferralBrief(Reply to = {});
    static void ClaimReferralPoints(std::string sale_id, Reply to = {});
    static void ClaimAllReferralPoints(std::string type, Reply to = {});
};
