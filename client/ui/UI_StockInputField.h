#pragma once
#include "engine/engine.h"

// A text field that tells its listener when it is selected and when it is submitted; both methods get the field.
class UI_StockInputField : public TextField {
public:
    // Raises the end of editing once, with the text as it is.
    void AddEventListener(SceneObject& listener, std::string onSelect, std::string onSubmit);
    void OnSelect();
    void OnSubmit();
    void TextEntered(TextField*) { client().log("Text Edited"); }

    void created() override;

    Ref<SceneObject> listener;
    std::string onSelectMessage, onSubmitMessage;

private:
    TextField* nextField() const;
};
