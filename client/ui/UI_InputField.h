#pragma once
#include "engine/engine.h"

// A text field that the on-screen keyboard writes into.
class UI_InputField : public Script {
public:
    std::string Text() const;
    void Text(const std::string& text);
    void SetInteractable(bool val);
    void AddEventListener(SceneObject& listener, std::string message);         // when the field is pressed
    void AddSubmitListener(SceneObject& listener, std::string submitMessage);  // gets the text
    void OnPointerDown();
    void OnSubmit(std::string strText);

    void started() override;

    Own<TextField> inputField{this};
    Ref<SceneObject> listener;
    std::string message, submitMessage;
    bool bCanClick = true;
    bool bPays = false;  // what its button does costs money: the enter key only ends the text
};
