/*
 * Declares the clan search; Show, onSearch and the private LoadAll lead to one callback that fills
 * adapterItems.
 */
#pragma once
#include "client/core/Newest.h"
#include "client/core/Request.h"
#include "client/rewards/ProfileTabBox.h"
#include "client/ui/Adapter_Items.h"
#include "client/ui/UI_InputField.h"

// Clans to join, by name; at first those that changed last.
class Box_ClanSearch : public ProfileTabBox {
public:
    static Box_ClanSearch* instance() { return sceneSingleton<Box_ClanSearch>(); }

    using ProfileTabBox::Show;
    void Show() override;
    void Forget() override { adapterItems->ResetItems({}); }
    void onSearch();
    void callbackClans(const WebRequest&);

    Ref<Adapter_ClanItems> adapterItems;
    Ref<UI_InputField> inputSearch;
    Ref<UI_Button> btnSearch;
    // Sent with both requests, so a column added here is asked for in the full list and in the
    // search.
    std::string fields = "title,name,credits,gems,updated_at,logo_type,members";

private:
    void LoadAll();
    Newest newest;
};
