#pragma once
#include "client/ui/HUDBox.h"

// Draw another card, or stand: a player's turn in the banker games.
class Box_CardDecision : public HUDBox {
public:
    static Box_CardDecision* instance() { return sceneSingleton<Box_CardDecision>(); }

    using HUDBox::Hide;
    using HUDBox::Show;
    void Show() override;
    void Hide() override;
    void CheckButtons();
    void onDraw();
    void onCheck();

    Ref<UI_Button> btnCheck, btnDraw;

    static bool handIsFull();

private:
    bool bAsked = false;  // the first answer counts
};
