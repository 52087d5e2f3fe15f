/*
 * Lists players: at first the 30 updated last, and after a search up to 20 found by the typed
 * name. Both requests end in callbackPlayers, which filters the answer and replaces the whole
 * list.
 */
#include "client/social/Box_SearchPlayers.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Application.h"
#include "client/ui/Notices.h"

SCRIPT(Box_SearchPlayers, ProfileTabBox, inputSearch, btnSearch, adapterItems, objEmpty, onSearch)
SCRIPT(Box_Search, Script, inputSearch, btnSearch, onSearch)
SCRIPT(Box_SearchResult, HUDBox)

void Box_SearchPlayers::Show() {
    ProfileTabBox::Show();
    inputSearch->AddSubmitListener(object(), "onSearch");
    inputSearch->Text("");  // all are listed
    OV_Player::GetPlayers({"updated_at", "desc", 0, 30, "name, nickname, user_id, fb_id, images,updated_at"},
                          newest(this, &Box_SearchPlayers::callbackPlayers).awaited())
        .letGo();
}

void Box_SearchPlayers::onSearch() {
    const std::string name = inputSearch->Text();
    // Returns before anything is asked, so the list keeps what it showed.
    if (name.empty()) {
        Notices::Tell("Warning!", "No search texts provided");
        return;
    }
    OV_Player::FindPlayers(name, {"updated_at", "desc", 0, 20, "name, nickname,user_id, fb_id, images,updated_at"},
                           newest(this, &Box_SearchPlayers::callbackPlayers).awaited())
        .letGo();
}

// Neither the player himself nor the house's own account is to be met.
void Box_SearchPlayers::callbackPlayers(const WebRequest& request) {
    // A failed request leaves the former list in place.
    if (request.responseCode != 200) return;
    const auto& application = GlobalVariables::application;
    const Json all = OV_Resource::LoadJArray(request.text);
    std::vector<OV_Player> players(all.begin(), all.end());
    // Without an application record only the player himself is taken out. With one, 30 records
    // that hold both accounts leave 28 rows.
    std::erase_if(players, [&](const OV_Player& player) {
        return player.my_id == GlobalVariables::Player().my_id ||
               (application && player.my_id == application->banker_player_id);
    });
    // Judged after the filter, so an answer with nobody but the player himself counts as empty. It
    // also has to precede the next line, which moves the players away.
    objEmpty->setActive(players.empty());
    adapterItems->ResetItems(std::move(players));
}

void Box_SearchPlayers::Forget() {
    adapterItems->ResetItems({});
    // Hidden again, because a list that was merely cleared does not mean that nobody was found.
    objEmpty->setActive(false);
}

void Box_Search::onSearch() {
    const std::string name = inputSearch->Text();
    if (name.empty()) return Notices::Tell("Warning!", "No search texts provided");
    OV_User::FindUsers(name, {"updated_at", "desc", 0, 10, "name, fb_id, images"}, Reply().awaited()).letGo();
}
