/*
 * Fills a small card from two sources: the account passed to Show gives the country and the cover,
 * and the player asked for by its id gives the name, money and clan. The account is kept in user
 * before the request goes out, because InitialiseData reads it when the answer comes; user must
 * therefore be set before that method runs.
 */
#include "client/lobby/Box_ProfileDetails.h"

#include "client/account/OV_Player.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Utility.h"
#include "client/text/MyUtility.h"
#include "client/ui/IconManager.h"
#include "client/ui/MainMenuManager.h"

SCRIPT(Box_ProfileDetails, HUDBox, defaultAvater, imgIcon, coverPhoto, imgClan, txtTitle, txtName, txtCountry, txtClan,
       txtCoins, txtGems, onMessageBoxOKClicked)

void Box_ProfileDetails::Show(const std::shared_ptr<OV_User>& shown) {
    Show();
    user = shown;
    if (!user) return client().log("User can't be null");
    // The player's id is preferred; an account that has none is asked for by its own id.
    OV_Player::GetOtherPlayerInfo(user->player_id.empty() ? user->my_id : user->player_id,
                                  newest(this, &Box_ProfileDetails::callbackPlayerInfo).veiled())
        .letGo();
}

void Box_ProfileDetails::callbackPlayerInfo(const WebRequest& request) {
    if (request.responseCode == 200) InitialiseData(OV_Player(OV_Resource::LoadJObject(request.text)));
}

void Box_ProfileDetails::InitialiseData(const OV_Player& player) {
    const std::string name = player.name;
    const std::pair<FontSelector*, std::string> texts[] = {
        {txtName, name},
        {txtTitle, translated("{0}'s profile", {name})},
        {txtClan, OV_Utility::ParseString(player.clan, "name")},
        {txtCoins, MyUtility::GetBankerCurrency(player.credits)},
        {txtGems, MyUtility::GetBankerCurrency(player.gems)},
        {txtCountry, user->country_code},
    };
    for (auto& [label, text] : texts) label->Text(text);
    imgIcon->Show(MyUtility::ProfileIconURL(&player), defaultAvater);
    // The cover is optional: a card without that picture skips it.
    if (coverPhoto) coverPhoto->LoadImage(OV_Utility::ParseString(user->cover, "source"));
    imgClan->object().setActive(!player.clan.empty());
    imgClan->sprite = the<IconManager>().GetClanLogoFromString(OV_Utility::ParseString(player.clan, "logo_type"));
}

void Box_ProfileDetails::onBack() {
    // The back key does nothing while the card is not active.
    if (bActive) HUDBox::onBack();
}

void Box_ProfileDetails::onMessageBoxOKClicked(int returnedCode) {
    // Code 2 closes the card, fires a player refresh and goes to the main menu; other codes are
    // ignored.
    if (returnedCode != 2) return;
    Hide();
    OV_Events::FirePlayerRefreshEvent(true);
    the<MainMenuManager>().CreateMenu(MenuType::MainMenu);
}
