#include "client/catalogue/OV_IngameGift.h"

#include "client/core/Fields.h"
#include "client/core/Paging.h"
#include "client/core/Reasons.h"

void OV_IngameGift::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "secondary_type", secondary_type, "credits", credits, "gems", gems,
               "images", images);
}

std::string OV_IngameGift::toJson() const {
    const Json all = {
        {"my_id", my_id}, {"title", title}, {"image_url", OV_Utility::ParseString(images, "icon_url_100")}};
    return all.dump(2);
}

Task<WebRequest> OV_IngameGift::GetIngameGifts(std::string order_by, std::string order, int page_index,
                                               int count_per_page, std::string fields, RequestCallback callback,
                                               bool bShowErrorToast) {
    return request("GetIngameGifts")
        .get("/ingame_gifts", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

Task<WebRequest> OV_IngameGift::GetAllMyIngameGifts(std::string order_by, std::string order, int page_index,
                                                    int count_per_page, std::string fields, RequestCallback callback,
                                                    bool bShowErrorToast) {
    return request("GetAllMyIngameGifts")
        .get("/ingame_gifts/me", Paging{order_by, order, page_index, count_per_page, fields}, callback,
             bShowErrorToast);
}

Task<WebRequest> OV_IngameGift::ClaimIngameGift(std::string ingame_gift_id, std::string reason_primary,
                                                std::string reason_secondary, std::string note,
                                                RequestCallback callback, bool bShowErrorToast) {
    return request("ClaimIngameGift")
        .post(path("/ingame_gifts/{}/claim", ingame_gift_id), withReasons(reason_primary, reason_secondary, note),
              callback, bShowErrorToast);
}

Task<WebRequest> OV_IngameGift::ClaimAllIngameGiftsInternal(std::string reason_primary, std::string reason_secondary,
                                                            std::string note, RequestCallback callback,
                                                            bool bShowErrorToast) {
    return request("ClaimIngameGift")
        .post("/ingame_gifts/claim/all", withReasons(reason_primary, reason_secondary, note), callback,
              bShowErrorToast);
}

Task<WebRequest> OV_IngameGift::SendIngameGiftAsGiftInternal(std::string ingame_gift_id, std::string reason_primary,
                                                             std::string reason_secondary, std::string note,
                                                             std::vector<std::string> receiver_player_ids,
                                                             RequestCallback callback, bool bShowErrorToast) {
    return request("SendIngameGiftAsGift")
        .post(path("/ingame_gifts/{}/send/players", ingame_gift_id),
              withReasons(reason_primary, reason_secondary, note, {{"receiver_player_ids", receiver_player_ids}}),
              callback, bShowErrorToast);
}

void OV_IngameGiftTransaction::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "player_id_from", player_id_from, "player_id_to", player_id_to, "sender_name", sender_name,
               "receiver_name", receiver_name, "sender_fb_id", sender_fb_id, "receiver_fb_id", receiver_fb_id,
               "ingame_gift_id", ingame_gift_id, "ingame_gift", ingame_gift, "ingame_gift", ingameGift);
}
