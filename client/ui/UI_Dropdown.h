#pragma once
#include "engine/engine.h"

// A drop-down that tells the chosen index to a method of its listener.
class UI_Dropdown : public Script {
public:
    int Value() const { return dropdown ? dropdown->value() : 0; }
    void Value(int index);                         // told like a choice
    std::string Text() const;                      // of the chosen option
    std::string Option() const { return Text(); }  // options are texts only
    void SetInteractable(bool val);
    void AddEventListener(SceneObject& listener, std::string message);
    void SetNewValues(std::vector<std::string> values);
    void onValueChanged(int val);

    void created() override;
    void boundTo(Component& owner, std::string_view field) override;

    std::string message;
    Own<Dropdown> dropdown{this};
    Ref<SceneObject> listener;
};
