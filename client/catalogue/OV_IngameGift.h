#pragma once
#include "client/core/OV_Resource.h"

// A small present that players give each other at a table.
class OV_IngameGift : public OV_Resource {
public:
    OV_IngameGift() = default;
    explicit OV_IngameGift(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string toJson() const;  // what the other clients at the table need to show it

    std::string slug, type, secondary_type;
    std::int32_t credits = 0, gems = 0;
    Json images = Json::object();

    static Task<WebRequest> GetIngameGifts(Paging page, Reply to = {});
    // Those received: OV_IngameGiftTransaction records.
    static Task<WebRequest> GetAllMyIngameGifts(Paging page, Reply to = {});
    static Task<WebRequest> ClaimIngameGift(std::string ingame_gift_id, Reasons why, Reply to = {});
    static Task<WebRequest> ClaimAllIngameGiftsInternal(Reasons why, Reply to = {});
    static Task<WebRequest> SendIngameGiftAsGiftInternal(std::string ingame_gift_id, Reasons why,
                                                         std::vector<std::string> receiver_player_ids, Reply to = {});
};

// Who gave what to whom.
class OV_IngameGiftTransaction : public OV_Resource {
public:
    OV_IngameGiftTransaction() = default;
    explicit OV_IngameGiftTransaction(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string player_id_from, player_id_to, sender_name, receiver_name, sender_fb_id, receiver_fb_id, ingame_gift_id;
    Json ingame_gift = Json::object();
    OV_IngameGift ingameGift;
};
