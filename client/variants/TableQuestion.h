#pragma once
#include "client/ui/HUDBox.h"

// Whatever the table asks its player. It comes with the table itself, so that he sees what he decides about, and for a
// moment takes no tap: that one was meant for what lay there before. The first answer counts.
class TableQuestion : public HUDBox {
public:
    using HUDBox::Hide;
    using HUDBox::Show;
    void Show() override;
    void Hide() override;  // also stops the timer at the seat
    bool IsAsked() const { return bAsked; }
    static bool IsAnyAsked();

protected:
    static void BringTable();  // in front of all that he has opened; what he was writing stays in its field

    bool bAsked = false;

private:
    Schedule::Call answerable = 0;
};
