/*
 * A tapping game against the clock: taps arrive through the Messenger and raise the score, while
 * eachFrame runs the time down and asks for the summary at its end.
 */
#include "client/table/GameTapTap.h"

#include <cmath>

#include "client/core/GlobalVariables.h"
#include "client/table/IngameMenuManager.h"
#include "client/ui/Messenger.h"

SCRIPT(GameTapTap, Script, txtTimer, txtScore)

static void ask(IngameMenuType type) { the<IngameMenuManager>().CreateBox(type); }

void GameTapTap::enabled() { Messenger<TouchInfo>::AddListener("ClickedOnScreen", {this, &GameTapTap::OnTap}); }

void GameTapTap::StartGame() {
    ask(IngameMenuType::HUDMenu);
    bGameStarted = true;
}

void GameTapTap::eachFrame() {
    if (GlobalVariables::bGamePaused || !bGameStarted) return;
    timeLeft -= client().delta();
    if (timeLeft <= 0) {
        // Clears bGameStarted, so the next frame returns early and the summary is asked for once.
        EndGame();
        ask(IngameMenuType::SummaryMenu);
    }
    // Rounded up, so 4.2 seconds left read as 5.
    if (txtTimer)
        txtTimer->text = "Time Left : " + std::to_string(static_cast<int>(std::ceil(std::max(timeLeft, 0.f))));
}

void GameTapTap::OnTap(const TouchInfo&) {
    ++numTap;
    if (txtScore) txtScore->text = "Score : " + std::to_string(numTap);
}
