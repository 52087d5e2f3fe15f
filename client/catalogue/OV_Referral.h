/*
 * Declares an object with no fields of its own beside static builders that return their request
 * body as Json at once, not as a Task to wait for.
 */
#pragma once
#include "client/core/OV_Resource.h"

// Who brought whom. The requests are put together and sent nowhere.
class OV_Referral : public OV_Resource {
public:
    OV_Referral() = default;
    // SetData is not overridden here, so this fills just what OV_Resource reads.
    explicit OV_Referral(const Json& data) { SetData(data); }

    static Json UpdateReferralCode(std::string referral_code, Reply to = {});
    static Json UpdateRefereeCode(std::string referee_code, Reply to = {});
    static Json GetReferralPlayers(int page_index, int count_per_page, Reply to = {});
    static Json GetReferralSales(int page_index, int count_per_page, Reply to = {});
    static Json GetReferralBrief(Reply to = {});
    static Json ClaimReferralPoints(std::string sale_id, Reply to = {});
    static Json ClaimAllReferralPoints(std::string type, Reply to = {});
};
