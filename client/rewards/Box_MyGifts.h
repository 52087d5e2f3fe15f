#pragma once
#include "client/catalogue/OV_IngameGift.h"
#include "client/core/Newest.h"
#include "client/rewards/ProfileTabBox.h"
#include "client/ui/UI_ToggleButton.h"

class MyIngameGiftItem;

// The small presents that the player got from others at the tables, and those he gave.
class Box_MyGifts : public ProfileTabBox {
public:
    static Box_MyGifts* instance() { return sceneSingleton<Box_MyGifts>(); }

    using HUDBox::Show;
    void Show() override;
    void onReceived();
    void onSent();
    void callbackItems(const WebRequest& request);
    void InitialiseItems(const Json& rows);
    void OnGiftClaimed(OV_IngameGiftTransaction transaction);

    Ref<UI_ToggleButton> toggleSent, toggleReceived;
    Ref<SceneObject> parentItems;
    Refs<MyIngameGiftItem> itemsList;
    Ref<SceneObject> objEmpty;  // shown while there is nothing to list
    bool bSent = false;

private:
    void Forget() override;
    void Ask();
    Newest newest;  // of both tabs
};
