#pragma once
#include "client/core/OV_Resource.h"

// Who brought whom. The requests send nothing; their callbacks never run.
class OV_Referral : public OV_Resource {
public:
    OV_Referral() = default;
    explicit OV_Referral(const Json& data) { SetData(data); }

    static void UpdateReferralCode(std::string referral_code, RequestCallback callback = {},
                                   bool bShowErrorToast = true);
    static void UpdateRefereeCode(std::string referee_code, RequestCallback callback = {}, bool bShowErrorToast = true);
    static void GetReferralPlayers(int page_index, int count_per_page, RequestCallback callback = {},
                                   bool bShowErrorToast = true);
    static void GetReferralSales(int page_index, int count_per_page, RequestCallback callback = {},
                                 bool bShowErrorToast = true);
    static void GetReferralBrief(RequestCallback callback = {}, bool bShowErrorToast = true);
    static void ClaimReferralPoints(std::string sale_id, RequestCallback callback = {}, bool bShowErrorToast = true);
    static void ClaimAllReferralPoints(std::string type, RequestCallback callback = {}, bool bShowErrorToast = true);
};
