/*
 * Runs the on-screen keyboard. At the start the key tables are split into layers, and AssignTexts
 * puts the current layer of the current language on the buttons. Each tap arrives in
 * KeyboardButtonClicked, which edits inputText or changes layer or language according to the type
 * of the button. The enter key hands the finished text to the input field or, if there is none, to
 * the text that opened the keyboard.
 */
#include "client/ui/Box_Keyboard.h"

#include <fmt/format.h>

#include <sstream>

#include "client/core/OV_Config.h"
#include "client/text/MMText.h"
#include "client/ui/UI_InputField.h"
#include "client/ui/UI_Text.h"

SCRIPT(Box_Keyboard, HUDBox, inputText, btnHide, btnClear, keyboardButtons, txtShift, txtLanguage, onHide, onClear,
       KeyboardButtonClicked)

// The layers of each key, in the order of the keys.
static constexpr const char* charactersEng[] = {
    "1,!", "2,@", "3,#", "4,$", "5,%", "6,^", "7,&", "8,*", "9,(", "0,)", "q,Q", "w,W",
    "e,E", "r,R", "t,T", "y,Y", "u,U", "i,I", "o,O", "p,P", "a,A", "s,S", "d,D", "f,F",
    "g,G", "h,H", "j,J", "k,K", "l,L", "z,Z", "x,X", "c,C", "v,V", "b,B", "n,N", "m,M",
};
// The entries follow the same key order as the English ones, as one index serves both tables. Each
// needs four layers, because Shift steps through four; where there are fewer characters, one is
// repeated. The comma separates the layers and so cannot be a key itself.
static constexpr const char* charactersMM[] = {
    "1,\u100d,\u106e,\u106e",
    "2,\u1091,\u1091,\u1091",
    "3,\u100b,\u1097,\u106c",
    "4,\u104c,\u104c,\u104e",
    "5,%,\u1029,\u102a",
    "6,/,/,/",
    "7,\u101b,\u1090,\u1090",
    "8,\u1002,\u1062,\u1062",
    "9,(,\u104f,\u1092",
    "0,),\u101d,\u1026",
    "\u1006,\u103d\u103a,\u1066,\u1087\u103a",
    "\u1010,\u107d\u108a,\u1071,\u107d\u108a",
    "\u1014,\u108f,\u1077,\u1096",
    "\u1019,\u107d\u103c,\u107c,\u107d\u103c",
    "\u1021,\u108a,\u1024,\u1023",
    "\u1015,\u1094,\u1078,\u1095",
    "\u1000,\u1095,\u1060,\u101f",
    "\u1004,\u1088,\u104d,\u104d",
    "\u101e,\u1025,\u1086,\u106a",
    "\u1005,\u100f,\u1065,\u1070",
    "\u1031,\u1017,\u107a,\u107a",
    "\u103a,\u103d,\u107d,\u1087",
    "\u102d,\u102e,\u108e,\u108c",
    "\u1039,\u1064,\u108d,\u108b",
    "\u102b,\u103c,\u103c,\u103c",
    "\u1037,\u1036,\u1037,`\u1036",
    "\u103b,\u1032,\u1083,\u1084",
    "\u102f,\u1033,\u1089,\u1089",
    "\u1038,\u1030,\u1034,\u1034",
    "\u1016,\u1007,\u1079,\u1068",
    "\u1011,\u100c,\u1073,\u106d",
    "\u1001,\u1003,\u1061,\u1063",
    "\u101c,\u1020,\u1085,\u1085",
    "\u1018,\u1080,\u107b,\u107b",
    "\u100a,\u107f,\u1009,\u1081",
    "\u102c,\u107e,\u1082,\u1082",
};

void Box_Keyboard::InitialiseCharacters() {
    const auto split = [](const char* key) {
        Layers layers;
        std::istringstream in(key);
        // "q,Q" gives the layers "q" and "Q", so an English key has only the indices 0 and 1.
        for (std::string layer; std::getline(in, layer, ',');) layers.push_back(layer);
        return layers;
    };
    for (std::size_t i = 0; i < std::size(charactersEng); ++i) {
        charactersEngArr[i] = split(charactersEng[i]);
        charactersMMArr[i] = split(charactersMM[i]);
    }
}

void Box_Keyboard::Started() {
    // Shapes the text for display; the key handling reads and extends inputText->text itself.
    inputText->shown = [](const std::string& text) {
        return MMText::processText(text, MMText::TEXT_ZAWGYI, true, false);
    };
    // Before AssignTexts, which would otherwise index into keys without layers.
    InitialiseCharacters();
    AssignTexts(shiftedIndex);
}

void Box_Keyboard::Show(UI_InputField* inputField) {
    targetInputText = inputField;
    Show();
}
void Box_Keyboard::Show(UI_Text* text) {
    txtInput = text;
    Show();
}

void Box_Keyboard::AssignTexts(int layer) {
    const auto& keys = lang == KeyboardLanguage::English ? charactersEngArr : charactersMMArr;
    // Stops at the shorter of the two, so a scene with fewer buttons than keys works; empty places
    // are skipped.
    for (std::size_t i = 0; i < keyboardButtons.size() && i < keys.size(); ++i)
        if (auto* button = keyboardButtons[i]) button->ApplyText(lang, keys[i][layer]);
    // Layers count from 0 but are shown from 1: layer 0 of 4 reads "Shift (1/4)".
    txtShift->text = fmt::format("Shift ({0}/{1})", layer + 1, maxShift);
}

void Box_Keyboard::KeyboardButtonClicked(KeyboardButton* button) {
    switch (button->keyboardType) {
        case KeyboardKeyType::Keys:
            inputText->set(inputText->text + button->character);
            if (txtInput) txtInput->Text(inputText->text);
            // Shift holds for one character: after it the first layer is back.
            AssignTexts(shiftedIndex = 0);
            break;
        case KeyboardKeyType::Shift:
            // Set first, since both the remainder below and the label in AssignTexts use it.
            // English goes 0, 1, 0; Myanmar goes 0, 1, 2, 3, 0.
            maxShift = lang == KeyboardLanguage::English ? 2 : 4;
            AssignTexts(shiftedIndex = (shiftedIndex + 1) % maxShift);
            break;
        case KeyboardKeyType::Delete:
            inputText->erase();
            break;
        case KeyboardKeyType::Language: {
            // Remembers the language before the switch, as lang has changed by the time the label
            // is set; leaving English shows "MM".
            const bool bEnglish = lang == KeyboardLanguage::English;
            lang = bEnglish ? KeyboardLanguage::MMZawGyi : KeyboardLanguage::English;
            // Back to the first layer, since layer 2 or 3 of Myanmar does not exist in the English
            // table.
            AssignTexts(shiftedIndex = 0);
            txtLanguage->text = bEnglish ? "MM" : "ENG";
            break;
        }
        case KeyboardKeyType::Spacebar:
            inputText->set(inputText->text + " ");
            break;
        case KeyboardKeyType::Enter: {
            // Copied before anything is submitted or cleared. An input field takes precedence, and
            // then the UI_Text gets no submission.
            const std::string text = inputText->text;
            if (targetInputText)
                targetInputText->OnSubmit(text);
            else if (txtInput)
                txtInput->OnSubmit(text);
            // Hide and not onHide, which would submit an empty text to txtInput right after the
            // real one.
            Hide();
            inputText->set("");
        }
    }
}

// Closing without the enter key submits an empty text to the UI_Text; an input field is told
// nothing. What was typed stays in inputText.
void Box_Keyboard::onHide() {
    if (txtInput) txtInput->OnSubmit("");
    Hide();
}
void Box_Keyboard::Hide() {
    HUDBox::Hide();
    OV_Config::Log("Hiding keyboard");
}

// Ends like onHide, only that the box is hidden before the empty text is submitted.
void Box_Keyboard::onBack() {
    Hide();
    if (txtInput) txtInput->OnSubmit("");
}
void Box_Keyboard::onClear() { inputText->set(""); }
