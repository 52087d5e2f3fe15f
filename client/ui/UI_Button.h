#pragma once
#include "client/text/FontSelector.h"
#include "engine/engine.h"

// A button, and at once its caption. It calls a method of its listener by name. One tap at a time for the whole
// interface: a tap closes the gate GlobalVariables::canButtonClick for a moment.
class UI_Button : public FontSelector {
public:
    // The method gets btnIndex, if it takes an argument.
    void AddEventListener(SceneObject& listener, std::string message, std::string popupMessage = "onSelectionChanged");
    void SetInteractable(bool val);
    void SetButtonColor(Colour);
    void SetIconColor(Colour);
    void ResetIconColor();
    void SetClickable();

    void Awaked() override;
    virtual void OnPointerEnter() {}
    virtual void OnPointerDown();
    virtual void OnPointerExit();
    virtual void onClicked();
    virtual void onSelectionChanged() {}
    bool IsToggleOn() const;
    void SetToggle(bool val);

    void enabled() override;
    void boundTo(Component& owner, std::string_view field) override;

    Own<Button> btnMain{this};
    Own<Toggle> uiToggle{this};
    Ref<Picture> icon;
    Ref<SceneObject> listener;
    bool bScaleOnClicked = true;
    std::string audioHover, audioClicked;
    int btnIndex = -1;
    float delayAmount = 0.2f;
    Vec2 origScale{1, 1};
    std::string message, popupMessage;
    bool bCanClick = true;
    Colour origIconColor;
};

class MyUIButton : public UI_Button {};
