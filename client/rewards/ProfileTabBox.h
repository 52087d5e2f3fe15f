#pragma once
#include "client/ui/BottomTabBox.h"

// A list of what is the player's own. It leads back to where it was opened: his profile, or the menu beside it.
class ProfileTabBox : public BottomTabBox {
public:
    void onBack() override;
};
