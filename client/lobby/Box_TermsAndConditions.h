#pragma once
#include "client/ui/HUDBox.h"

// The rules of the house, shown with the hub until they are accepted.
class Box_TermsAndConditions : public HUDBox {
public:
    static Box_TermsAndConditions* instance() { return sceneSingleton<Box_TermsAndConditions>(); }

    void onAccept();

    Ref<UI_Button> btnAccept;
};
