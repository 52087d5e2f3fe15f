/*
 * Builds the bodies of the referral requests and returns them through unsent, without using the
 * Reply. The two code updates and the two claims carry a single string each, and the two lists
 * carry only their page.
 */
#include "client/catalogue/OV_Referral.h"

Json OV_Referral::UpdateReferralCode(std::string referral_code, Reply) {
    return unsent({{"referral_code", referral_code}});
}
Json OV_Referral::UpdateRefereeCode(std::string referee_code, Reply) {
    return unsent({{"referee_code", referee_code}});
}
Json OV_Referral::GetReferralPlayers(int page_index, int count_per_page, Reply) {
    return unsent({{"page_index", page_index}, {"count_per_page", count_per_page}});
}
Json OV_Referral::GetReferralSales(int page_index, int count_per_page, Reply) {
    return unsent({{"page_index", page_index}, {"count_per_page", count_per_page}});
}
// Has no parameters to pass, so its body is an empty object.
Json OV_Referral::GetReferralBrief(Reply) { return unsent(Json::object()); }
Json OV_Referral::ClaimReferralPoints(std::string sale_id, Reply) { return unsent({{"sale_id", sale_id}}); }
Json OV_Referral::ClaimAllReferralPoints(std::string type, Reply) { return unsent({{"type", type}}); }
