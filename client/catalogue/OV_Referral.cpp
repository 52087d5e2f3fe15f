#include "client/catalogue/OV_Referral.h"

void OV_Referral::UpdateReferralCode(std::string, Reply) {}
void OV_Referral::UpdateRefereeCode(std::string, Reply) {}
void OV_Referral::GetReferralPlayers(int, int, Reply) {}
void OV_Referral::GetReferralSales(int, int, Reply) {}
void OV_Referral::GetReferralBrief(Reply) {}
void OV_Referral::ClaimReferralPoints(std::string, Reply) {}
void OV_Referral::ClaimAllReferralPoints(std::string, Reply) {}
