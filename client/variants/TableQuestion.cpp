/*
 * Puts a question in front of the player after clearing away the boxes that cover the table, and
 * remembers the question shown last, which is the one IsAnyAsked looks at.
 */
#include "client/variants/TableQuestion.h"

#include "client/core/GlobalVariables.h"
#include "client/payments/Box_WebPage.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/lateTaps.h"

SCRIPT(TableQuestion, HUDBox)

static thread_local Ref<TableQuestion> newest;

bool TableQuestion::IsAnyAsked() { return newest && newest->bAsked; }

void TableQuestion::BringTable() {
    if (the<Box_WebPage>().IsOpen()) return;  // nobody is disturbed while he pays
    the<Box_BottomBar>().GoBackToMain();
    // A box that is still in front after its Hide ends the loop, which would otherwise never stop.
    const HUDBox* last = nullptr;
    for (auto* box = Frontmost(); box && box != last; box = Frontmost()) {
        last = box;
        box->Hide();
    }
}

void TableQuestion::Show() {
    // This comes before HUDBox::Show, or the loop would meet the question itself.
    BringTable();
    HUDBox::Show();
    bAsked = true;
    newest = this;
    cancelCall(answerable);
    answerable = takesTapsLater(*this);
}

void TableQuestion::Hide() {
    bAsked = false;
    HUDBox::Hide();
    if (!GlobalVariables::bInGame) return;  // also while the scene is put together
    if (auto* table = PhotonNetworkManager::instance()) table->StopTimer();
}
