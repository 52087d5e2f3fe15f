/*
 * The kinds of emoji, in the order that gives each both its number and its row in
 * EmojiManager::animEmojis.
 */
#pragma once
#include "engine/scene/describe.h"

// Sent as numbers.
// clang-format off
enum class Emoji : int {
    Angry1, Angry, BigSmile, Cool, Dead, Devil, Dis1, Dis, EyeBlink1, EyeBlink, Goofy, GoofyBlink, GoofyLove, HolyMan,
    Kiss, LoudCry, Love, LoveShock, NervousLaugh, Rofl, Sad, SadCry, Shit, Shock, ShyLaugh, Sleep, Smile, Surprise,
    SweatSad, Vomit, Wat1, Wat, Max
};
// Max is left out here, being a count and no emoji; a new kind goes into both lists.
NAMES(Emoji,
    Angry1, Angry, BigSmile, Cool, Dead, Devil, Dis1, Dis, EyeBlink1, EyeBlink, Goofy, GoofyBlink, GoofyLove, HolyMan,
    Kiss, LoudCry, Love, LoveShock, NervousLaugh, Rofl, Sad, SadCry, Shit, Shock, ShyLaugh, Sleep, Smile, Surprise,
    SweatSad, Vomit, Wat1, Wat)
// clang-format on
