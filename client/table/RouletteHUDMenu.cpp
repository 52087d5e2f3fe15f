/*
 * Runs the table from the first chip to the payment. Placed chips lower the shown balance and
 * gather in unspent until onSpin starts Spin, which records the stakes as owed, charges them and
 * has the ball thrown. The number is known at the throw, so the winnings take the place of the
 * stakes at once, but they are held back until the wheel reports to CalculateWinLost. bBusy locks
 * the bets until EndSpin, and bCharging marks the part in which the player may still leave at
 * once.
 */
#include "client/table/RouletteHUDMenu.h"

#include "client/account/OV_Player.h"
#include "client/core/Asking.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/lobby/Menu_Help.h"
#include "client/payments/Box_Shop.h"
#include "client/payments/OV_IAPManager.h"
#include "client/rewards/PrizeMoney.h"
#include "client/table/Box_RouletteResult.h"
#include "client/table/Chip.h"
#include "client/table/RouletteCameraManager.h"
#include "client/table/RouletteWheel.h"
#include "client/text/MyUtility.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"
#include "client/ui/SoundManager.h"
#include "client/ui/SpawnManager.h"
#include "engine/drawing/canvas.h"

SCRIPT(RouletteHUDMenu, Menu, TableLayout, btnChip10, btnChip30, btnChip50, btnChip100, btnChip200, btnClear, btnSpin,
       btnHowToPlay, txtCoins, SetupMenu, onChip10, onChip30, onChip50, onChip100, onChip200, onClear, onSpin,
       onHowToPlay, onMessageBoxOKClicked)

enum { GemsPage = 1, CoinsPage = 3 };

static std::int64_t balance() { return GlobalVariables::Player().credits; }

// ---- coming and going

void RouletteHUDMenu::OnScriptEnable() {
    Messenger<RouletteBetButton*>::AddListener("onBetClicked", {this, &RouletteHUDMenu::onBetClicked});
    Messenger<bool>::AddListener("TabButtonChanged", {this, &RouletteHUDMenu::TabButtonChanged});
    OV_Events::onPlayerRefresh += {this, &RouletteHUDMenu::onPlayerRefresh};
}

// A player who comes anew from the back-end brings the coins that lie on the table.
void RouletteHUDMenu::onPlayerRefresh(bool) {
    // With 100 credits and 30 placed, lowered is 70. If a refresh brings 100 again, 70 is saved,
    // which fires the event once more; that time the two agree and the text is set.
    if (unspent && balance() != lowered) return SaveBalance(balance() - unspent);
    txtCoins->Text(MyUtility::GetBankerCurrency(balance()));
}

// The bar covers the table's own buttons while one of its boxes is open.
void RouletteHUDMenu::TabButtonChanged(bool) {
    auto& bar = the<Box_BottomBar>();
    if (bActive) bar.Offer(bar.bottomBarType != BottomBarType::Game);
}

void RouletteHUDMenu::SetupMenu() {
    ActivateMenu();
    Menu::SetupMenu();
    Menu::Show();
    onPlayerRefresh(true);
    GlobalVariables::bInGame = true;
    the<Box_BottomBar>().Offer(false);
    btnChip10->ToggleOnOff(true);
    curChip = 10;
    // The scale is read here, before the work moves to the background.
    startInBackground([scale = Canvas::pixelsPerUnit()] { prepareWheel(scale); }, nullptr);
}

void RouletteHUDMenu::DestroyMenu() {
    if (!bActive) return;
    // Clearing the number tells the waiting Spin that the table was left. bBusy must fall before
    // onClear, which does nothing while it is set.
    if (bCharging) {
        RemoveChips();
        spin.clear();
        bBusy = bCharging = false;
    }
    // While the ball rolls this returns at once: the chips are still needed to work out the
    // result, and EndSpin removes them.
    onClear();
    GlobalVariables::bInGame = false;
    Menu::DestroyMenu();
    Menu::Hide();
}

void RouletteHUDMenu::onHowToPlay() { the<Box_Help>().Show(); }

void RouletteHUDMenu::Show() {
    for (auto* animator : itemAnimators) animator->ShowAnimations();
}
void RouletteHUDMenu::Hide() {
    for (auto* animator : itemAnimators) animator->HideAnimations();
}

void RouletteHUDMenu::onBack() {
    // Once the ball is thrown the wish to leave is just noted, with one notice however often it is
    // repeated; EndSpin then calls this again.
    if (bBusy && !bCharging) {
        if (!std::exchange(bLeaves, true)) Notices::Toast("ID_WillLeaveGameOnNextRound");
        return;
    }
    DestroyMenu();
    the<MainMenuManager>().CreateMenu(MenuType::MainMenu);
}

// ---- the bets

void RouletteHUDMenu::SaveBalance(std::int64_t credits) {
    // Both values change before the event fires; otherwise onPlayerRefresh would take the new
    // balance for one from the back-end and subtract the chips again.
    GlobalVariables::Player().credits = lowered = credits;
    OV_Profile::Player = GlobalVariables::Player().toJson();
    OV_Events::FirePlayerRefreshEvent(true);
}

void RouletteHUDMenu::onBetClicked(RouletteBetButton* betButton) {
    // A spot takes one chip, and none while a spin is under way.
    if (bBusy || bBetIndexes.contains(betButton->ButtonID)) return;
    if (balance() < curChip) {
        the<SoundManager>().PlaySFX(SFXType::SFX_PopupOpen);
        Notices::Ask(object(), "ID_NotEnoughCredits", GemsPage);
        return;
    }
    unspent += curChip;
    SaveBalance(balance() - curChip);
    AddChip(*betButton);
}

void RouletteHUDMenu::AddChip(RouletteBetButton& betButton) {
    auto* chip = TableLayout ? the<SpawnManager>().SpawnChip(*TableLayout) : nullptr;
    if (!chip) return;
    chip->object().rect.position = betButton.finalPos;
    chip->chipValue = curChip;
    if (chip->image) chip->image->sprite = "chip" + std::to_string(curChip);
    chip->object().scale = {1.5f, 1.5f};
    chip->object().tweenScale(1.15f, 0.25f).ease(Ease::outQuart);
    // The two lists run in step: entry i of one belongs to entry i of the other, as Winning
    // expects.
    chipList.add(chip);
    betButtonsList.add(&betButton);
    bBetIndexes[betButton.ButtonID] = true;
    the<SoundManager>().PlaySFX(SFXType::SFX_Chip01);
}

void RouletteHUDMenu::RemoveChips() {
    for (auto* chip : chipList) chip->DestroyChip();
    chipList.clear();
    betButtonsList.clear();
    bBetIndexes = Json::object();
}

void RouletteHUDMenu::onClear() {
    if (bBusy) return;
    // Chips left from an earlier spin are already charged and not part of unspent, so clearing
    // them returns nothing.
    SaveBalance(balance() + std::exchange(unspent, 0));
    RemoveChips();
}

// ---- a spin

static PrizeMoney owe(const std::string& spin, std::int64_t amount) {
    // Stakes and winnings of a spin carry the same number, which lets the later entry replace the
    // earlier one.
    return PrizeMoney::Won({"roulette_won", "roulette", "", spin + " won"}, "credits", amount);
}
static void payOut() { the<OV_IAPManager>().PayPrizes().letGo(); }

void RouletteHUDMenu::onSpin() {
    if (bBusy) return;
    totalBet = 0;
    for (auto* chip : chipList) totalBet += chip->chipValue;
    if (totalBet == 0) {
        Notices::Tell("Warning!", "You need to place at least one bet to spin the roulette wheel");
        return;
    }
    // Fresh chips have already left the balance, so they are added back for the comparison. With
    // 50 lying from the last spin, 30 newly placed and 70 shown, 70 + 30 covers the 80.
    if (balance() + unspent >= totalBet) return Spin().letGo();
    Notices::Message(&object(), "ID_Warning", "ID_NotEnoughCredits", MessageBoxType::OK_CANCEL, CoinsPage);
}

Task<> RouletteHUDMenu::Spin() {
    bBusy = bCharging = true;
    // The local copy outlives a change of the member during the wait; comparing them shows whether
    // the table was left.
    const std::string number = spin = OV_Config::GenerateUniqueID(20);
    const PrizeMoney stakes = owe(number, totalBet);  // they go back when the ball has not been thrown
    auto held = stakes.Held();
    const bool paid = co_await Charge(totalBet);
    const bool left = number != spin;  // the table, meanwhile
    // Paid but left: the stakes are released and paid back. Not paid: nothing is owed, so the
    // entry is forgotten, and the table is unlocked if the player is still there.
    if (!paid || left) {
        held = nullptr;
        if (paid) co_return payOut();
        stakes.Forget();
        if (left) co_return;
        bCharging = false;
        RemoveChips();
        co_return EndSpin();
    }
    bCharging = false;
    // The hold moves into the member so that it lasts beyond this coroutine, until
    // CalculateWinLost lets it go.
    untilBallLies = std::move(held);
    Hide();
    the<SoundManager>().PlaySFX(SFXType::SFX_Spin);
    answer<int> thrown([](auto done) { the<RouletteWheel>().Spin(done); });
    // This resumes when the throw has been worked out, not when the ball lies; bBusy keeps the
    // bets unchanged until then.
    const auto winning = Winning(co_await thrown);
    if (winning > 0)
        owe(number, winning);  // in place of the stakes; he gets it when the ball lies
    else
        stakes.Forget();
}

// The spin is what is bought: once the ball rolls it counts as played.
Task<bool> RouletteHUDMenu::Charge(std::int64_t stakes) {
    // Emptied before the request: a refresh that already contains the charge would otherwise lose
    // the stakes a second time.
    const auto placed = std::exchange(unspent, 0);
    auto charging = untilAnswered([stakes, number = spin] {
        return OV_Player::AddValues("me", {"roulette_bet", "roulette", "", number}, "credits", -stakes);
    });
    const auto reply = co_await std::move(charging);
    if (reply.responseCode == 200) co_return true;
    // After a failed charge the back-end's own balance is preferred. If that cannot be had either,
    // the newly placed chips are added back here.
    auto asking = OV_Player::GetPlayerInfo(Reply().quietly());
    const auto told = co_await std::move(asking);
    if (told.responseCode != 200) SaveBalance(balance() + placed);
    co_return false;
}

void RouletteHUDMenu::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode != GemsPage && returnedCode != CoinsPage) return;
    the<Box_BottomBar>().Offer(true);  // the shop leaves room for it, where the table could still be tapped
    the<Box_BottomBar>().GoToStore(returnedCode == GemsPage ? ShopItemType::Gems : ShopItemType::Coins);
    run(HideBarAfterShop());
}

// Looks five times a second whether the shop has closed, then takes the bar away if the table is
// still open.
Routine RouletteHUDMenu::HideBarAfterShop() {
    while (the<Box_Shop>().IsOpen()) co_await seconds(0.2);
    if (bActive) the<Box_BottomBar>().Offer(false);
}

// Adds up the winning chips, stakes included. With 10 on Seventeen and 30 on Odd, a 17 brings 360
// + 60 = 420.
std::int64_t RouletteHUDMenu::Winning(int num) {
    std::int64_t winning = 0;
    for (std::size_t i = 0; i < chipList.size(); ++i)
        if (chipList[i] && betButtonsList[i] && betButtonsList[i]->Covers(num))
            winning += betButtonsList[i]->Payout(chipList[i]->chipValue);
    return winning;
}

void RouletteHUDMenu::CalculateWinLost() {
    // The hold has to go before payOut, as it is what keeps the winnings back.
    untilBallLies = nullptr;
    payOut();
    totalBet = 0;  // charged already
    run(ShowWinLost(Winning(the<RouletteBall>().num), totalBet));
}

// The result box needs an open table, but the rest runs in either case, since EndSpin must unlock
// the bets. That comes last, when the layout is on its way back.
Routine RouletteHUDMenu::ShowWinLost(std::int64_t winning, std::int64_t) {
    co_await seconds(0.5);
    if (bActive) winning < 1 ? the<Box_RouletteLoser>().Show() : the<Box_RouletteWinner>().Show(winning);
    co_await seconds(2);
    the<RouletteCameraManager>().ShowTable();
    Show();
    EndSpin();
}

void RouletteHUDMenu::EndSpin() {
    // Must come before onBack, which would otherwise postpone the leaving again.
    bBusy = false;
    const bool bLeft = std::exchange(bLeaves, false);
    if (!bActive) return RemoveChips();  // his session has ended meanwhile
    if (bLeft) onBack();
}
