/*
 * Plays the opening of a chest as a routine: a shake, the lid folding flat, then the inside, the
 * shine and the coins. Open runs Close first, so that each opening starts from the same closed
 * pose.
 */
#include "client/rewards/TreasureChest.h"

SCRIPT(TreasureChest, Script, lid, inside, shine, coins, delay, Open, Close)

void TreasureChest::Open() {
    Close();
    run(opens());
}

void TreasureChest::Close() {
    // A running opening is ended first, or it would go on to show the parts hidden below.
    stopRoutines();
    object().rotation = 0;
    for (auto* part : {inside.get(), shine.get()})
        if (part) part->scale = {};
    for (auto* coin : coins) coin->scale = {};
    if (lid) lid->scale = {1, 1};
}

Routine TreasureChest::opens() {
    co_await seconds(delay);
    for (const float angle : {5.f, -6.f, 6.f, -5.f, 0.f}) {
        object().tweenRotation(angle, 0.07f);
        co_await seconds(0.07);
    }
    // Seen from the front, a lid that turns on its hinge grows flat and rises again as its inner side.
    if (lid) lid->tweenScale({1, 0}, 0.12f).ease(Ease::inQuad);
    co_await seconds(0.12);
    if (inside) {
        inside->scale = {1, 0};
        inside->tweenScale(1, 0.35f).ease(Ease::outBack);
    }
    if (shine) shine->tweenScale(1, 0.6f).ease(Ease::outBack);
    int index = 0;
    for (auto* coin : coins) Throw(*coin, index++);
}

// Up and to the side, and down again beside the chest.
void TreasureChest::Throw(SceneObject& coin, int index) {
    const auto count = static_cast<float>(coins.size());
    // Five coins get -1, -0.5, 0, 0.5 and 1; a single one flies straight up, which also avoids a
    // division by zero.
    const float side = count > 1 ? 2 * static_cast<float>(index) / (count - 1) - 1 : 0;  // -1 to 1
    // Mixes the heights of neighbours: the first five coins get 0, 5, 3, 1 and 6 sixths of the
    // 110.
    const float height = 190 + 110 * static_cast<float>(index * 5 % 7) / 6;
    coin.scale = {1, 1};
    coin.rect.position = {};
    coin.tweenValue(0, 1, 0.9f,
                    [&coin, side, height](float part) {
                        // The arc is highest halfway and ends 120 below its start; over the last
                        // quarter the coin shrinks to nothing.
                        coin.rect.position = {side * 300 * part, height * 4 * part * (1 - part) - 120 * part};
                        const float size = std::min(1.f, 4 * (1 - part));
                        coin.scale = {size, size};
                    })
        .after(0.03 * (index % 4));
}
