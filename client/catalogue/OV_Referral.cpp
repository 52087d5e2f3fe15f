#include "client/catalogue/OV_Referral.h"

void OV_Referral::UpdateReferralCode(std::string, RequestCallback, bool) {}
void OV_Referral::UpdateRefereeCode(std::string, RequestCallback, bool) {}
void OV_Referral::GetReferralPlayers(int, int, RequestCallback, bool) {}
void OV_Referral::GetReferralSales(int, int, RequestCallback, bool) {}
void OV_Referral::GetReferralBrief(RequestCallback, bool) {}
void OV_Referral::ClaimReferralPoints(std::string, RequestCallback, bool) {}
void OV_Referral::ClaimAllReferralPoints(std::string, RequestCallback, bool) {}
