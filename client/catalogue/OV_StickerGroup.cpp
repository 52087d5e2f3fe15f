/*
 * Reads sticker packs and single stickers from JSON, turns a pack into a shop row, and builds the
 * requests to list packs, buy one and fetch its stickers. The pack's id links the steps: it goes
 * into the path of both the purchase and the sticker list.
 */
#include "client/catalogue/OV_StickerGroup.h"

#include "client/catalogue/shopRow.h"
#include "client/core/Fields.h"

void OV_StickerGroup::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "gems", gems, "credits", credits, "tickets", tickets, "images", images);
}

// The ticket price is not handed on; a row gets credits and gems only.
OV_IAP OV_StickerGroup::toIAPItem() const { return shopRow(*this, credits, gems, images); }

Task<WebRequest> OV_StickerGroup::GetStickerGroups(Paging page, Reply to) {
    return request("GetStickerGroups").get("/sticker_groups", page, to);
}

Task<WebRequest> OV_StickerGroup::GetMyStickerGroups(Paging page, Reply to) {
    return request("GetMyStickerGroups").get("/sticker_groups/me", page, to);
}

Task<WebRequest> OV_StickerGroup::BuyStickerGroup(std::string sticker_group_id, Reasons why, std::string type, Reply to,
                                                  std::int64_t shownPrice) {
    // The body joins the caller's reasons with the type and the price shown, which is 0 if not
    // given.
    return request("BuyStickerGroup")
        .refreshing(checkPlayer)
        .post(path("/sticker_groups/{}/buy", sticker_group_id), why.with({{"type", type}, {"price", shownPrice}}), to);
}

Task<WebRequest> OV_StickerGroup::GetStickers(std::string sticker_group_id, Paging page, Reply to) {
    return request("GetStickers").get(path("/sticker_groups/{}/stickers", sticker_group_id), page, to);
}

void OV_Sticker::SetData(const Json& data) {
    OV_Resource::SetData(data);
    // The same keys as a pack's, but read separately, so a key added to one class must be added to
    // the other as well.
    readFields(data, "slug", slug, "gems", gems, "credits", credits, "tickets", tickets, "images", images);
}
