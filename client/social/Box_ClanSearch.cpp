#include "client/social/Box_ClanSearch.h"

#include "client/social/fillList.h"

SCRIPT(Box_ClanSearch, ProfileTabBox, adapterItems, inputSearch, btnSearch, fields, onSearch)

void Box_ClanSearch::Started() { btnSearch->AddEventListener(object(), "onSearch"); }

void Box_ClanSearch::Show() {
    ProfileTabBox::Show();
    LoadAll();
}

void Box_ClanSearch::LoadAll() {
    Notices::Busy();
    OV_Clan::GetAllClans("updated_at", "desc", 0, 20, fields, newest(this, &Box_ClanSearch::callbackClans)).letGo();
}

void Box_ClanSearch::onSearch() {
    const std::string name = inputSearch->Text();
    if (name.empty()) return LoadAll();
    Notices::Busy();
    OV_Clan::FindClans(name, "updated_at", "desc", 0, 10, fields, newest(this, &Box_ClanSearch::callbackClans)).letGo();
}

void Box_ClanSearch::callbackClans(const WebRequest& request) {
    if (fillList(*adapterItems, request) && adapterItems->Data().empty()) Notices::Toast("ID_NoClanExists");
}
