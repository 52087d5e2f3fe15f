#pragma once
#include "client/ui/Menu.h"

// The account at a glance. The switcher has no screen type for it.
class ProfileMenu : public Menu {
public:
    void SetupMenu() override;
    void onBack() override;
    void onLogout();
    void onMessageBoxOKClicked(int returnedCode);

    Ref<FontSelector> txtName, txtNickname, txtEmail, txtGameCredits;
    Ref<FontSelector> txtMainCredits;  // as laid out
    Ref<UI_Button> btnLogout;
};
