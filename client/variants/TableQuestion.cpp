#include "client/variants/TableQuestion.h"

#include "client/core/GlobalVariables.h"
#include "client/payments/Box_WebPage.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/ui/Box_BottomBar.h"

SCRIPT(TableQuestion, HUDBox)

static constexpr double reaction = 0.5;

void TableQuestion::BringTable() {
    the<Box_BottomBar>().GoBackToMain();
    const HUDBox* last = &the<Box_WebPage>();  // nobody is disturbed while he pays
    for (auto* box = Frontmost(); box && box != last; box = Frontmost()) {
        last = box;
        box->Hide();
    }
}

void TableQuestion::Show() {
    BringTable();
    HUDBox::Show();
    bAsked = true;
    canvasGroup->interactable = false;
    cancelCall(answerable);
    answerable = callLater(reaction, [this] { canvasGroup->interactable = IsOpen(); });
}

void TableQuestion::Hide() {
    bAsked = false;
    HUDBox::Hide();
    if (!GlobalVariables::bInGame) return;  // also while the scene is put together
    if (auto* table = PhotonNetworkManager::instance()) table->StopTimer();
}
