#pragma once
#include "engine/engine.h"

// A toggle that calls one method of its listener when it goes on and another when it goes off, both with the new state.
class UI_ToggleButton : public Script {
public:
    void AddEventListener(SceneObject& listener, std::string message, std::string deselectedMessage = "");
    bool IsOn() const { return btnMain && btnMain->isOn(); }
    void SetToggleGroup(ToggleGroup* group);
    void SetInteractable(bool val);
    void MakeClickable();

    virtual void Started() {}
    virtual void ToggleOnOff(bool val);  // reaches the listener as a tap does
    void Look(bool val);                 // does not
    virtual void onClicked(bool val);

    void started() override;
    void boundTo(Component& owner, std::string_view field) override;

    Own<Toggle> btnMain{this};
    Ref<SceneObject> listener;
    std::string audioClicked;
    std::string message, deselectedMessage;
    bool bClickable = true;
    bool bTellsAgain = false;  // a tab that is on already is heard when it is tapped

private:
    bool bHeard = true;  // the last change; else the next tap is heard in its place
};

// Colours its title by its state.
class UI_CustomToggleButton : public UI_ToggleButton {
public:
    void Started() override { CheckTitle(IsOn()); }
    void ToggleOnOff(bool val) override;
    void onClicked(bool val) override;
    void CheckTitle(bool val);

    Ref<Label> txtTitle;
    Colour colorActive, colorDisabled;
};
