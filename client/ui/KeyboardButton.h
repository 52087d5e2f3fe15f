#pragma once
#include "client/ui/UI_Button.h"

enum class KeyboardKeyType { Keys, Shift, Delete, Language, Spacebar, Enter };
NAMES(KeyboardKeyType, Keys, Shift, Delete, Language, Spacebar, Enter)

enum class KeyboardLanguage { English, MMZawGyi, MMUnicode };

// A key of the on-screen keyboard.
class KeyboardButton : public UI_Button {
public:
    void ApplyText(KeyboardLanguage lang, const std::string& str);
    void onClicked() override;  // tells the keyboard
    void boundTo(Component&, std::string_view) override {}

    KeyboardKeyType keyboardType = KeyboardKeyType::Keys;
    Ref<SceneObject> objMiddleBreak;  // stands for the letter that a combining sign needs
    std::string character;            // what the key types
};
