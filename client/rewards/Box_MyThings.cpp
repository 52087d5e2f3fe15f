#include "client/rewards/Box_MyThings.h"

#include "client/core/Request.h"

SCRIPT(Box_MyThings, BottomTabBox)

void Box_MyThings::Show() { NOT_BUILT(); }
void Box_MyThings::Started() { NOT_BUILT(); }
void Box_MyThings::onBack() { NOT_BUILT(); }
void Box_MyThings::onMyItems() { NOT_BUILT(); }
void Box_MyThings::onSelectedItems() { NOT_BUILT(); }
void Box_MyThings::callbackItems(const WebRequest&) { NOT_BUILT(); }
void Box_MyThings::LoadFromCache(const Json&) { NOT_BUILT(); }
void Box_MyThings::callbackSelectedItems(const WebRequest&) { NOT_BUILT(); }
void Box_MyThings::OnMySellableItemUpdated(bool) { NOT_BUILT(); }
