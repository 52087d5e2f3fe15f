/*
 * Labels one key of an on-screen keyboard and reports a tap to the objects above it.
 */
#include "client/ui/KeyboardButton.h"

#include "client/text/MMText.h"
#include "engine/storage/unicode.h"

SCRIPT(KeyboardButton, UI_Button, keyboardType, objMiddleBreak)

static bool combines(const std::string& str) {
    static constexpr std::u16string_view signs =
        u"\u106c\u1066\u1071\u1077\u1096\u107c\u108a\u1094\u1078\u1095\u1060\u1088\u1065\u1070\u107a\u103d\u1087\u102d"
        u"\u102e\u108e\u1039\u1064\u108d\u108b\u102b\u103c\u1037\u1036\u1032\u102f\u1089\u1075\u1076\u1079\u1068\u1073"
        u"\u106d\u1061\u1063\u1085\u107b\u1069";
    // The length is counted in UTF-16 units because each of these signs takes three bytes in
    // UTF-8. Apart from the one pair named below, only a text of a single unit can match.
    const std::u16string text = utf16(str);
    return text == u"`\u1036" || (text.size() == 1 && signs.find(text[0]) != signs.npos);
}

void KeyboardButton::ApplyText(KeyboardLanguage lang, const std::string& str) {
    // Keeps the text as given; the label may show a processed form of it.
    character = str;
    const bool bMyanmar = lang == KeyboardLanguage::MMZawGyi;
    SetText(bMyanmar ? MMText::processText(str, MMText::TEXT_ZAWGYI, true, false) : str, false);
    if (objMiddleBreak) objMiddleBreak->setActive(bMyanmar && combines(str));
}

void KeyboardButton::onClicked() {
    UI_Button::onClicked();
    // The key passes itself along, so the receiver can read its character.
    object().callUpwards("KeyboardButtonClicked", this);
}
