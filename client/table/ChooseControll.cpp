/*
 * Finds the prize under the pointer of the wheel and shows it. While collider is set, eachFrame
 * takes the nearest item, starts the effect and fills in picture and amount; a second later both
 * flags are cleared, so one arming shows one prize. Rest puts the display back to its empty state.
 * Apart from that, the answer to a phone bill request opens the box for claiming.
 */
#include "client/table/ChooseControll.h"

#include <cmath>

#include "client/account/OV_Player.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_ClaimRewardPhoneBill.h"
#include "client/table/JackpotItem.h"
#include "client/text/FontSelector.h"
#include "client/text/MyUtility.h"
#include "client/ui/SoundManager.h"
#include "engine/interface/placement.h"

SCRIPT(ChooseControll, Script, wheel, pointer, EffectItem, hub, ItemSpinComplete, imgReward, txtAmount)

void ChooseControll::started() { Rest(); }

void ChooseControll::Rest() {
    EffectItem->setActive(false);
    hub->tweenScale(1, 0.3f).ease(Ease::outQuart);
    ItemSpinComplete->sprite = "icon-star";
    txtAmount->Text("");
}

// Measures from the pointer to the centres of the icons, so the wheel's present rotation decides.
// The result is null without wheel, pointer or an item with an icon.
JackpotItem* ChooseControll::ItemBelow() const {
    JackpotItem* nearest = nullptr;
    if (!wheel || !pointer) return nearest;
    const Vec2 tip = placeOf(*pointer).centre();
    float least = 0;
    for (auto* item : wheel->below<JackpotItem>()) {
        if (!item->imgIcon) continue;
        const Vec2 way = placeOf(item->imgIcon->object()).centre() - tip;
        const float distance = std::hypot(way.x, way.y);
        if (nearest && distance >= least) continue;
        nearest = item;
        least = distance;
    }
    return nearest;
}

// Turns the wheel only for the lookup and restores its rotation before returning, so an angle can
// be tried out before the wheel stands there.
JackpotItem* ChooseControll::ItemAt(float rotation) const {
    const float now = std::exchange(wheel->rotation, rotation);
    auto* item = ItemBelow();
    wheel->rotation = now;
    return item;
}

void ChooseControll::eachFrame() {
    if (!collider || check) return;
    auto* item = ItemBelow();
    // Without an item it stays armed and looks again in the next frame.
    if (!item) return;
    // Set at once, or the next frame would start the effect and the sound again.
    check = true;
    EffectItem->setActive(true);
    hub->tweenScale(1.8f, 0.5f).ease(Ease::outBack);
    AddItem(*item);
    // A delayed call also comes when the box was closed meanwhile.
    callLater(1, [this] {
        EffectItem->setActive(false);
        collider = check = false;
    });
    the<SoundManager>().PlaySFX(SFXType::SFX_SpinWin);
}

void ChooseControll::AddItem(const JackpotItem& item) {
    for (auto* picture : {ItemSpinComplete.get(), imgReward.get()})
        if (picture && item.imgIcon) picture->sprite = item.imgIcon->sprite;
    txtAmount->Text(MyUtility::GetBankerCurrency(item.amount));
    OV_Config::Log("Item received : " + std::to_string(item.amount));
}

void ChooseControll::callbackCreatePhoneBillReward(const WebRequest& answer) {
    if (answer.responseCode != 200) return;
    const Json reply = OV_Resource::LoadJObject(answer.text);
    the<Box_ClaimRewardPhoneBill>().Show(OV_Reward(OV_Utility::ParseHashtable(reply, "reward")),
                                         OV_ClaimedReward(OV_Utility::ParseHashtable(reply, "claimed_reward")));
}
