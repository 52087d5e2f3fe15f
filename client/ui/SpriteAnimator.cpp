/*
 * Wraps an index with two remainders: -1 of 5 gives 4.
 */
#include "client/ui/SpriteAnimator.h"

SCRIPT(SpriteAnimator, Script, framerate, ignoreTimeScale, loop, imageIcon, frames)

int SpriteAnimator::RepeatIndex(int val, int max) { return max < 1 ? 0 : (val % max + max) % max; }
