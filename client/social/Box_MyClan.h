/*
 * Declares a profile tab that keeps a clan's labels and buttons together with their click
 * handlers. Three callbacks take the answers of web requests, so an action does not have its
 * result yet when its handler returns.
 */
#pragma once
#include "client/core/Request.h"
#include "client/rewards/ProfileTabBox.h"

// The player's clan, and the doors to its chat, members and money.
class Box_MyClan : public ProfileTabBox {
public:
    static Box_MyClan* instance() { return sceneSingleton<Box_MyClan>(); }

    using ProfileTabBox::Show;
    // Overriding one Show would hide the base's other overloads, hence the using above it.
    void Show() override;
    void Forget() override;
    void OnScriptEnable() override;
    void OnClanCreated(bool);
    // The flag is not looked at: the clan is loaded again either way.
    void OnClanInfoUpdated(bool) { LoadClan(); }

    void onChat();
    void onMembers();
    void onDonate();
    void onRequests();
    void onDistribute();
    void onLeave();
    void onDestroyClan();
    void onMessageBoxOKClicked(int returnedCode);
    void callbackClan(const WebRequest&);
    void callbackDistribute(const WebRequest&);
    void callbackQuit(const WebRequest&);

    Ref<Picture> imgLogo;
    Ref<FontSelector> txtName, txtDescription, txtMembers, txtCredits, txtGems, txtOwner;
    Ref<UI_Button> btnChat, btnMembers, btnDonate, btnRequests, btnDistribute, btnLeave, btnDestroyClan;

private:
    void LoadClan();
    void OfferButtons(bool bMember, bool bOwner);
    void GoToCreateClan();
};
