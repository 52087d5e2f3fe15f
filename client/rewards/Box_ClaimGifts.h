#pragma once
#include "client/ui/HUDBox.h"
#include "client/ui/UI_ToggleButton.h"
#include "engine/storage/json.h"

class GiftItem;

// Prizes of the real world for the points that players collect at the tables: phone bills, and all others.
class Box_ClaimGifts : public HUDBox {
public:
    static Box_ClaimGifts* instance() { return sceneSingleton<Box_ClaimGifts>(); }

    using HUDBox::Show;
    void Show() override;
    void onLocal();
    void onInternational();
    void InitialiseData();

    Ref<SceneObject> parentItem;
    Ref<UI_ToggleButton> toggleLocal, toggleInternational;
    Refs<GiftItem> itemList;
    Ref<SceneObject> objEmpty;  // shown while there is nothing to list
    Json dataList = Json::array();
    bool bLocal = true;
};
