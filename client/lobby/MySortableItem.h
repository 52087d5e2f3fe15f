#pragma once
#include <optional>

#include "client/catalogue/OV_MySellableItem.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

// A slot of the own profile for something the player owns.
class MySortableItem : public PoolObject {
public:
    void Initialise(int index, SceneObject& listener, const OV_MySellableItem& sellableItem);
    void ResetItem(int index);
    void onItemClicked();
    void OnSellableItemDeleted();

    Ref<UI_Image> imgIcon;
    std::string defaultSprite;  // of an empty slot
    Ref<UI_Button> btnItem;
    std::optional<OV_MySellableItem> sellableItem;
    Ref<SceneObject> listener;  // the profile
    int index = -1;
};
