#pragma once
#include <string>

#include "client/text/FontSelector.h"
#include "client/ui/AnimatedObject.h"
#include "client/ui/UI_Image.h"

// What somebody says at the table, beside his seat: a text or a sticker, for four seconds.
struct SpeechBubble {
    AnimatedObject* bubble;
    FontSelector* text;
    SceneObject* back;  // of a text
    UI_Image* sticker;
    const std::string& placeholder;

    void Show(const std::string& message, const std::string& sticker_url) const {
        if (bubble) {
            bubble->object().setActive(true);
            bubble->ScaleAndHide(4);
        }
        const bool isSticker = !sticker_url.empty();
        if (text) text->SetText(isSticker ? "" : message, false);
        if (back) back->setActive(!isSticker);
        if (!sticker) return;
        sticker->object().setActive(isSticker);
        if (!isSticker) return;
        sticker->AssignDefault(placeholder);
        sticker->LoadImage(sticker_url);
    }
};
