/*
 * Runs the pause screen: opening it pauses the music, and resuming restores music, normal time and
 * the game screen. Leaving takes two steps, a question and then its answer, which clears the
 * player's properties and loads the menu.
 */
#include "client/table/PauseMenu.h"

#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/table/Box_Pause.h"
#include "client/table/IngameMenuManager.h"
#include "client/text/Localisation.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"
#include "client/ui/SoundManager.h"

SCRIPT(PauseMenu, Menu, btnResume, btnDisconnect, onResume, onDisconnect, onMessageBoxOKClicked, onMyanmar, onEnglish,
       onSliderSFX, onSliderMusic, onRestart)

static constexpr int leaveFromPause = 2;

void PauseMenu::SetupMenu() {
    Menu::SetupMenu();
    the<SoundManager>().PauseMusic();
    callLater(0.5, [this] { PauseGame(); });
}

void PauseMenu::onResume() {
    the<SoundManager>().ResumeMusic();
    client().timeScale = 1;
    the<IngameMenuManager>().CreateBox(IngameMenuType::HUDMenu);
}

// Nothing is left yet: the code comes back in onMessageBoxOKClicked, which acts on this one alone.
void PauseMenu::onDisconnect() { Notices::Ask(object(), "ID_DisconnectConfirm", leaveFromPause); }

// The leave sequence also leaves the room, and tells the friends.
void PauseMenu::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode != leaveFromPause) return;
    if (auto* table = PhotonNetworkManager::instance()) table->ClearPlayerProperties(rooms().me(), "none");
    Hide();
    GlobalVariables::bShowAds = true;
    // Run by Box_Pause, so the leave sequence does not hang on this menu, hidden just above.
    the<Box_Pause>().run(the<Box_Pause>().LoadMenu(1, false));
}

static void speak(ELanguage language) {
    if (auto* texts = Localisation::instance()) texts->ChangeLanguage(language);
}
void PauseMenu::onMyanmar() { speak(ELanguage::Myanmar); }
void PauseMenu::onEnglish() { speak(ELanguage::English); }
// Listeners are found by this name and by the float type, so both must match theirs.
void PauseMenu::onSliderMusic(float value) { Messenger<float>::Invoke("OnMusicVolumeChanged", value); }
void PauseMenu::onBack() { Deactivate(); }

void PauseMenu::onRestart() {
    Hide();
    // Called by name on the object, 0.3 seconds after hiding begins.
    callLater(0.3, [this] { object().call("RestartMenu"); });
}
