#pragma once
#include "engine/engine.h"

// A slider that tells every new value to a method of its listener, as a float.
class UI_Slider : public Script {
public:
    float Value() const;
    void Value(float val);  // told like a drag
    void SetRange(float minimum, float maximum);
    void SetInteractable(bool val);
    void AddEventListener(SceneObject& listener, std::string message);
    void onValueChanged(float val);

    void created() override;
    void boundTo(Component& owner, std::string_view field) override;

    Ref<Label> txtValue;
    std::string audioValueChanged;
    std::string message;
    Own<Slider> slider{this};
    Ref<SceneObject> listener;
};
