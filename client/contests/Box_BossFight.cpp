/*
 * Shows the current boss fight and leads on to its details or to the invitations. Show puts up
 * placeholders and asks for a list; the first boss fight in it is then fetched by id, and only
 * that second answer fills the box and enables the buttons. From then on a repeating call redraws
 * the time left until the box is hidden.
 */
#include "client/contests/Box_BossFight.h"

#include "client/contests/Box_BossFightDetails.h"
#include "client/contests/Box_BossFightInvites.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Extensions.h"
#include "client/core/OV_Utility.h"
#include "client/text/MyUtility.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/UI_Image.h"

SCRIPT(Box_BossFight, HUDBox, defaultSprite, imgIcon, objCoins, objGems, txtTitle, txtDifficulty, txtTimeLeft,
       txtAmount, btnDetails, btnFight, onDetails, onFight)

void Box_BossFight::Started() { imgIcon->AssignDefault(defaultSprite); }

void Box_BossFight::Show() {
    HUDBox::Show();
    // A countdown left from an earlier showing would write over the placeholder set below.
    cancelCall(countdown);
    showStake({}, objCoins, objGems, txtAmount);
    txtTitle->Text("------");
    txtDifficulty->Text("------");
    txtTimeLeft->SetText("ID_NotStartedYet");
    // Both buttons stay off until Initialise, because bossFight may still be null and the details
    // box dereferences it.
    btnDetails->SetInteractable(false);
    btnFight->SetInteractable(false);
    OV_BossFight::GetBossFights({"updated_at", "desc", 0, 20, "category"},
                                answerTo(this, &Box_BossFight::callbackBossFights).awaited())
        .letGo();
}

// Boss fights stand among the clan wars.
void Box_BossFight::callbackBossFights(const WebRequest& request) {
    if (request.responseCode != 200) return;
    for (auto& competition : OV_Resource::LoadJArray(request.text)) {
        const OV_BossFight found(competition);
        // The first match wins. If there is none, no second request goes out and the placeholders
        // stay.
        if (found.category != "boss_fight") continue;
        OV_BossFight::GetBossFightInfo(found.my_id, answerTo(this, &Box_BossFight::callbackBossFight)).letGo();
        return;
    }
}

void Box_BossFight::callbackBossFight(const WebRequest& request) {
    if (request.responseCode != 200) return;
    // The box and the global share one object, so a change made through either is seen by both.
    bossFight = GlobalVariables::bossFight = std::make_shared<OV_BossFight>(OV_Resource::LoadJObject(request.text));
    Initialise();
}

// Coins take precedence: 500 credits and 20 gems show coins and 500, while 0 credits and 20 gems
// show gems and 20. With neither, both icons are hidden and the amount is 0; a negative one is
// raised to 0 as well.
void Box_BossFight::showStake(const OV_BossFight& fight, SceneObject* coins, SceneObject* gems, FontSelector* amount) {
    coins->setActive(fight.credits >= 1);
    gems->setActive(fight.credits < 1 && fight.gems >= 1);
    amount->Text(MyUtility::GetBankerCurrency(std::max(fight.credits >= 1 ? fight.credits : fight.gems, 0)));
}

void Box_BossFight::Initialise() {
    btnDetails->SetInteractable(true);
    btnFight->SetInteractable(true);
    txtTitle->Text(bossFight->localised_title);
    imgIcon->LoadImage(OV_Utility::ParseString(bossFight->images, "icon_url_300"));
    showStake(*bossFight, objCoins, objGems, txtAmount);
    remainingTime = bossFight->end_date;
    // Called once directly, so that the time appears without waiting for the first tick.
    ReduceTime();
    // countdown remembers a single call. Without this, a second answer would start another one and
    // the first could no longer be cancelled.
    cancelCall(countdown);
    countdown = callEvery(1, 1, [this] { ReduceTime(); });
}
// remainingTime holds the end date and doesn't shrink; the time left is worked out afresh at each
// tick.
void Box_BossFight::ReduceTime() { txtTimeLeft->SetText(OV_Extensions::toHumanReadableTimeLeft(remainingTime)); }

void Box_BossFight::onHided() {
    HUDBox::onHided();
    cancelCall(countdown);
}

void Box_BossFight::onDetails() {
    Hide();
    the<Box_BossFightDetails>().Show(bossFight);
}
void Box_BossFight::onFight() {
    Hide();
    // The invitations box reads this in its onBack to find the way back here.
    GlobalVariables::lastMenu = MenuType::BossFightMenu;
    the<Box_BossFightInvites>().Show();
}
void Box_BossFight::onBack() {
    Hide();
    the<MainMenuManager>().CreateMenu(MenuType::MoreRoomsMenu);
}
