#pragma once
#include "client/account/OV_User.h"
#include "client/ui/HUDBox.h"

// A small card of an account, for the notice that a friend has come online.
class Box_ProfileDetails : public HUDBox {
public:
    static Box_ProfileDetails* instance() { return sceneSingleton<Box_ProfileDetails>(); }

    using HUDBox::Show;
    void Show(const std::shared_ptr<OV_User>& user);
};
