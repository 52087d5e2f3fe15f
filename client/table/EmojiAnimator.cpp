/*
 * Plays one emoji: Play sets the picture, takes its motion from EmojiManager and starts a routine
 * that pops it in, swings it for three seconds and shrinks it away.
 */
#include "client/table/EmojiAnimator.h"

#include <cmath>
#include <numbers>

SCRIPT(EmojiAnimator, Script)

static constexpr float popTime = 0.5f, playTime = 3;

std::string emojiPicture(int type) {
    const auto name = nameOf(static_cast<Emoji>(type));
    return name.empty() ? "" : "Emoji_" + name;
}

void EmojiAnimator::created() { place = object().rect.position; }

void EmojiAnimator::Play(int emojiType) {
    const auto picture = emojiPicture(emojiType);
    if (picture.empty() || !image) return;  // the number comes from a peer
    image->sprite = picture;
    the<EmojiManager>().ApplyAnimation(static_cast<Emoji>(emojiType), *this);
    // A second emoji replaces a running one, whose routine would otherwise shrink the new one too
    // early.
    stopRoutines();
    run(PlayInternal());
}

void EmojiAnimator::moveTo(float time) {
    // With 2 beats, time 0.125 gives the sine of a quarter turn, 1, the full swing.
    const float swing = std::sin(2 * std::numbers::pi_v<float> * motion.beats * time);
    auto& o = object();
    o.rect.position =
        place + Vec2{motion.way.x * swing * o.rect.size.x, motion.way.y * std::abs(swing) * o.rect.size.y};
    o.rotation = motion.turn * swing;
    // Until popTime the scale belongs to the tween that pops it in.
    if (time > popTime) o.scale = Vec2{1, 1} * (1 + motion.swell * swing);
}

Routine EmojiAnimator::PlayInternal() {
    object().cancelTweens();
    object().tweenScale(1, popTime).ease(Ease::outQuart);
    object().tweenValue(0, playTime, playTime, [this](float time) { moveTo(time); });
    co_await seconds(playTime);
    moveTo(0);
    object().tweenScale(0, popTime).ease(Ease::inQuart);
}
