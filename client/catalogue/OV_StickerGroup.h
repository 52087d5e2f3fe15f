#pragma once
#include "client/payments/OV_IAP.h"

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

    static Task<WebRequest> GetStickerGroups(std::string order_by, std::string order, int page_index,
                                             int count_per_page, std::string fields, RequestCallback callback = {},
                                             bool bShowErrorToast = true);
    static Task<WebRequest> GetMyStickerGroups(std::string order_by, std::string order, int page_index,
                                               int count_per_page, std::string fields, RequestCallback callback = {},
                                               bool bShowErrorToast = true);
    // The reply's player takes the place of the signed-in one before the callback runs.
    static Task<WebRequest> BuyStickerGroup(std::string sticker_group_id, std::string reason_primary,
                                            std::string reason_secondary, std::string note, std::string type,
                                            RequestCallback callback = {}, bool bShowErrorToast = true);
    static Task<WebRequest> GetStickers(std::string sticker_group_id, std::string order_by, std::string order,
                                        int page_index, int count_per_page, std::string fields,
                                        RequestCallback callback = {}, bool bShowErrorToast = true);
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
