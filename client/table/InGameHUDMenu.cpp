/*
 * Runs the table screen: setup shows the player's money and prepares the board, player events
 * refresh the money, and the buttons open boxes for pausing, quick texts and stickers. The game
 * type decides which balance is shown, so it must be set before SetupMenu.
 */
#include "client/table/InGameHUDMenu.h"

#include "client/account/OV_Player.h"
#include "client/account/PlayerUtility.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/social/Box_Stickers.h"
#include "client/table/BoardSelector.h"
#include "client/table/Box_Pause.h"
#include "client/table/Box_QuickTexts.h"
#include "client/text/FontSelector.h"
#include "client/text/balanceText.h"

SCRIPT(InGameHUDMenu, Menu, btnPause, btnQuickChat, btnQuickSticker, txtCoins, txtGems, objAllInMode, onPause,
       onQuickChat, onQuickSticker, onMessageBoxOKClicked)

void InGameHUDMenu::SetupMenu() {
    Menu::SetupMenu();
    objAllInMode->setActive(GlobalVariables::gameType == GameType::Tamrel_AllIns);
    UpdatePlayerInfo();
    the<BoardSelector>().InitialiseBoard();
}

void InGameHUDMenu::OnScriptEnable() { OV_Events::onPlayerRefresh += {this, &InGameHUDMenu::onPlayerRefresh}; }

void InGameHUDMenu::onPlayerRefresh(bool) {
    // The listener is added when the script is enabled, so events can come while this menu is not
    // the active one; SetupMenu fills in the money by itself.
    if (!bActive) return;
    UpdatePlayerInfo();
    // There may be no table manager at the time, and the player's own money is shown all the same.
    if (auto* table = PhotonNetworkManager::instance()) table->ShowBankMoney();
}

void InGameHUDMenu::UpdatePlayerInfo() {
    const auto& player = GlobalVariables::Player();
    const bool held = GlobalVariables::gameType == GameType::Tamrel_AllIns;  // the money set aside for this table
    txtCoins->Text(balanceText(held ? player.temporary_credits : player.credits));
    txtGems->Text(balanceText(held ? player.temporary_gems : player.gems));
}

void InGameHUDMenu::onPause() { the<Box_Pause>().Show(); }

void InGameHUDMenu::onQuickChat() { the<Box_QuickTexts>().Show(); }

void InGameHUDMenu::onQuickSticker() { the<Box_Stickers>().Show(); }

void InGameHUDMenu::onMessageBoxOKClicked(int returnedCode) {
    auto* table = PhotonNetworkManager::instance();
    // The same number as leaveFromPause in PauseMenu; any other code leaves the player at the
    // table.
    if (returnedCode == 2 && table) table->LeaveByChoice();
}
