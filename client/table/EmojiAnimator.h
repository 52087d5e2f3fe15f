#pragma once
#include "client/table/Emoji.h"
#include "engine/engine.h"

// Plays an emoji on a seat.
class EmojiAnimator : public Script {
public:
    void Play(int emojiType);
    Routine PlayInternal(int emojiType);

    Own<Picture> image{this};
};
