#pragma once
#include "client/ui/HUDBox.h"

class PhotonCardgameManager;

// A turn in the banker games: another card, or not. The first answer counts; a full hand is answered for, as is a bot.
class CardQuestion : public HUDBox {
public:
    using HUDBox::Hide;
    using HUDBox::Show;
    void Show() override;
    void Hide() override;
    virtual void CheckButtons() {}

    Ref<FontSelector> txtQuestion;  // with what the own hand is worth
    Ref<UI_Button> btnDraw;

protected:
    void Ask(const char* text);         // {0} is the own hand
    PhotonCardgameManager* Answered();  // none: it was answered before
    virtual void Draw() {}
    virtual void Stand() {}

private:
    bool bAsked = false;
};
