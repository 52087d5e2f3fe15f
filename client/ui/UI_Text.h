#pragma once
#include "engine/engine.h"

// A line that shows what is typed on the on-screen keyboard.
class UI_Text : public Script {
public:
    std::string Text() const;
    void Text(const std::string& text);
    void AddEventListener(SceneObject& listener, std::string message);  // gets the submitted text
    void OnSubmit(std::string strText);                                 // an empty text cancels

    Own<Label> text{this};
    Ref<Label> txtPlaceHolder;
    Ref<SceneObject> listener;
    std::string submitMessage;
};
