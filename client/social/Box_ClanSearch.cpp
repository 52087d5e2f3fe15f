/*
 * Lists clans to join: the twenty last changed on opening or for an empty search, otherwise up to
 * ten found by the typed name. Both answers end in callbackClans.
 */
#include "client/social/Box_ClanSearch.h"

#include "client/social/fillList.h"
#include "client/ui/Notices.h"

SCRIPT(Box_ClanSearch, ProfileTabBox, adapterItems, inputSearch, btnSearch, fields, onSearch)

void Box_ClanSearch::Show() {
    ProfileTabBox::Show();
    // The handler is given by name, so renaming onSearch has to reach this text and the SCRIPT
    // list.
    inputSearch->AddSubmitListener(object(), "onSearch");
    inputSearch->Text("");
    LoadAll();
}

void Box_ClanSearch::LoadAll() {
    OV_Clan::GetAllClans({"updated_at", "desc", 0, 20, fields}, newest(this, &Box_ClanSearch::callbackClans).awaited())
        .letGo();
}

void Box_ClanSearch::onSearch() {
    const std::string name = inputSearch->Text();
    if (name.empty()) return LoadAll();
    OV_Clan::FindClans(name, {"updated_at", "desc", 0, 10, fields},
                       newest(this, &Box_ClanSearch::callbackClans).awaited())
        .letGo();
}

void Box_ClanSearch::callbackClans(const WebRequest& request) {
    if (fillList(*adapterItems, request) && adapterItems->Data().empty()) Notices::Toast("ID_NoClanExists");
}
