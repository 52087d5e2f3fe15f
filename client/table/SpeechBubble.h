#pragma once
#include <string>

class AnimatedObject;
class FontSelector;
class SceneObject;
class UI_Image;

// What somebody says at the table, beside his seat: a text or a sticker, for four seconds.
struct SpeechBubble {
    AnimatedObject* bubble;
    FontSelector* text;
    SceneObject* back;  // of a text
    UI_Image* sticker;
    const std::string& placeholder;

    void Show(const std::string& message, const std::string& sticker_url) const;
    void ShowTurn() const;  // it is his, for two seconds

private:
    void Turn(bool isSticker) const;
};
