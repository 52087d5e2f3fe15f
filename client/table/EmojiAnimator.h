#pragma once
#include "client/table/Emoji.h"
#include "engine/engine.h"

// Plays an emoji on a seat.
class EmojiAnimator : public Script {
public:
    void Play(int emojiType);

    Own<Picture> image{this};

private:
    Routine PlayInternal();
};

// The name of its picture; empty for a number that is none.
std::string emojiPicture(int type);
