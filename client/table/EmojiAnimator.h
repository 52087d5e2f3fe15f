#pragma once
#include "client/table/EmojiManager.h"

// Plays an emoji on a seat.
class EmojiAnimator : public Script {
public:
    void created() override;
    void Play(int emojiType);

    Own<Picture> image{this};
    EmojiMotion motion;

private:
    Routine PlayInternal();
    void moveTo(float time);

    Vec2 place;  // where it rests
};

// The name of its picture, and of its sound; empty for a number that is none.
std::string emojiPicture(int type);
