#include "client/avaters/PlaceItem.h"

#include "client/ui/IconManager.h"
#include "client/ui/UI_Button.h"

SCRIPT(PlaceItem, PoolObject, imgIcon, btnItem, onItemClicked)

void PlaceItem::Started() { btnItem->AddEventListener(object(), "onItemClicked"); }

void PlaceItem::Initialise(AvaterType type) {
    avaterType = type;
    if (auto* icons = MyIconManager::instance()) imgIcon->sprite = icons->GetAvaterSprite(type);
}
