/*
 * Opens the screen after a race in place of the race display, and leads from it back to the menu
 * scene. Going back needs no question, disconnecting has to be confirmed first; both hide the
 * screen and load the scene through LoadMenu after a delay.
 */
#include "client/table/SummaryMenu.h"

#include "client/table/InGameHUDMenu.h"
#include "client/table/IngameMenuManager.h"
#include "client/ui/Notices.h"

SCRIPT(SummaryMenu, Menu, btnVote, btnDisconnect, parent, onVote, onDisconnect, onMessageBoxOKClicked, RestartGame)

static constexpr int leaveFromSummary = 2;

void SummaryMenu::Create() {
    client().log("Creating the summary menu about the race details");
    the<InGameHUDMenu>().DestroyMenu();
    the<IngameMenuManager>().CreateBox(IngameMenuType::SummaryMenu);
}

void SummaryMenu::Started() {
    Menu::Started();
    infoList.clear();
}

void SummaryMenu::SetupMenu() {
    Menu::SetupMenu();
    callLater(0.2, [this] { object().call("RefreshRaceInfos"); });
}

void SummaryMenu::DestroyMenu() {
    Menu::DestroyMenu();
    client().log("Destroying summary menu");
}

void SummaryMenu::onBack() {
    Hide();
    callLater(0.5, [this] { run(LoadMenu()); });
}

void SummaryMenu::onDisconnect() { Notices::Ask(object(), "ID_DisconnectConfirm", leaveFromSummary); }

void SummaryMenu::onMessageBoxOKClicked(int returnedCode) {
    // Only the code 2 that onDisconnect gave to its question leads away; another code leaves the
    // screen open.
    if (returnedCode != leaveFromSummary) return;
    Hide();
    callLater(0.6, [this] { run(LoadMenu()); });
}

Routine SummaryMenu::LoadMenu() {
    loadScene("Menu");
    co_return;
}
void SummaryMenu::RestartGame() { LoadGame("Game"); }
