#include "client/table/RouletteHUDMenu.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/table/Box_RouletteResult.h"
#include "client/table/Chip.h"
#include "client/table/RouletteCameraManager.h"
#include "client/table/RouletteWheel.h"
#include "client/text/MyUtility.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/Box_Message.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Messenger.h"
#include "client/ui/SoundManager.h"
#include "client/ui/SpawnManager.h"

SCRIPT(RouletteHUDMenu, Menu, TableLayout, btnChip10, btnChip30, btnChip50, btnChip100, btnChip200, btnClear, btnSpin,
       txtCoins, SetupMenu, onChip10, onChip30, onChip50, onChip100, onChip200, onClear, onSpin, onMessageBoxOKClicked)

enum Question { GemsPage = 1, CoinsPage = 3 };

static std::int64_t balance() { return GlobalVariables::Player().credits; }

// ---- coming and going

void RouletteHUDMenu::Started() {
    Menu::Started();
    const std::pair<UI_ToggleButton*, const char*> chips[] = {{btnChip10, "onChip10"},
                                                              {btnChip30, "onChip30"},
                                                              {btnChip50, "onChip50"},
                                                              {btnChip100, "onChip100"},
                                                              {btnChip200, "onChip200"}};
    for (auto [chip, handler] : chips)
        if (chip) chip->AddEventListener(object(), handler);
    if (btnClear) btnClear->AddEventListener(object(), "onClear");
    if (btnSpin) btnSpin->AddEventListener(object(), "onSpin");
}

void RouletteHUDMenu::OnScriptEnable() {
    Messenger<RouletteBetButton*>::AddListener("onBetClicked", {this, &RouletteHUDMenu::onBetClicked});
    OV_Events::onPlayerRefresh += {this, &RouletteHUDMenu::onPlayerRefresh};
}
void RouletteHUDMenu::OnScriptDisable() {
    Messenger<RouletteBetButton*>::RemoveListener("onBetClicked", {this, &RouletteHUDMenu::onBetClicked});
    OV_Events::onPlayerRefresh -= {this, &RouletteHUDMenu::onPlayerRefresh};
}

void RouletteHUDMenu::onPlayerRefresh(bool) {
    if (txtCoins) txtCoins->SetText(MyUtility::GetBankerCurrency(balance()), false);
}

void RouletteHUDMenu::SetupMenu() {
    ActivateMenu();
    Menu::SetupMenu();
    Menu::Show();
    onPlayerRefresh(true);
    GlobalVariables::bInGame = true;
    if (auto* bar = Box_BottomBar::instance()) bar->Offer(false);
    if (btnChip10) btnChip10->ToggleOnOff(true);
    curChip = 10;
    startInBackground(mixPaints, [] {});
}

void RouletteHUDMenu::DestroyMenu() {
    if (!bActive) return;
    onClear();
    GlobalVariables::bInGame = false;
    Menu::DestroyMenu();
    Menu::Hide();
}

void RouletteHUDMenu::Show() {
    for (auto* animator : itemAnimators) animator->ShowAnimations();
}
void RouletteHUDMenu::Hide() {
    for (auto* animator : itemAnimators) animator->HideAnimations();
}

void RouletteHUDMenu::onBack() {
    if (bBusy) return;
    DestroyMenu();
    if (auto* menus = MainMenuManager::instance()) menus->CreateMenu(MenuType::MainMenu);
}

// ---- the bets

void RouletteHUDMenu::SaveBalance(std::int64_t credits) {
    GlobalVariables::Player().credits = credits;
    OV_Profile::Player = GlobalVariables::Player().toJson();
    OV_Events::FirePlayerRefreshEvent(true);
}

void RouletteHUDMenu::onBetClicked(RouletteBetButton* betButton) {
    if (bBusy || bBetIndexes.contains(betButton->ButtonID)) return;
    if (balance() < curChip) {
        if (auto* sound = SoundManager::instance()) sound->PlaySFX(SFXType::SFX_PopupOpen);
        if (auto* box = Box_Message::instance())
            box->Show(&object(), "ID_Warning", "ID_NotEnoughCredits", MessageBoxType::OK_CANCEL, GemsPage, true);
        return;
    }
    unspent += curChip;
    SaveBalance(balance() - curChip);
    AddChip(*betButton);
}

void RouletteHUDMenu::AddChip(RouletteBetButton& betButton) {
    auto* pool = SpawnManager::instance();
    auto* chip = pool && TableLayout ? pool->SpawnChip(*TableLayout) : nullptr;
    if (!chip) return;
    chip->object().rect.position = betButton.finalPos;
    chip->chipValue = curChip;
    if (chip->image) chip->image->sprite = "chip" + std::to_string(curChip);
    chip->object().scale = {1.5f, 1.5f};
    chip->object().tweenScale(1.15f, 0.25f).ease(Ease::outQuart);
    chipList.add(chip);
    betButtonsList.add(&betButton);
    bBetIndexes[betButton.ButtonID] = true;
    if (auto* sound = SoundManager::instance()) sound->PlaySFX(SFXType::SFX_Chip01);
}

void RouletteHUDMenu::RemoveChips() {
    for (auto* chip : chipList) chip->DestroyChip();
    chipList.clear();
    betButtonsList.clear();
    bBetIndexes = Json::object();
}

void RouletteHUDMenu::onClear() {
    if (bBusy) return;
    SaveBalance(balance() + std::exchange(unspent, 0));
    RemoveChips();
}

// ---- a spin

void RouletteHUDMenu::onSpin() {
    if (bBusy) return;
    totalBet = 0;
    for (auto* chip : chipList) totalBet += chip->chipValue;
    auto* box = Box_Message::instance();
    if (totalBet == 0) {
        if (box)
            box->Show(&object(), "Warning!", "You need to place at least one bet to spin the roulette wheel",
                      MessageBoxType::OK, -1, false);
        return;
    }
    if (balance() + unspent >= totalBet) return Spin().letGo();
    if (box) box->Show(&object(), "ID_Warning", "ID_NotEnoughCredits", MessageBoxType::OK_CANCEL, CoinsPage, true);
}

Task<> RouletteHUDMenu::Spin() {
    bBusy = true;
    const bool paid = co_await Charge(totalBet);
    unspent = 0;
    auto* wheel = RouletteWheel::instance();
    if (!paid || !wheel) {
        RemoveChips();
        bBusy = false;
        co_return;
    }
    Hide();
    wheel->Spin();
    if (auto* sound = SoundManager::instance()) sound->PlaySFX(SFXType::SFX_Spin);
}

// Without an answer the charge may have been made all the same: the balance tells.
Task<bool> RouletteHUDMenu::Charge(std::int64_t stakes) {
    const auto before = balance() + unspent;
    const auto reply = co_await OV_Player::AddValues("me", "roulette_bet", "roulette", "", "credits", -stakes);
    if (reply.responseCode == 200) co_return true;
    const auto told = co_await OV_Player::GetPlayerInfo({}, true);
    if (told.responseCode != 200) SaveBalance(before);
    co_return reply.responseCode == 0 && told.responseCode == 200 && balance() <= before - stakes;
}

void RouletteHUDMenu::onMessageBoxOKClicked(int returnedCode) {
    auto* bar = Box_BottomBar::instance();
    if (!bar || (returnedCode != GemsPage && returnedCode != CoinsPage)) return;
    bar->GoToStore(returnedCode == GemsPage ? ShopItemType::Gems : ShopItemType::Coins);
}

void RouletteHUDMenu::CalculateWinLost() {
    auto* ball = RouletteBall::instance();
    if (!ball) return;
    std::int64_t winning = 0;
    for (std::size_t i = 0; i < chipList.size(); ++i)
        if (chipList[i] && betButtonsList[i] && betButtonsList[i]->Covers(ball->num))
            winning += betButtonsList[i]->Payout(chipList[i]->chipValue);
    totalBet = 0;  // charged already
    run(ShowWinLost(winning, totalBet));
}

Routine RouletteHUDMenu::ShowWinLost(std::int64_t winning, std::int64_t) {
    co_await seconds(0.5);
    if (winning < 1) {
        if (auto* box = Box_RouletteLoser::instance()) box->Show();
    } else if (const bool credited = co_await Credit(winning); credited) {
        if (auto* box = Box_RouletteWinner::instance()) box->Show(winning);
    }
    co_await seconds(2);
    if (auto* camera = RouletteCameraManager::instance()) camera->ShowTable();
    Show();
    bBusy = false;
}

// Tries again while the balance tells that it has not arrived.
Task<bool> RouletteHUDMenu::Credit(std::int64_t winning) {
    const auto before = balance();
    for (int attempt = 0; attempt < 3; ++attempt) {
        const auto reply = co_await OV_Player::AddValues("me", "roulette_won", "roulette", "", "credits", winning);
        if (reply.responseCode == 200) co_return true;
        const auto told = co_await OV_Player::GetPlayerInfo({}, false);
        if (told.responseCode == 200 && balance() >= before + winning) co_return true;
        if (told.responseCode != 200) break;
    }
    co_return false;
}
