#pragma once
#include "client/ui/HUDBox.h"

class DiceScoreItem;

// The players of the dice table by their totals; to go on, or to leave.
class Box_Summary : public HUDBox {
public:
    static Box_Summary* instance() { return sceneSingleton<Box_Summary>(); }

    using HUDBox::Show;
    void Show() override;
    void onRestart();
    void onLeaveGame();
    void onMessageBoxOKClicked(int returnedCode);

    Ref<SceneObject> parentItem;
    Ref<UI_Button> btnRestart, btnLeaveGame;
    Refs<DiceScoreItem> scoresItemList;
};
