/*
 * Fills a fixed set of sticker slots with the records of one pack, and skips the request when that
 * pack is already loaded.
 */
#include "client/social/StickerPage.h"

#include "client/social/StickerItem.h"

SCRIPT(StickerPage, PoolObject, items, defaultSprite)

void StickerPage::Initialise(const OV_StickerGroup& pack) {
    group = pack;
    if (loaded == group.my_id) return;
    for (auto* item : items) item->object().setActive(false);
    // The page may be given another pack while the request runs; an answer for the earlier one is
    // then dropped.
    const auto take = [this, asked = group.my_id](const WebRequest& reply) {
        if (asked == group.my_id) callbackItems(reply);
    };
    OV_StickerGroup::GetStickers(group.my_id, {"updated_at", "desc", 0, 18, "images"}, answerTo(this, take)).letGo();
}

void StickerPage::callbackItems(const WebRequest& request) {
    if (request.responseCode != 200) return;
    loaded = group.my_id;
    const Json records = OV_Resource::LoadJArray(request.text);
    for (std::size_t i = 0; i < items.size(); ++i) {
        if (!items[i]) continue;
        // With five slots and three records, the first three are filled and the last two stay
        // hidden. Records beyond the slots are not shown.
        items[i]->object().setActive(i < records.size());
        if (i < records.size()) items[i]->Initialise(OV_Sticker(records[i]), defaultSprite);
    }
}
