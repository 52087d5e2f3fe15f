#pragma once
#include "client/ui/HUDBox.h"

// A box behind a tab of the bottom bar. It closes when another tab is chosen.
class BottomTabBox : public HUDBox {
public:
    using HUDBox::Show;
    void Show() override;
    void eachFrame() override;
    void OnScriptEnable() override;
    virtual void TabButtonChanged(bool val);
    void CheckTabBox();

private:
    void fit();
    Schedule::Call closing = 0;
    bool bBarCovered = false;  // by what it was opened from: a chat of two, for example
};
