/*
 * Reads table gifts and the records of their sending from JSON, and builds the requests that list,
 * claim and send them. A claim or a sending takes a Reasons, which forms the body of the post,
 * alone or with further fields. OV_IngameGiftTransaction keeps the gift it tells of in two forms.
 */
#include "client/catalogue/OV_IngameGift.h"

#include "client/core/Fields.h"

void OV_IngameGift::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "secondary_type", secondary_type, "credits", credits, "gems", gems,
               "images", images);
}

std::string OV_IngameGift::toJson() const {
    // The id and the title come from the base record, and the picture is the "icon_url_100" entry
    // of images, so SetData must have run for these to be filled.
    const Json all = {
        {"my_id", my_id}, {"title", title}, {"image_url", OV_Utility::ParseString(images, "icon_url_100")}};
    return all.dump(2);
}

Task<WebRequest> OV_IngameGift::GetIngameGifts(Paging page, Reply to) {
    return request("GetIngameGifts").get("/ingame_gifts", page, to);
}

Task<WebRequest> OV_IngameGift::GetAllMyIngameGifts(Paging page, Reply to) {
    return request("GetAllMyIngameGifts").get("/ingame_gifts/me", page, to);
}

Task<WebRequest> OV_IngameGift::ClaimIngameGift(std::string ingame_gift_id, Reasons why, Reply to) {
    return request("ClaimIngameGift").post(path("/ingame_gifts/{}/claim", ingame_gift_id), why, to);
}

Task<WebRequest> OV_IngameGift::ClaimAllIngameGiftsInternal(Reasons why, Reply to) {
    return request("ClaimIngameGift").post("/ingame_gifts/claim/all", why, to);
}

Task<WebRequest> OV_IngameGift::SendIngameGiftAsGiftInternal(std::string ingame_gift_id, Reasons why,
                                                             std::vector<std::string> receiver_player_ids, Reply to) {
    // The gift's id goes into the path and the receivers into the body as an array, so one request
    // serves several players.
    return request("SendIngameGiftAsGift")
        .post(path("/ingame_gifts/{}/send/players", ingame_gift_id),
              why.with({{"receiver_player_ids", receiver_player_ids}}), to);
}

void OV_IngameGiftTransaction::SetData(const Json& data) {
    OV_Resource::SetData(data);
    // The key "ingame_gift" is read twice on purpose: once as raw JSON and once into a typed
    // OV_IngameGift.
    readFields(data, "player_id_from", player_id_from, "player_id_to", player_id_to, "sender_name", sender_name,
               "receiver_name", receiver_name, "sender_fb_id", sender_fb_id, "receiver_fb_id", receiver_fb_id,
               "ingame_gift_id", ingame_gift_id, "ingame_gift", ingame_gift, "ingame_gift", ingameGift);
}
