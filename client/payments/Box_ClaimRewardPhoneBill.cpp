/*
 * Takes a phone number for a bill top-up that was won and sends it with the id of the claimed
 * reward. The prize comes from a caller or from ShowOpen, which searches the player's claimed
 * rewards for a bill still open; both ways end in the Show with two arguments. A reply of 200 or
 * 409 confirms and closes the box, while after other replies it stays open for another try.
 */
#include "client/payments/Box_ClaimRewardPhoneBill.h"

#include "client/core/OV_Utility.h"
#include "client/platform/ForwardedSMS.h"
#include "client/ui/Notices.h"

SCRIPT(Box_ClaimRewardPhoneBill, HUDBox, imgIcon, spriteBill1000, spriteBill3000, spriteBill5000, inputPhNo, txtPhBill,
       btnClaim, onClaim)

static constexpr std::size_t shortestNumber = 8;

void Box_ClaimRewardPhoneBill::Show(OV_Reward prize, OV_ClaimedReward claimed) {
    HUDBox::Show();
    reward = std::move(prize);
    // Kept for onClaim, which sends its id long after this call.
    claimedReward = std::move(claimed);
    // An amount other than these three, say 2000, leaves the picture as it was.
    for (auto& [amount, sprite] : {std::pair(1000, &spriteBill1000), {3000, &spriteBill3000}, {5000, &spriteBill5000}})
        if (reward.ph_bill_amount == amount) imgIcon->sprite = *sprite;
    txtPhBill->Text(std::to_string(reward.ph_bill_amount) + " MMK");
}
void Box_ClaimRewardPhoneBill::Show(OV_Reward prize) {
    Show(std::move(prize), OV_ClaimedReward());
    inputPhNo->Text("");
}

void Box_ClaimRewardPhoneBill::ShowOpen() {
    // Sorted by date, latest first, and twenty at most: an open bill behind twenty later records
    // is not found.
    OV_ClaimedReward::GetMyClaimedRewards({"created_at", "desc", 0, 20, "reward,claimed,created_at"},
                                          answerTo(this,
                                                   [this](const WebRequest& reply) {
                                                       if (reply.responseCode != 200) return;
                                                       for (auto& record : OV_Resource::LoadJArray(reply.text)) {
                                                           const OV_ClaimedReward prize(record);
                                                           const OV_Reward bill(prize.reward);
                                                           // Rewards of other kinds have no bill amount above
                                                           // 0. The first match ends the search, so of several
                                                           // open bills the latest is shown and the others wait
                                                           // for another call.
                                                           if (!prize.claimed && bill.ph_bill_amount > 0)
                                                               return Show(bill, prize);
                                                       }
                                                   })
                                              .quietly())
        .letGo();
}

void Box_ClaimRewardPhoneBill::onClaim() {
    const std::string number = ForwardedSMS::plainDigits(inputPhNo->Text());
    // Checked on the plain digits: 0912345 has seven and is refused, 09123456 has eight and
    // passes.
    if (number.size() < shortestNumber || number.find("09") == std::string::npos) {
        Notices::Toast("ID_InvalidPhoneNum");
        return;
    }
    OV_Reward::ClaimPhoneBillReward(
        claimedReward.my_id, "chest", number,
        answerTo(this, [this, number](const WebRequest& reply) { callbackClaim(number, reply); }).veiled())
        .letGo();
}

void Box_ClaimRewardPhoneBill::callbackClaim(const std::string& ph_no, const WebRequest& reply) {
    if (reply.responseCode != 200 && reply.responseCode != 409) return;  // 409: an earlier answer was lost
    Notices::Warn(translated("ID_BillRequestCompleted", {ph_no}));
    Hide();
}
