#pragma once
#include "client/ui/BottomTabBox.h"

// A box that the profile's sub-menu opens. Its back button leads there.
class ProfileTabBox : public BottomTabBox {
public:
    void onBack() override;
};
