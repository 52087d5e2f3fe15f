#include "client/table/EmojiManager.h"

#include "client/table/EmojiAnimator.h"

SCRIPT(EmojiManager, Script)

// Laughter hops, anger shakes, sorrow rocks slowly, love beats.
const std::array<EmojiMotion, static_cast<std::size_t>(Emoji::Max)> EmojiManager::animEmojis{{
    {{0.07f, 0}, 4, 0, 7},          // Angry1
    {{0.05f, 0}, 8, 0, 5},          // Angry
    {{0, 0.12f}, 0, 0.04f, 3},      // BigSmile
    {{0.06f, 0}, 10, 0, 0.7f},      // Cool
    {{0, 0}, 75, 0, 0.17f},         // Dead
    {{0.05f, 0.05f}, 14, 0, 1.5f},  // Devil
    {{0.06f, 0}, 3, 0, 1},          // Dis1
    {{0, 0}, 9, 0, 0.5f},           // Dis
    {{0, 0.05f}, 20, 0, 1.5f},      // EyeBlink1
    {{0, 0}, 16, 0, 0.7f},          // EyeBlink
    {{0.06f, 0.08f}, 22, 0, 1.5f},  // Goofy
    {{0, 0.08f}, 18, 0, 1.2f},      // GoofyBlink
    {{0, 0.06f}, 12, 0.08f, 1.5f},  // GoofyLove
    {{0, 0.16f}, 0, 0, 0.5f},       // HolyMan
    {{0, 0}, 8, 0.16f, 1},          // Kiss
    {{0.04f, 0.05f}, 6, 0, 4},      // LoudCry
    {{0, 0}, 0, 0.13f, 1.5f},       // Love
    {{0, 0.05f}, 0, 0.2f, 2.5f},    // LoveShock
    {{0.03f, 0.04f}, 3, 0, 6},      // NervousLaugh
    {{0, 0.1f}, 32, 0, 2},          // Rofl
    {{0, 0}, 7, 0, 0.4f},           // Sad
    {{0, 0.03f}, 8, 0, 1},          // SadCry
    {{0, 0.1f}, 0, 0.08f, 1.5f},    // Shit
    {{0.05f, 0}, 0, 0.06f, 9},      // Shock
    {{0.05f, 0}, 12, 0, 1},         // ShyLaugh
    {{0, 0.05f}, 6, 0.05f, 0.35f},  // Sleep
    {{0, 0.05f}, 10, 0, 1},         // Smile
    {{0, 0.14f}, 0, 0.12f, 0.8f},   // Surprise
    {{0, 0}, 5, 0, 2.5f},           // SweatSad
    {{0.03f, 0}, 10, 0.06f, 3},     // Vomit
    {{0, 0}, 24, 0, 0.35f},         // Wat1
    {{0, 0}, 15, 0, 0.5f},          // Wat
}};

void EmojiManager::ApplyAnimation(Emoji emoji, EmojiAnimator& animator) const {
    const auto kind = static_cast<std::size_t>(emoji);
    animator.motion = kind < animEmojis.size() ? animEmojis[kind] : EmojiMotion{};
}
