#pragma once
#include <array>
#include <string>
#include <vector>

#include "client/ui/HUDBox.h"
#include "client/ui/KeyboardButton.h"

class UI_InputField;
class UI_Text;

// A keyboard on the screen, in English and Myanmar. What is typed in Myanmar is Zawgyi, as players' texts are stored.
class Box_Keyboard : public HUDBox {
public:
    static Box_Keyboard* instance() { return sceneSingleton<Box_Keyboard>(); }

    using HUDBox::Hide;
    using HUDBox::Show;
    void Show(UI_InputField* inputField);  // gets the text with the enter key
    void Show(UI_Text* txtInput);          // shows it while it is typed, too
    void Started() override;
    void Hide() override;
    void onBack() override;
    void onHide();
    void onClear();
    void KeyboardButtonClicked(KeyboardButton* btnKeyboard);
    void AssignTexts(int shiftedIndex);

    Ref<TextField> inputText;
    Ref<UI_InputField> targetInputText;
    Ref<UI_Text> txtInput;
    Ref<UI_Button> btnHide, btnClear;
    int shiftedIndex = 0;  // the layer of the keys
    int maxShift = 4;      // how many there are
    Refs<KeyboardButton> keyboardButtons;
    Ref<Label> txtShift, txtLanguage;
    KeyboardLanguage lang = KeyboardLanguage::MMZawGyi;

private:
    using Layers = std::vector<std::string>;  // of one key
    void InitialiseCharacters();
    std::array<Layers, 36> charactersEngArr, charactersMMArr;
};
