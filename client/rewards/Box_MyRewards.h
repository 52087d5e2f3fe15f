#pragma once
#include "client/catalogue/OV_IngameGift.h"
#include "client/rewards/ProfileTabBox.h"
#include "engine/storage/json.h"

class MyRewardItem;
struct WebRequest;

// The prizes that the player has received, newest first.
class Box_MyRewards : public ProfileTabBox {
public:
    static Box_MyRewards* instance() { return sceneSingleton<Box_MyRewards>(); }

    using HUDBox::Show;
    void Show() override;
    virtual void callbackItems(const WebRequest& request);
    void InitialiseItems(const Json& array);
    void OnGiftClaimed(OV_IngameGiftTransaction transaction);

    Ref<SceneObject> parentItems;
    Refs<MyRewardItem> itemsList;
    Ref<SceneObject> objEmpty;  // shown while there is nothing to list

private:
    void Forget() override;
};
