/*
 * Colours the amount by its sign, fades it in and out within 2.2 seconds and slides it sideways
 * onto its place.
 */
#include "client/table/DamageText.h"

#include <algorithm>

#include "client/text/MyUtility.h"
#include "client/ui/Utility.h"

SCRIPT(DamageText, PoolObject, txtDamage)

void DamageText::Intialise(std::int64_t val, int position) {
    txtDamage->colour = Utility::Named(val < 0 ? "bad" : "money");
    txtDamage->text = MyUtility::toShortCurrency(val, true, true);
    setAlpha(object(), 0);
    auto& at = object().rect.position;
    // The caller must have set the position before, as the final place is derived from it.
    const Vec2 purse{std::clamp(at.x, -405.f, 405.f), at.y + 9};  // over name and money: face and cards stay in sight
    at = purse + Vec2{position == 0 ? -30.f : 30.f, 0};
    object().tweenAlpha(1, 0.2f).then([this] { object().tweenAlpha(0, 0.4f).after(1.6); });
    object().tweenPosition(purse, 0.4f).ease(Ease::outBack);
}
