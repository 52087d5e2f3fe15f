/*
 * Offers the buttons to draw or stand, and gives CardQuestion the same two answers for a full hand
 * or a bot.
 */
#pragma once
#include "client/variants/CardQuestion.h"

// Draw another card, or stand.
class Box_CardDecision : public CardQuestion {
public:
    static Box_CardDecision* instance() { return sceneSingleton<Box_CardDecision>(); }

    using CardQuestion::Show;
    void Show() override;
    void CheckButtons() override;
    void onDraw();
    void onCheck();

    Ref<UI_Button> btnCheck;

protected:
    void Draw() override { onDraw(); }
    void Stand() override { onCheck(); }
};
