/*
 * Steps through a list of pictures by the clock. Play checks whether a picture is due and moves
 * mIndex, then UpdateSprite sets the next due time and shows the picture. Both work on any class
 * with the right fields, and both turn it off when they cannot go on.
 */
#pragma once
#include <cmath>

#include "engine/engine.h"

// Plays pictures one after the other.
class SpriteAnimator : public Script {
public:
    static int RepeatIndex(int val, int max);  // wrapped into 0 .. max - 1
    // The frame step of any script with these fields.
    template <class Player>
    static void Play(Player& player);
    template <class Player>
    static void UpdateSprite(Player& player);

    void eachFrame() override { Play(*this); }

    int framerate = 20;  // negative: backwards
    bool ignoreTimeScale = true;
    bool loop = true;
    Ref<Picture> imageIcon;
    std::vector<std::string> frames;
    int mIndex = 0;
    double mUpdate = 0;  // when the next picture is due
};

template <class Player>
void SpriteAnimator::Play(Player& p) {
    if (p.frames.empty()) {
        p.on = false;
        return;
    }
    if (p.framerate == 0) return;
    const double now = p.ignoreTimeScale ? client().realNow() : client().now();
    if (now <= p.mUpdate) return;
    // Counts from now and not from the old due time, so a long frame skips no pictures.
    // UpdateSprite adds the step, 0.05 at a framerate of 20.
    p.mUpdate = now;
    const int count = static_cast<int>(p.frames.size()), next = p.mIndex + (p.framerate < 0 ? -1 : 1);
    // With 4 frames and no loop, next = 4 ends it while mIndex stays 3, so the last picture
    // remains.
    if (!p.loop && (next < 0 || next >= count)) {
        p.on = false;
        return;
    }
    p.mIndex = RepeatIndex(next, count);
    UpdateSprite(p);
}

template <class Player>
void SpriteAnimator::UpdateSprite(Player& p) {
    if (!p.imageIcon) {
        p.on = false;
        return;
    }
    if (p.framerate != 0) p.mUpdate += std::abs(1.0 / p.framerate);
    p.imageIcon->sprite = p.frames[p.mIndex];
}
