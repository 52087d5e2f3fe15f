/*
 * Sets the counters of a running game to zero, leads from pause to the choice of games, and
 * colours the sky for the mega mode behind a flash.
 */
#include "client/table/HUDMenu.h"

#include "client/ui/MainMenuManager.h"

SCRIPT(HUDMenu, Menu, btnPause, megamodeSky, Quad_Flash, megapointBar, txtScores, txtCoins, txtGems, txtMultiplier,
       onPause)

void HUDMenu::Started() {
    Menu::Started();
    MegaPoints = TotalDist = CurDist = TotalScores = TotalCoins = TotalAlienKilled = TotalGems = 0;
}

void HUDMenu::onPause() {
    DestroyMenu();
    the<MainMenuManager>().CreateBox(MenuType::GameSelectionMenu);
}

Routine HUDMenu::EnterMegamode() { return flashTo(1); }
Routine HUDMenu::ExitMegamode() { return flashTo(0); }

Routine HUDMenu::flashTo(float skyAlpha) {
    Quad_Flash->tweenAlpha(1, 0.5f).ease(Ease::outQuart);
    // As long as the tween takes, so the sky changes when the flash is full.
    co_await seconds(0.5);
    megamodeSky->colour = Colour::of(1, 0, 0, skyAlpha);
}
