#pragma once
#include "client/catalogue/OV_IAP.h"

// A pack of chat stickers that the shop sells.
class OV_StickerGroup : public OV_Resource {
public:
    OV_StickerGroup() = default;
    explicit OV_StickerGroup(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    OV_IAP toIAPItem() const;

    std::string slug;
    std::int32_t gems = 0, credits = 0, tickets = 0;
    Json images = Json::object();

    static Task<WebRequest> GetStickerGroups(Paging page, Reply to = {});
    static Task<WebRequest> GetMyStickerGroups(Paging page, Reply to = {});
    // The reply's player takes the place of the signed-in one before the callback runs.
    static Task<WebRequest> BuyStickerGroup(std::string sticker_group_id, Reasons why, std::string type, Reply to = {},
                                            std::int64_t shownPrice = 0);
    static Task<WebRequest> GetStickers(std::string sticker_group_id, Paging page, Reply to = {});
};

class OV_Sticker : public OV_Resource {
public:
    OV_Sticker() = default;
    explicit OV_Sticker(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string slug;
    std::int32_t gems = 0, credits = 0, tickets = 0;
    Json images = Json::object();
};
