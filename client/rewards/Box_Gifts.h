#pragma once
#include "client/ui/HUDBox.h"

class ClaimedGiftItem;
struct WebRequest;

// The prizes of the real world that the player has claimed.
class Box_Gifts : public HUDBox {
public:
    static Box_Gifts* instance() { return sceneSingleton<Box_Gifts>(); }

    using HUDBox::Show;
    void Show() override;
    void callbackGifts(const WebRequest& request);

    Ref<SceneObject> spawnPoint;
    Refs<ClaimedGiftItem> itemList;
    Ref<SceneObject> objEmpty;  // shown while there is nothing to list
};
