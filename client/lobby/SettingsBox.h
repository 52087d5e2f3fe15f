/*
 * Declares the settings box: the handlers that the script table lists for its controls, and two
 * private steps that they share. The language handlers go through ChangeLanguage and the server
 * handlers through ChooseServer, so each rule about when a change counts stands in one place.
 */
#pragma once
#include "client/core/ServerType.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_Slider.h"
#include "client/ui/UI_ToggleButton.h"

// Language, volumes, the saved pictures, the server configuration.
class SettingsBox : public HUDBox {
public:
    static SettingsBox* instance() { return sceneSingleton<SettingsBox>(); }

    using HUDBox::Show;
    void Show() override;
    void Started() override;
    void OnScriptEnable() override;
    // Heard through Messenger, so it can also tell of an update that this box did not ask for.
    void OnConfigurationsUpdated(bool);

    void onMyanmar(bool);
    void onEnglish(bool);
    void onThailand();
    void onMalaysia();
    void onSliderSFX(float value);
    void onSliderMusic(float value);
    void onRate();
    void onClearCaches();
    void onUpdateConfig();
    void onGlobalServer();
    void onLocalServer();
    void onMyanmarServer();
    void onMessageBoxOKClicked(int returnedCode);

    Ref<UI_Slider> sliderSFX, sliderMusic;
    Ref<UI_ToggleButton> btnMyanmar, btnEnglish;
    Ref<UI_Button> btnRate, btnClearCaches, btnUpdateConfig;

private:
    void ChangeLanguage(ELanguage);
    void ChooseServer(ServerType, const char* locale);
    bool bUpdating = false;         // by its button
    bool bShowingLanguage = false;  // its toggle is set by the box, not by the player
};
