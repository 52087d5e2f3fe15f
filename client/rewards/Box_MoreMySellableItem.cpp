#include "client/rewards/Box_MoreMySellableItem.h"

#include "client/core/Request.h"

SCRIPT(Box_MoreMySellableItem, HUDBox)

void Box_MoreMySellableItem::Show(SceneObject*, const OV_MySellableItem&) { NOT_BUILT(); }
void Box_MoreMySellableItem::Started() { NOT_BUILT(); }
void Box_MoreMySellableItem::onUse() { NOT_BUILT(); }
void Box_MoreMySellableItem::onRemove() { NOT_BUILT(); }
void Box_MoreMySellableItem::onReplace() { NOT_BUILT(); }
void Box_MoreMySellableItem::callbackDelete(const WebRequest&) { NOT_BUILT(); }
