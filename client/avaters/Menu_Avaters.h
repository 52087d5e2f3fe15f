#pragma once
#include "client/avaters/AvaterItem.h"
#include "client/ui/Menu.h"

// The avatars that can be bought and worn.
class Menu_Avaters : public Menu {
public:
    void SetupMenu() override;
    void onBack() override;
    void callbackItems(const WebRequest&);
    void LoadFromCache(const Json& rows);
    void OnAvaterItemClicked(AvaterItem*);

    Ref<SceneObject> parentItems;
    Refs<AvaterItem> itemsList;
};
