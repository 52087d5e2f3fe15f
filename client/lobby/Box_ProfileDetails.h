/*
 * Declares the card and the steps a derived card can change: Show takes an account,
 * callbackPlayerInfo receives the player's data, and the virtual InitialiseData puts it on the
 * labels.
 */
#pragma once
#include "client/account/OV_User.h"
#include "client/core/Newest.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_Image.h"

class OV_Player;

// A small card of an account, for the notice that a friend has come online.
class Box_ProfileDetails : public HUDBox {
public:
    static Box_ProfileDetails* instance() { return sceneSingleton<Box_ProfileDetails>(); }

    using HUDBox::Show;
    void Show(const std::shared_ptr<OV_User>& user);
    void onBack() override;
    void onMessageBoxOKClicked(int returnedCode);
    virtual void InitialiseData(const OV_Player& player);
    virtual void callbackPlayerInfo(const WebRequest&);

    std::string defaultAvater = "face";
    Ref<UI_Image> imgIcon, coverPhoto;
    Ref<Picture> imgClan;
    Ref<FontSelector> txtTitle, txtName, txtCountry, txtClan, txtCoins, txtGems;
    // Shared, so that the account stays alive until the answer comes and its country and cover are
    // read.
    std::shared_ptr<OV_User> user;

private:
    Newest newest;
};
