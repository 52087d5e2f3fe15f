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

    Ref<FontSelector> txtQuestion;  // with the points of the own hand
    Ref<UI_Button> btnCheck, btnDraw;

    static bool handIsFull();
    static void ask(FontSelector* question, const char* text);  // {0} is what the own hand counts

private:
    bool bAsked = false;  // the first answer counts
};
