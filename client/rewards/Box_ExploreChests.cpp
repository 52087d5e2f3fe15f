/*
 * Lets the player choose a chest by its price in keys and open it. Open runs the whole course:
 * runBuy gets the rewards if there are none yet, asks whether a phone bill is allowed, draws a
 * reward and orders it for the keys. Only then does the chest open and a box show the prize.
 * bOpening holds off a second purchase and a change of chest meanwhile. The draw happens here, on
 * the device, and the order carries its result.
 */
#include "client/rewards/Box_ExploreChests.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/core/Asking.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_ClaimRewardPhoneBill.h"
#include "client/payments/OV_IAPManager.h"
#include "client/rewards/Box_ItemReceived.h"
#include "client/rewards/Box_Rewards.h"
#include "client/rewards/TreasureChest.h"
#include "client/text/MyUtility.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"

SCRIPT(Box_ExploreChests, BottomTabBox, btnBuyGems, btnPrevious, btnNext, btnBuy, btnInfo, txtGems, txtCoins, txtMyKeys,
       txtKeys, objChests, onNext, onPrevious, onBuy, onBuyGems, onInfo, OnItemReceivedBoxClosed)

void Box_ExploreChests::OnScriptEnable() {
    BottomTabBox::OnScriptEnable();
    OV_Events::onPlayerRefresh += {this, &Box_ExploreChests::onPlayerRefresh};
}

void Box_ExploreChests::Show() {
    BottomTabBox::Show();
    // Called directly, so the balances are right at once and do not wait for the next refresh
    // event.
    onPlayerRefresh(false);
    AssignKey(0);
    the<Box_ClaimRewardPhoneBill>().ShowOpen();
}

void Box_ExploreChests::onPlayerRefresh(bool) {
    const OV_Player& player = GlobalVariables::Player();
    txtGems->Text(MyUtility::GetBankerCurrency(player.gems));
    txtCoins->Text(MyUtility::GetBankerCurrency(player.credits));
    txtMyKeys->Text(std::to_string(player.keys));
}

void Box_ExploreChests::AssignKey(int keyStep) {
    // A change now would close and shrink the chest that is about to open, and curKeyStep would
    // name another one.
    if (bOpening) return;
    curKeyStep = keyStep;
    for (auto* chest : objChests) {
        // All chests shrink to nothing, then the chosen one grows back.
        chest->scale = {};
        chest->call("Close");
    }
    if (auto* chest = objChests[keyStep]) chest->tweenScale(1, 0.5f).ease(Ease::outBounce);
    txtKeys->Text(std::to_string(keysRequired[keyStep]));
}

void Box_ExploreChests::TabButtonChanged(bool val) {
    if (the<Box_BottomBar>().bottomBarType != BottomBarType::Store) BottomTabBox::TabButtonChanged(val);
}
void Box_ExploreChests::onBuyGems() { the<Box_BottomBar>().GoToStore(ShopItemType::Gems); }

void Box_ExploreChests::onInfo() {
    Hide();
    the<Box_Rewards>().Show();
}

void Box_ExploreChests::onBack() {
    BottomTabBox::onBack();
    const bool bFromSocial = GlobalVariables::lastMenu == MenuType::SocialRoomsMenu;
    the<MainMenuManager>().CreateBox(bFromSocial ? MenuType::SocialRoomsMenu : MenuType::MainMenu);
}

// ---- opening a chest: one at a time

void Box_ExploreChests::onBuy() {
    if (!bOpening) Open(curKeyStep).letGo();
}

Task<> Box_ExploreChests::Open(int keyStep) {
    const int keys = keysRequired[keyStep];
    // Checked against the balance known here, before anything is sent.
    if (GlobalVariables::Player().keys < keys) {
        Notices::Warn("ID_NotEnoughKeys");
        co_return;
    }
    // Set before the first wait, so a second tap finds it and does nothing.
    bOpening = true;
    auto buying = runBuy(keyStep);
    const std::optional<OV_ClaimedReward> won = co_await std::move(buying);
    if (won) {
        claimedReward = *won;
        if (auto* chest = objChests[keyStep]) chest->call("Open");
        // Gives the lid time to open before the next box covers it.
        auto opening = pause(1.3);
        co_await std::move(opening);
        if (const OV_Reward reward(won->reward); reward.ph_bill_amount < 1)
            the<Box_ItemReceived>().Show(&object(), reward);
        else
            the<Box_ClaimRewardPhoneBill>().Show(reward, *won);
    }
    // Reached after a failure too; otherwise no chest could be opened or chosen again.
    bOpening = false;
}

// None: it was not opened.
Task<std::optional<OV_ClaimedReward>> Box_ExploreChests::runBuy(int keyStep) {
    const Waiting sign(Waiting::Veil);
    // The list is kept between purchases and fetched again only when it is empty, as after a
    // refused order.
    if (dataRewards.empty()) {
        auto asking = runGetRewards();
        if (!co_await std::move(asking)) co_return std::nullopt;
    }
    bool bPhoneBill = false;
    if (keyStep > 0) {  // the cheapest chest holds no phone bill
        auto asking = runGetClaimedRewardsInfo();
        const std::optional<bool> may = co_await std::move(asking);
        if (!may) co_return std::nullopt;
        bPhoneBill = *may;
    }
    const OV_Reward* reward = Draw(keyStep, bPhoneBill);
    if (!reward) {
        Notices::Toast("ID_NoRewards");
        co_return std::nullopt;
    }
    // A copy, because the drawn reward lies inside dataRewards, which a refused order clears.
    // OnItemReceivedBoxClosed reads it later.
    rewardToGive = *reward;
    auto claiming = runClaimReward(rewardToGive, keysRequired[keyStep]);
    co_return co_await std::move(claiming);
}

Task<bool> Box_ExploreChests::runGetRewards() {
    auto asking = OV_Reward::GetRewards(
        {"index", "asc", 0, 20, "slug,type,images,title,credits,gems,tickets,ph_bill_amount"}, Reply().veiled());
    const WebRequest reply = co_await std::move(asking);
    // On failure dataRewards stays empty, so the next try asks again.
    if (reply.responseCode != 200) co_return false;
    auto parsing = OV_Resource::LoadJArrayAsync(reply.text);
    GlobalVariables::dataArrayRewards = co_await std::move(parsing);
    InitialiseRewards();
    co_return true;
}

void Box_ExploreChests::InitialiseRewards() {
    dataRewards.clear();
    for (auto& reward : GlobalVariables::dataArrayRewards) dataRewards.emplace_back(reward);
}

// Whether a phone bill may be drawn. None: no answer.
Task<std::optional<bool>> Box_ExploreChests::runGetClaimedRewardsInfo() {
    auto asking = OV_Reward::GetClaimedInfo(Reply().veiled());
    const WebRequest reply = co_await std::move(asking);
    if (reply.responseCode != 200) co_return std::nullopt;
    co_return OV_Utility::ParseBool(OV_Resource::LoadJObject(reply.text), "can_claim");
}

// Picks a kind first and then a reward of that kind. The result points into dataRewards and holds
// only until that list changes; null means that no reward has a fitting type.
const OV_Reward* Box_ExploreChests::Draw(int keyStep, bool bPhoneBill) {
    struct Content {
        std::vector<std::string_view> coins, gems, phoneBills;
    };
    // One entry for each key step, the cheapest first. The first has no phone bills, and runBuy
    // never allows one there. Being static, the lists outlive the pointer taken to them.
    static const Content contents[numKeyStep] = {
        {{"coin001", "coin002"}, {"gem001", "gem002"}, {}},
        {{"coin003", "coin004"}, {"gem003", "gem004"}, {"bill001"}},
        {{"coin004", "coin005"}, {"gem005", "gem006"}, {"bill002"}},
    };
    const Content& content = contents[keyStep];
    const std::vector<std::string_view>* kinds;
    if (bPhoneBill) {
        // Of the 2000 numbers from 0 to 1999 one gives a phone bill, 1 to 800 give gems (40
        // percent) and the other 1199 give coins.
        const int chance = client().randomInt(0, 2000);
        kinds = chance == 0 ? &content.phoneBills : chance <= 800 ? &content.gems : &content.coins;
    } else {
        // The cheapest chest gives gems in 51 of 100 draws, the others in 36; the rest are coins.
        const int gemsOfHundred = keyStep == 0 ? 51 : 36;
        kinds = client().randomInt(0, 100) < gemsOfHundred ? &content.gems : &content.coins;
    }
    std::vector<const OV_Reward*> candidates;
    for (auto& reward : dataRewards)
        if (std::find(kinds->begin(), kinds->end(), reward.type) != kinds->end()) candidates.push_back(&reward);
    if (candidates.empty()) return nullptr;
    // Each reward has the same chance, not each type: with one "coin003" and three "coin004" in
    // the list, "coin004" comes up three times in four.
    return candidates[client().randomInt(0, static_cast<int>(candidates.size()))];
}

// The reward is taken by value, as a coroutine needs its arguments after a wait, when the caller's
// object may have changed.
Task<std::optional<OV_ClaimedReward>> Box_ExploreChests::runClaimReward(OV_Reward drawn, int keys) {
    auto opening = the<OV_IAPManager>().Order("chest", drawn.my_id, "keys", keys);
    const WebRequest reply = co_await std::move(opening);
    if (reply.responseCode != 200) {
        dataRewards.clear();  // the house may offer others by now
        co_return std::nullopt;
    }
    auto parsing = OV_Resource::LoadJObjectAsync(reply.text);
    const Json body = co_await std::move(parsing);
    co_return OV_ClaimedReward(OV_Utility::ParseHashtable(body, "claimed_reward"));
}

void Box_ExploreChests::OnItemReceivedBoxClosed() {
    // Closes the chest that Open left open. AssignKey may have moved curKeyStep since, but it
    // closes all chests itself.
    if (auto* chest = objChests[curKeyStep]) chest->call("Close");
    if (rewardToGive.ph_bill_amount > 0) the<Box_ClaimRewardPhoneBill>().Show(rewardToGive, claimedReward);
}
