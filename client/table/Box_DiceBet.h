#pragma once
#include "client/ui/HUDBox.h"

// Asks the local player to throw the dice.
class Box_DiceBet : public HUDBox {
public:
    static Box_DiceBet* instance() { return sceneSingleton<Box_DiceBet>(); }

    using HUDBox::Hide;
    using HUDBox::Show;
    void Show(float delay);  // the room knows at once whose throw is awaited
    void Hide() override;
    void onRoll();

    Ref<UI_Button> btnRoll;

private:
    Schedule::Call opening = 0;
};
