#include "client/table/EmojiAnimator.h"

SCRIPT(EmojiAnimator, Script)

std::string emojiPicture(int type) {
    const auto name = nameOf(static_cast<Emoji>(type));
    return name.empty() ? std::string() : "Emoji_" + std::string(name);
}

void EmojiAnimator::Play(int emojiType) {
    const auto picture = emojiPicture(emojiType);
    if (picture.empty() || !image) return;  // the number comes from a peer
    image->sprite = picture;
    stopRoutines();
    run(PlayInternal());
}

// Bobs to and fro while it is seen.
Routine EmojiAnimator::PlayInternal() {
    object().cancelTweens();
    object().tweenScale(1, 0.5f).ease(Ease::outQuart);
    for (int i = 0; i < 6; ++i) {
        object().tweenRotation(i % 2 ? -10 : 10, 0.5f).ease(Ease::inOutSine);
        co_await seconds(0.5);
    }
    object().tweenRotation(0, 0.5f);
    object().tweenScale(0, 0.5f).ease(Ease::inQuart);
}
