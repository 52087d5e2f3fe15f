#include "client/rewards/Box_MoreMySellableItem.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/Box_MyProfileExtended.h"
#include "client/rewards/Box_MyThings.h"
#include "client/rewards/MyThingItem.h"
#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/MenuType.h"

SCRIPT(Box_MoreMySellableItem, HUDBox, btnUse, btnRemove, btnReplace, onUse, onRemove, onReplace)

void Box_MoreMySellableItem::Started() {
    btnUse->AddEventListener(object(), "onUse");
    btnRemove->AddEventListener(object(), "onRemove");
    btnReplace->AddEventListener(object(), "onReplace");
}

void Box_MoreMySellableItem::Show(SceneObject* newListener, const OV_MySellableItem& item) {
    HUDBox::Show();
    listener = newListener;
    mySellableItem = item;
}

void Box_MoreMySellableItem::onUse() {
    Hide();
    wearBadge(OV_Utility::ParseString(mySellableItem.images, "icon_url_300"));
}

void Box_MoreMySellableItem::onRemove() {
    Hide();
    if (auto* busy = Box_BusyIndicator::instance()) busy->ShowWithoutBackground();
    OV_MySellableItem::DeleteItem(mySellableItem.my_id, answerTo(this, &Box_MoreMySellableItem::callbackDelete))
        .letGo();
}

void Box_MoreMySellableItem::callbackDelete(const WebRequest& request) {
    if (request.responseCode == 200 && listener) listener->call("OnSellableItemDeleted");
}

void Box_MoreMySellableItem::onReplace() {
    GlobalVariables::lastMenu = MenuType::MyProfileMenu;
    if (auto* profile = Box_MyProfileExtended::instance()) profile->Hide();
    Hide();
    GlobalVariables::bChoosingBadges = true;
    GlobalVariables::mySellableItemIndex = mySellableItem.index;
    if (auto* things = Box_MyThings::instance()) things->Show();
}
