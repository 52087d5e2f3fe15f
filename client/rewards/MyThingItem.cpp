#include "client/rewards/MyThingItem.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/catalogue/OV_MySellableItem.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/Box_MyProfileExtended.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"

SCRIPT(MyThingItem, PoolObject, imgIcon, txtTitle, objUsing, btnUse, onUseClicked)

void MyThingItem::Initialise(const OV_SellableItem& item) {
    sellableItem = item;
    imgIcon->AssignDefault(imgIcon->defaultSprite);
    imgIcon->LoadImage(OV_Utility::ParseString(item.images, "icon_url_300"));
    txtTitle->SetText(item.localised_title, false);
    const auto& inSlots = GlobalVariables::mySellableItemIDs;
    const bool bChoosing = GlobalVariables::bChoosingBadges;
    btnUse->SetText(bChoosing ? "ID_Put" : "ID_Use", true);
    btnUse->SetInteractable(true);
    ShowAsUsed(bChoosing ? std::find(inSlots.begin(), inSlots.end(), item.my_id) != inSlots.end()
                         : item.my_id == OV_Profile::BadgeID());
}

void MyThingItem::ShowAsUsed(bool val) {
    objUsing->setActive(val);
    btnUse->object().setActive(!val);
}

void wearBadge(const std::string& url) {
    PhotonUtility::SetPlayerProperties(rooms().me(), PlayerKey::BadgeURL, url);
    the<Box_MyProfileExtended>().UpdateBadge(url);
    OV_Player::UpdateCustomData("me", "badge_url", url).letGo();
}

// A house or a car adds to the chests of the hub.
void MyThingItem::Use() {
    objUsing->setActive(true);
    const std::string url = OV_Utility::ParseString(sellableItem.images, "icon_url_300"), &type = sellableItem.type;
    if (type == "badge") return wearBadge(url);
    if (type != "house" && type != "car") return;
    OV_Player::UpdateCustomDatasInBatch(
        "me", {type + "_url", "cur_" + type + "_id", "cur_" + type + "_bonus_credits", "cur_" + type + "_bonus_gems"},
        {url, sellableItem.my_id, sellableItem.bonus_credits, sellableItem.bonus_gems})
        .letGo();
}

void MyThingItem::onUseClicked() {
    if (!GlobalVariables::bChoosingBadges) return Use();
    btnUse->SetInteractable(false);
    OV_MySellableItem::UpdateItem(GlobalVariables::mySellableItemIndex, sellableItem.my_id,
                                  answerTo(this, &MyThingItem::callBackUpdateItem))
        .letGo();
}

void MyThingItem::callBackUpdateItem(const WebRequest& request) {
    btnUse->SetInteractable(true);
    if (request.responseCode == 200) object().callUpwards("OnMySellableItemUpdated", true);
}
