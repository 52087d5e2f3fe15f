/*
 * Gives a row its built-in avatar and the picture that belongs to it.
 */
#include "client/avaters/PlaceItem.h"

#include "client/ui/IconManager.h"
#include "client/ui/UI_Button.h"

SCRIPT(PlaceItem, PoolObject, imgIcon, btnItem, onItemClicked)

void PlaceItem::Initialise(AvaterType type) {
    avaterType = type;
    imgIcon->sprite = the<MyIconManager>().GetAvaterSprite(type);
}
