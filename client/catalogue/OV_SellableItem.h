#pragma once
#include "client/catalogue/OV_IAP.h"

// A good that a player can own: a badge, a house, a car, or an auction pack.
class OV_SellableItem : public OV_Resource {
public:
    OV_SellableItem() = default;
    explicit OV_SellableItem(const Json& data) { SetData(data); }
    OV_SellableItem(std::string sellable_item_id, std::string itemType);
    void SetData(const Json& data) override;

    OV_IAP toIAPItem() const;

    // A badge is worn, a house or a car is used: one of each kind, and everybody sees it.
    bool CanBeUsed() const { return type == "badge" || type == "house" || type == "car"; }
    bool IsUsed() const;
    void Use() const;

    std::string slug;
    std::string type;            // "badge", "house", "car", "auction"
    std::string secondary_type;  // the kind of badge; "coin" or "gem" of an auction pack
    std::int32_t gems = 0, credits = 0, tickets = 0, bonus_credits = 0, bonus_gems = 0;
    Json images = Json::object();

    static Task<WebRequest> GetSellableItems(std::string type, Paging page, Reply to = {});
    static Task<WebRequest> GetAllMySellableItems(std::string type, Paging page, Reply to = {});
    // The reply's player takes the place of the signed-in one before the callback runs.
    static Task<WebRequest> BuySellableItem(std::string sellable_item_id, Reasons why, std::string type, Reply to = {},
                                            std::int64_t shownPrice = 0);
    static Task<WebRequest> SendSellableItemAsGift(std::string sellable_item_id, std::string other_player_id,
                                                   Reply to = {});
};
