/*
 * Shows one daily quest with its progress and lets the player claim it once it is finished.
 * Initialise fills the row from the counters of DailyQuestManager. onClaim asks the server, and
 * callbackClaim records the claim with the manager and switches the row to its claimed look.
 */
#include "client/rewards/DailyQuestItem.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/core/OV_Utility.h"
#include "client/rewards/DailyQuestManager.h"
#include "client/text/MyUtility.h"
#include "client/ui/Notices.h"

SCRIPT(DailyQuestItem, PoolObject, btnClaim, objProgressBar, objTick, objGems, imgIcon, txtTitle, txtStatus, txtCredits,
       txtGems, progressBar, onClaim)

void DailyQuestItem::Initialise(const OV_DailyQuest& quest) {
    dailyQuest = quest;
    // The counter may run past the goal: 7 completions of 5 show as 5 of 5.
    const int count = std::min(DailyQuestManager::GetNumTimesCompleted(quest.my_id), quest.num_times);
    const bool bFinished = count == quest.num_times;
    txtTitle->Text(quest.localised_description);
    txtStatus->Text(translated("ID_QuestCompleted", {std::to_string(count), std::to_string(quest.num_times)}));
    txtCredits->Text(MyUtility::GetBankerCurrency(quest.credits));
    txtGems->Text(std::to_string(quest.gems));
    objGems->setActive(quest.gems > 0);
    imgIcon->Show(OV_Utility::ParseString(quest.images, "icon_url_100"));
    // 2 of 5 fill the bar to 0.4. A goal of 0 gives count 0, so the test also keeps 0 / 0 out.
    progressBar->SetAmount(count < 1 ? 0 : static_cast<float>(count) / static_cast<float>(quest.num_times));
    objProgressBar->setActive(!bFinished);
    objTick->setActive(false);
    btnClaim->object().setActive(bFinished);
    // A reused row may come back with its button still locked by an earlier claim.
    btnClaim->SetInteractable(true);
    if (bFinished && DailyQuestManager::HasClaimed(quest.my_id)) ShowAsClaimed();
}

void DailyQuestItem::ShowAsClaimed() {
    btnClaim->object().setActive(false);
    objTick->setActive(true);
    txtStatus->SetText("ID_AlreadyClaimed");
}

void DailyQuestItem::onClaim() {
    // Locked until the reply, so that a second press does not send a second claim.
    btnClaim->SetInteractable(false);
    // Taken now, since the counters may move on to a new day before the reply arrives.
    const auto day = DailyQuestManager::Day();
    OV_DailyQuest::ClaimDailyQuest(
        dailyQuest.my_id, {"daily_quest", "claim", "no_commision"}, day,
        answerTo(this, [this, id = dailyQuest.my_id, day](const WebRequest& reply) { callbackClaim(id, day, reply); })
            .quietly()
            .veiled())
        .letGo();
}

// The row may show another quest by now, or the same one of a new day.
void DailyQuestItem::callbackClaim(const std::string& id, std::int64_t day, const WebRequest& request) {
    const bool bToday = day == DailyQuestManager::Day(), bShown = bToday && id == dailyQuest.my_id;
    if (bShown) btnClaim->SetInteractable(true);
    // Paid before, when the answer to an earlier try got lost.
    const bool bPaidBefore = request.responseCode == 400 && request.text.find("ID_AlreadyClaimed") != std::string::npos;
    // A failure leaves the quest unclaimed, and without a text it shows no toast.
    if (request.responseCode != 200 && !bPaidBefore) {
        if (!request.text.empty()) Notices::Toast(request.text);
        return;
    }
    // After a reset the same id stands for the new day's quest, which a late reply must not mark.
    if (bToday) DailyQuestManager::MarkDailyQuestAsClaimed(id);
    if (bShown) ShowAsClaimed();
    OV_Player::GetPlayerInfo().letGo();  // the balance of the header
}
