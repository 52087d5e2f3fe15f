#pragma once
#include "client/catalogue/OV_IngameGift.h"
#include "client/ui/BottomTabBox.h"
#include "client/ui/UI_ToggleButton.h"

class MyIngameGiftItem;

// The small presents that the player got from others at the tables, and those he gave.
class Box_MyGifts : public BottomTabBox {
public:
    static Box_MyGifts* instance() { return sceneSingleton<Box_MyGifts>(); }

    using HUDBox::Show;
    void Show() override;
    void Started() override;
    void onBack() override;
    void onReceived();
    void onSent();
    void callbackItems(const WebRequest& request);
    void InitialiseItems(const Json& rows);
    void OnGiftClaimed(OV_IngameGiftTransaction transaction);

    Ref<UI_ToggleButton> toggleSent, toggleReceived;
    Ref<SceneObject> parentItems;
    Refs<MyIngameGiftItem> itemsList;
    bool bSent = false;
};
