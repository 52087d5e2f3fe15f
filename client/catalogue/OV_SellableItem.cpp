/*
 * Reads a sellable good, tells whether the player has it in use, puts it to use, and builds the
 * requests to list, buy and give it. What is in use is kept in the player's custom data: Use
 * writes the keys there that IsUsed later compares. Use also writes the picture's URL to the
 * player's entry in the room, so that the table and the back-end are both told.
 */
#include "client/catalogue/OV_SellableItem.h"

#include "client/account/OV_Player.h"
#include "client/catalogue/shopRow.h"
#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/lobby/Box_MyProfileExtended.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/ui/Messenger.h"

// Sets only id and type; the rest keeps its defaults. my_id belongs to the base, so it can't stand
// in the initialiser list.
OV_SellableItem::OV_SellableItem(std::string sellable_item_id, std::string itemType) : type(std::move(itemType)) {
    my_id = std::move(sellable_item_id);
}

void OV_SellableItem::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "secondary_type", secondary_type, "gems", gems, "credits", credits,
               "tickets", tickets, "bonus_credits", bonus_credits, "bonus_gems", bonus_gems, "images", images);
}

// Credits come before gems. Both are plain integers, so swapping them would still compile and show
// the wrong price.
OV_IAP OV_SellableItem::toIAPItem() const { return shopRow(*this, credits, gems, images); }

// ---- what is in use stands in the player's custom data

bool OV_SellableItem::IsUsed() const {
    const Json& data = GlobalVariables::Player().custom_data;
    const std::string url = OV_Utility::ParseString(images, "icon_url_300");
    // A badge is recognised by its picture, since Use stores no badge id. Without the test for an
    // empty URL, a badge lacking an icon would match an empty badge_url.
    if (type == "badge") return !url.empty() && OV_Utility::ParseString(data, "badge_url") == url;
    // A house with the id "h7" is in use when cur_house_id is "h7". CanBeUsed rules out auction
    // packs before any key is looked up.
    return CanBeUsed() && OV_Utility::ParseString(data, "cur_" + type + "_id") == my_id;
}

void OV_SellableItem::Use() const {
    if (!CanBeUsed()) return;
    const auto done = [](const WebRequest&) { Messenger<bool>::Invoke("OnCheckItem", true); };
    const std::string url = OV_Utility::ParseString(images, "icon_url_300");
    if (type == "badge") {
        rooms().write(rooms().me(), {PlayerKey::BadgeURL = url});
        the<Box_MyProfileExtended>().UpdateBadge(url);
        // Leaves here, so a badge never reaches the house and car steps below.
        return OV_Player::UpdateCustomData("me", "badge_url", url, Reply(done).awaited()).letGo();
    }
    // CanBeUsed and the branch above leave only house and car, so "not a house" means a car. A
    // further usable type would need its own case, or it would overwrite the car.
    const bool bHouse = type == "house";
    (bHouse ? OV_Profile::HouseSellableItemID : OV_Profile::CarSellableItemID) = my_id;
    (bHouse ? OV_Profile::HouseURL : OV_Profile::CarURL) = url;
    rooms().write(rooms().me(), {(bHouse ? PlayerKey::HouseURL : PlayerKey::CarURL) = url});
    const std::string current = "cur_" + type;
    // Names and values pair up by position, so both lists must keep the same order. For a car the
    // keys are car_url, cur_car_id, cur_car_bonus_credits and cur_car_bonus_gems; IsUsed reads the
    // second.
    OV_Player::UpdateCustomDatasInBatch(
        "me", {type + "_url", current + "_id", current + "_bonus_credits", current + "_bonus_gems"},
        {url, my_id, bonus_credits, bonus_gems}, Reply(done).awaited())
        .letGo();
}

// ---- requests

Task<WebRequest> OV_SellableItem::GetSellableItems(std::string type, Paging page, Reply to) {
    return request("GetSellableItems").get("/sellable_items", page.with({{"type", type}}), to);
}

Task<WebRequest> OV_SellableItem::GetAllMySellableItems(std::string type, Paging page, Reply to) {
    return request("GetAllMySellableItems").get("/sellable_items/me", page.with({{"type", type}}), to);
}

Task<WebRequest> OV_SellableItem::BuySellableItem(std::string sellable_item_id, Reasons why, std::string type, Reply to,
                                                  std::int64_t shownPrice) {
    // The price the player was shown travels with the purchase; it is 0 when the caller leaves it
    // out.
    return request("BuySellableItem")
        .refreshing(checkPlayer)
        .post(path("/sellable_items/{}/buy", sellable_item_id), why.with({{"type", type}, {"price", shownPrice}}), to);
}

Task<WebRequest> OV_SellableItem::SendSellableItemAsGift(std::string sellable_item_id, std::string other_player_id,
                                                         Reply to) {
    // Both ids stand in the path, which leaves nothing for a body.
    return request("SendSellableItemAsGift")
        .refreshing(checkPlayer)
        .postWithoutBody(path("/sellable_items/{}/gift/{}", sellable_item_id, other_player_id), to);
}
