#pragma once
#include <array>

#include "client/table/Emoji.h"
#include "engine/engine.h"

class EmojiAnimator;

// How an emoji moves while it is seen: it swings around its place, `beats` times a second.
struct EmojiMotion {
    Vec2 way;         // aside and up, in parts of its size; up and never below
    float turn = 0;   // in degrees to both sides
    float swell = 0;  // in parts of its size
    float beats = 1;
};

// Keeps a motion for each kind.
class EmojiManager : public Script {
public:
    static EmojiManager* instance() { return sceneSingleton<EmojiManager>(); }

    void ApplyAnimation(Emoji emoji, EmojiAnimator& animator) const;

    static const std::array<EmojiMotion, static_cast<std::size_t>(Emoji::Max)> animEmojis;
};
