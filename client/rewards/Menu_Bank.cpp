/*
 * Shows the player's balances in play and in the bank, and leads into the bank through a password
 * box. SetupMenu fills the labels, and the refresh event subscribed in OnScriptEnable keeps them
 * current.
 */
#include "client/rewards/Menu_Bank.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/rewards/Box_BankEnterPassword.h"
#include "client/rewards/Box_BankSetPassword.h"
#include "client/text/balanceText.h"

SCRIPT(Menu_Bank, Menu, txtCoins, txtGems, txtAccountCoins, txtAccountGems, btnEnterBank, onEnterBank)

void Menu_Bank::OnScriptEnable() { OV_Events::onPlayerRefresh += {this, &Menu_Bank::onPlayerRefresh}; }

void Menu_Bank::SetupMenu() {
    Menu::SetupMenu();
    // Fills the labels from the cached player without waiting for the next refresh event; the
    // argument is not read.
    onPlayerRefresh(false);
}

void Menu_Bank::onPlayerRefresh(bool) {
    const OV_Player& player = GlobalVariables::Player();
    const auto show = [](FontSelector* label, std::int64_t value) { label->SetText(balanceText(value)); };
    show(txtCoins, player.credits);
    show(txtGems, player.gems);
    show(txtAccountCoins, player.bank_credits);
    show(txtAccountGems, player.bank_gems);
}

void Menu_Bank::onEnterBank() {
    // An empty password means that none was set, so the player has to choose one first.
    if (GlobalVariables::Player().bank_password.empty()) {
        the<Box_BankSetPassword>().Show(&object());
    } else {
        the<Box_BankEnterPassword>().Show(&object());
    }
}

void Menu_Bank::onBack() {
    // Only a player who came from the social rooms goes back there.
    const bool bFromSocial = GlobalVariables::lastMenu == MenuType::SocialRoomsMenu;
    CreateNextMenu(bFromSocial ? MenuType::SocialRoomsMenu : MenuType::MainMenu);
}
