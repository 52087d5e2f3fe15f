#pragma once
#include "client/avaters/AvaterType.h"
#include "client/ui/PoolObject.h"

class UI_Button;

// A built-in avatar to choose: whoever holds the list hears of a tap by OnPlaceItemClicked.
class PlaceItem : public PoolObject {
public:
    void Initialise(AvaterType);
    void onItemClicked() { object().callUpwards("OnPlaceItemClicked", this); }

    Ref<Picture> imgIcon;
    Ref<UI_Button> btnItem;
    AvaterType avaterType{};
};
