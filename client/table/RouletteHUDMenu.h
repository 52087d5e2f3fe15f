#pragma once
#include "client/table/RouletteBetButton.h"
#include "client/ui/Menu.h"
#include "client/ui/UI_ToggleButton.h"

class Chip;
struct WebRequest;

// The roulette table, played alone. A chip leaves the shown balance when it is placed; the back-end is charged for all
// of them before the wheel turns. They stay for the next spin, which charges them again.
class RouletteHUDMenu : public Menu {
public:
    static RouletteHUDMenu* instance() { return sceneSingleton<RouletteHUDMenu>(); }

    void SetupMenu() override;
    void DestroyMenu() override;
    void OnScriptEnable() override;
    void Show() override;  // brings in what is animated, nothing else; Hide takes it out
    void Hide() override;
    void onBack() override;

    void onChip10() { curChip = 10; }
    void onChip30() { curChip = 30; }
    void onChip50() { curChip = 50; }
    void onChip100() { curChip = 100; }
    void onChip200() { curChip = 200; }
    void onBetClicked(RouletteBetButton* betButton);
    void onPlayerRefresh(bool);
    void TabButtonChanged(bool);
    void onClear();
    void onSpin();
    void onHowToPlay();
    void onMessageBoxOKClicked(int returnedCode);

    void AddChip(RouletteBetButton& betButton);
    void CalculateWinLost();  // the wheel has stopped
    Routine ShowWinLost(std::int64_t winning, std::int64_t totalBet);

    Ref<SceneObject> TableLayout;  // the chips lie here
    Ref<UI_ToggleButton> btnChip10, btnChip30, btnChip50, btnChip100, btnChip200;
    Ref<UI_Button> btnClear, btnSpin, btnHowToPlay;
    Ref<FontSelector> txtCoins;
    std::int32_t curChip = 10;
    std::int64_t totalBet = 0;
    Refs<Chip> chipList;
    Refs<RouletteBetButton> betButtonsList;  // the spot of each chip
    Json bBetIndexes = Json::object();       // which spots hold one, by ButtonID

private:
    Routine HideBarAfterShop();
    Task<> Spin();
    Task<bool> Charge(std::int64_t stakes);
    std::int64_t Winning(int num);
    void EndSpin();
    void SaveBalance(std::int64_t credits);
    void RemoveChips();

    std::int64_t unspent = 0;             // placed since the last spin: it comes back when the bets are cleared
    std::int64_t lowered = 0;             // the balance without it
    std::string spin;                     // the number under which the last one was paid
    std::shared_ptr<void> untilBallLies;  // holds what it wins
    bool bBusy = false;                   // from a charge until the table is back
    bool bCharging = false;               // and the wheel does not turn yet
    bool bLeaves = false;                 // the player wants to go meanwhile
};
