#pragma once
#include "client/variants/TableQuestion.h"

class PhotonCardgameManager;

// A turn in the banker games: another card, or not. A full hand is answered for, as is a bot.
class CardQuestion : public TableQuestion {
public:
    using TableQuestion::Hide;
    using TableQuestion::Show;
    void Show() override;
    virtual void CheckButtons() {}

    Ref<FontSelector> txtQuestion;  // with what the own hand is worth
    Ref<UI_Button> btnDraw;

protected:
    void Ask(const char* text);         // {0} is the own hand
    PhotonCardgameManager* Answered();  // none: it was answered before
    virtual void Draw() {}
    virtual void Stand() {}
};
