#pragma once
#include <string>

#include "engine/engine.h"

// The fonts of the labels: one for Myanmar, which draws the shaped texts, and one for every other language.
class UI_FontManager : public Script {
public:
    static UI_FontManager* instance() { return sceneSingleton<UI_FontManager>(); }

    std::string stockFontUnicode, stockFontMyanmar;
};
