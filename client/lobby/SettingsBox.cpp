/*
 * Shows the saved volumes and language and writes the player's changes back to the profile, with a
 * message or an event where others have to hear of it. Two flags tell the player's doings from the
 * rest: one keeps a toggle that Show sets from changing the language, the other ties the toast
 * about a new configuration to a press of the button here. Clearing the pictures first asks, and
 * the question's code comes back to onMessageBoxOKClicked.
 */
#include "client/lobby/SettingsBox.h"

#include "client/core/Config_Links.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_CacheManager.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/core/PlayerProfile.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"
#include "engine/device/device.h"

SCRIPT(SettingsBox, HUDBox, sliderSFX, sliderMusic, btnMyanmar, btnEnglish, btnRate, btnClearCaches, btnUpdateConfig,
       onMyanmar, onEnglish, onThailand, onMalaysia, onSliderSFX, onSliderMusic, onRate, onClearCaches, onUpdateConfig,
       onGlobalServer, onLocalServer, onMyanmarServer, onMessageBoxOKClicked)

void SettingsBox::Started() {
    sliderSFX->Value(PlayerProfile::VolumeSFX);
    sliderMusic->Value(PlayerProfile::VolumeMusic);
}

void SettingsBox::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    Messenger<bool>::AddListener("OnConfigurationsUpdated", {this, &SettingsBox::OnConfigurationsUpdated});
}

void SettingsBox::Show() {
    // A download asked for at an earlier showing no longer brings a toast.
    bUpdating = false;
    HUDBox::Show();
    btnRate->object().setActive(!Config_Links::GetStoreLink().empty());
    // Only two languages have a toggle, so Thailand and Malaysia light the English one.
    const bool bMyanmar = PlayerProfile::Language() == nameOf(ELanguage::Myanmar);
    // The toggles' handlers end in ChangeLanguage, which does nothing while this is set.
    bShowingLanguage = true;
    (bMyanmar ? btnMyanmar : btnEnglish)->ToggleOnOff(true);
    bShowingLanguage = false;
}

// ---- language

void SettingsBox::ChangeLanguage(ELanguage language) {
    auto* texts = Localisation::instance();
    if (texts && !bShowingLanguage) texts->ChangeLanguage(language);
}
void SettingsBox::onMyanmar(bool) {
    client().log("Called onMyanmar");
    ChangeLanguage(ELanguage::Myanmar);
}
void SettingsBox::onEnglish(bool) { ChangeLanguage(ELanguage::English); }
void SettingsBox::onThailand() { ChangeLanguage(ELanguage::Thailand); }
void SettingsBox::onMalaysia() { ChangeLanguage(ELanguage::Malaysia); }

// ---- sound

void SettingsBox::onSliderSFX(float value) { PlayerProfile::VolumeSFX = value; }
void SettingsBox::onSliderMusic(float value) {
    PlayerProfile::VolumeMusic = value;
    // Sent after the value is stored, so a listener that reads the profile finds the new volume.
    Messenger<float>::Invoke("OnMusicVolumeChanged", value);
}

// ---- buttons

enum { ClearSettings = 1, ClearPictures = 4 };

void SettingsBox::onRate() { client().device->open(Config_Links::AppStoreLink_Playstore); }

void SettingsBox::onUpdateConfig() {
    // Set before the download starts, so that even an immediate answer finds it.
    bUpdating = true;
    the<MyConfigurationsManager>().DownloadLatestConfigurations(true);
}
void SettingsBox::OnConfigurationsUpdated(bool) {
    // Reads and clears the flag in one step: one press gives one toast at most, and updates that
    // come while it is unset stay silent.
    if (std::exchange(bUpdating, false)) Notices::Toast("ID_ConfigUpdated");
}

void SettingsBox::onClearCaches() { Notices::Ask(object(), "ID_ClearCachesConfirm", ClearPictures); }

void SettingsBox::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode == ClearPictures) {
        OV_CacheManager::ClearAllCaches();
        Notices::Toast("ID_CachesCleared");
    }
    if (returnedCode == ClearSettings) {
        PlayerProfile::ClearSavedData();
        HUDBox::onBack();
    }
}

// ---- the server's region

void SettingsBox::ChooseServer(ServerType server, const char* locale) {
    const auto name = nameOf(server);
    // When the event is fired the profile still holds the old server's name. Choosing the current
    // server again fires nothing, though the locale is set all the same.
    if (PlayerProfile::Server() != name) OV_Events::FireOnServerChanged(server);
    OV_Profile::Locale = locale;
    PlayerProfile::Server = name;
}
void SettingsBox::onGlobalServer() { ChooseServer(ServerType::Global, "global"); }
void SettingsBox::onLocalServer() { ChooseServer(ServerType::Local, "mm"); }
void SettingsBox::onMyanmarServer() { ChooseServer(ServerType::Myanmar, "mm"); }
