#pragma once
#include "client/ui/HUDBox.h"

class PhotonCardgameManager;

// The dealer draws, calls everybody, or first those who hold three cards.
class Box_CardDecisionDealer : public HUDBox {
public:
    static Box_CardDecisionDealer* instance() { return sceneSingleton<Box_CardDecisionDealer>(); }

    using HUDBox::Hide;
    using HUDBox::Show;
    void Show() override;
    void Hide() override;
    void CheckButtons();
    void onDraw();
    void onCallAll();
    void onCallTwoCards();

    Ref<FontSelector> txtQuestion;  // with the points of the own hand
    Ref<UI_Button> btnCallAll, btnCallTwoCards, btnDraw;

private:
    PhotonCardgameManager* answered();
    bool bAsked = false;  // the first answer counts
};
