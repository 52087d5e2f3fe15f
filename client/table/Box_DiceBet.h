#pragma once
#include "client/variants/TableQuestion.h"

// Asks the local player to throw the dice.
class Box_DiceBet : public TableQuestion {
public:
    static Box_DiceBet* instance() { return sceneSingleton<Box_DiceBet>(); }

    using TableQuestion::Hide;
    using TableQuestion::Show;
    void Show(float delay);  // the room knows at once whose throw is awaited
    void Hide() override;
    void onRoll();

    Ref<UI_Button> btnRoll;

private:
    Schedule::Call opening = 0;
};
