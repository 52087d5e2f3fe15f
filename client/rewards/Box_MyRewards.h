#pragma once
#include "client/ui/BottomTabBox.h"
#include "engine/storage/json.h"

class MyRewardItem;
class OV_IngameGiftTransaction;
struct WebRequest;

// The prizes that the player has received, newest first.
class Box_MyRewards : public BottomTabBox {
public:
    static Box_MyRewards* instance() { return sceneSingleton<Box_MyRewards>(); }

    using HUDBox::Show;
    void Show() override;
    void onBack() override;
    virtual void callbackItems(const WebRequest& request);
    void InitialiseItems(const Json& array);

    Ref<SceneObject> parentItems;
    Refs<MyRewardItem> itemsList;
};
