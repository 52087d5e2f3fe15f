#pragma once
#include "client/core/Newest.h"
#include "client/core/Request.h"
#include "client/rewards/ProfileTabBox.h"
#include "client/ui/Adapter_Items.h"
#include "client/ui/UI_InputField.h"

// Players by name; at first those who were here last.
class Box_SearchPlayers : public ProfileTabBox {
public:
    static Box_SearchPlayers* instance() { return sceneSingleton<Box_SearchPlayers>(); }

    using ProfileTabBox::Show;
    void Show() override;
    void Forget() override;
    void onSearch();
    void callbackPlayers(const WebRequest&);

    Ref<UI_InputField> inputSearch;
    Ref<UI_Button> btnSearch;
    Ref<Adapter_PlayerItems> adapterItems;
    Ref<SceneObject> objEmpty;

private:
    Newest newest;
};

// An older search, of accounts. Its answer is shown nowhere, and nothing opens it.
class Box_Search : public Script {
public:
    void onSearch();

    Ref<UI_InputField> inputSearch;
    Ref<UI_Button> btnSearch;
};
class Box_SearchResult : public HUDBox {};
