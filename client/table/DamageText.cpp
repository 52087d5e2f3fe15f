#include "client/table/DamageText.h"

#include <algorithm>

#include "client/text/MyUtility.h"
#include "client/ui/Utility.h"

SCRIPT(DamageText, PoolObject, txtDamage)

void DamageText::Intialise(std::int64_t val, int position) {
    if (!txtDamage) return;
    txtDamage->colour = Utility::Named(val < 0 ? "bad" : "money");
    txtDamage->text = MyUtility::toShortCurrency(val, true, true);
    setAlpha(object(), 0);
    auto& at = object().rect.position;
    at = {std::clamp(at.x, -390.f, 390.f), at.y + 104};  // on the face, for above it lies the neighbour's hand
    object().tweenAlpha(1, 0.2f).then([this] { object().tweenAlpha(0, 0.8f).after(1.7); });
    object().tweenPosition(at + Vec2{position == 0 ? -20.f : 20.f, 36}, 2.7f).ease(Ease::outQuart);
}
