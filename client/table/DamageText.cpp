#include "client/table/DamageText.h"

#include "client/text/MyUtility.h"

SCRIPT(DamageText, PoolObject, txtDamage)

void DamageText::Intialise(std::int64_t val, int position) {
    if (!txtDamage) return;
    txtDamage->colour = val < 0 ? Colour::of(1, 0, 0) : Colour::of(0.17f, 0.74f, 1);
    txtDamage->text = MyUtility::toShortCurrency(val, true, true);
    setAlpha(object(), 0);
    object().tweenAlpha(1, 0.2f).then([this] { object().tweenAlpha(0, 0.8f).after(1.7); });
    object().tweenPosition(object().rect.position + Vec2{position == 0 ? -40.f : 40.f, 150}, 2.7f).ease(Ease::outQuart);
}
