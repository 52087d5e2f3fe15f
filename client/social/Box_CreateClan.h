/*
 * Declares the founding box, whose imgLogo and input fields hold the new clan's data until
 * runCreate sends them.
 */
#pragma once
#include "client/core/Request.h"
#include "client/rewards/ProfileTabBox.h"
#include "client/ui/UI_InputField.h"

// Founds a clan.
class Box_CreateClan : public ProfileTabBox {
public:
    static Box_CreateClan* instance() { return sceneSingleton<Box_CreateClan>(); }

    using ProfileTabBox::Show;
    void Show() override;
    void OnScriptEnable() override;
    void onClanLogoChanged(const std::string& picture);
    void onCreate();
    void onChooseLogo();

    Ref<Picture> imgLogo;  // its name is the clan's logo_type
    Ref<UI_InputField> inputName, inputDescription;
    Ref<FontSelector> txtFees;
    Ref<UI_Button> btnCreate, btnChooseLogo;

private:
    // The name is taken by value because the coroutine may outlive the caller's string.
    Task<> runCreate(std::string name);
    void LookForClan();
    void callbackPlayer(const WebRequest&);
    void GoToMyClan();
};
