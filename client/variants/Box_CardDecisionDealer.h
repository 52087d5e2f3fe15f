#pragma once
#include "client/variants/CardQuestion.h"

// The dealer draws, calls everybody, or first those who hold three cards.
class Box_CardDecisionDealer : public CardQuestion {
public:
    static Box_CardDecisionDealer* instance() { return sceneSingleton<Box_CardDecisionDealer>(); }

    using CardQuestion::Show;
    void Show() override;
    void CheckButtons() override;
    void onCallAll();
    void onCallTwoCards();
    void onDraw();

    Ref<UI_Button> btnCallAll, btnCallTwoCards;

protected:
    void Draw() override { onDraw(); }
    void Stand() override { onCallAll(); }
};
