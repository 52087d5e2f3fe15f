/*
 * Gives a pooled chip its value and picture, then moves it away or shrinks it where it lies; both
 * ways end in DeSpawn.
 */
#include "client/table/Chip.h"

#include "client/core/GlobalVariables.h"

SCRIPT(Chip, PoolObject, image)

void Chip::enabled() { object().scale = {1, 1}; }

void Chip::Initialise(ChipType type) {
    chipType = type;
    const auto kind = static_cast<std::size_t>(type);
    if (kind >= std::size(chipValues)) return;
    chipValue = chipValues[kind];
    // A value of 5000 gives "chip5K" for coins and "chipGem5" for gems.
    const auto shown = std::to_string(chipValue / 1000);
    image->sprite = GlobalVariables::bIsCoins ? "chip" + shown + "K" : "chipGem" + shown;
}

void Chip::MoveChip(Vec3 newPos) {
    object().tweenScale(1.2f, 0.5f).ease(Ease::outQuart);
    object().tweenPosition(newPos.xy(), 0.7f).after(0.5).ease(Ease::inQuad).then([this] {
        object().tweenScale(0, 1).ease(Ease::outQuart).then([this] { DeSpawn(); });
    });
}

void Chip::DestroyChip() {
    object().tweenScale(0, 0.5f).ease(Ease::outQuart).then([this] { DeSpawn(); });
}
