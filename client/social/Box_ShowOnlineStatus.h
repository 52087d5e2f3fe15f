/*
 * Declares a notice with a picture, a text and a profile button for one user.
 */
#pragma once
#include <memory>

#include "client/ui/HUDBox.h"
#include "client/ui/UI_Image.h"

// Naming the class is enough for a shared_ptr member.
class OV_User;

// A friend has come.
class Box_ShowOnlineStatus : public HUDBox {
public:
    static Box_ShowOnlineStatus* instance() { return sceneSingleton<Box_ShowOnlineStatus>(); }

    using HUDBox::Show;
    void Show(std::shared_ptr<OV_User>);
    void onProfileClicked();

    Ref<UI_Image> imgIcon;
    Ref<UI_Button> btnProfile;
    Ref<FontSelector> txtTitle;
    // Kept after Show, so that a click knows whose profile to open.
    std::shared_ptr<OV_User> user;
};
