#pragma once
#include "client/text/FontSelector.h"
#include "client/ui/Menu.h"

// The screen of a running game, with its score and a sky that can turn red.
class HUDMenu : public Menu {
public:
    static HUDMenu* instance() { return sceneSingleton<HUDMenu>(""); }

    void Started() override;
    void onPause();
    void ShowMegaModeBackground() { run(EnterMegamode()); }
    void HideMegaModeBackground() { run(ExitMegamode()); }
    Routine EnterMegamode();
    Routine ExitMegamode();

    Ref<UI_Button> btnPause;
    Ref<Picture> megamodeSky;
    Ref<SceneObject> Quad_Flash, megapointBar;
    Ref<FontSelector> txtScores, txtCoins, txtGems, txtMultiplier;
    int megamodePoint = 1500;
    float MegaPoints = 0, TotalDist = 0, CurDist = 0, TotalScores = 0, TotalCoins = 0, TotalAlienKilled = 0,
          TotalGems = 0;

private:
    Routine flashTo(float skyAlpha);
};
