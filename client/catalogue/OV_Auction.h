/*
 * Holds auctions and bids as plain fields and offers the auction requests as static functions. A
 * record is built empty or from Json, and SetData can fill it again later. The requests need no
 * object, and their returned Json is their whole result.
 */
#pragma once
#include "client/core/OV_Resource.h"

// A good that its owner auctions. The requests are put together and sent nowhere.
class OV_Auction : public OV_Resource {
public:
    OV_Auction() = default;
    // During construction the call reaches this class's own SetData, even for a derived object,
    // whose further fields would stay unfilled.
    explicit OV_Auction(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string player_id, type;
    // Hides the inherited title, so code that works through an OV_Resource reference sees that one
    // and not this.
    std::string title;  // the auction's title as plain text
    std::string image_url;
    bool ended = false;
    std::int32_t gems = 0, credits = 0, minimum_gems = 0, minimum_credits = 0;
    std::int32_t highest_bid_gems = 0, highest_bid_credits = 0, num_bidders = 0;
    Json owner_player = Json::object();
    std::chrono::system_clock::time_point ended_at;

    static Json GetAuctionInfo(std::string auction_id, Reply to = {});
    static Json GetAllAuctions(std::string order_by, int order, int page_index, int count_per_page, Reply to = {});
    static Json GetMyAuctions(std::string order_by, int order, int page_index, int count_per_page, Reply to = {});
    static Json GetMySellableItems(std::string type, std::string order_by, int order, int page_index,
                                   int count_per_page, Reply to = {});
    static Json CreateNewAuction(std::string title, std::string image_url, std::string type, int hours_to_add, int gems,
                                 int credits, std::string sellable_item_id, int minimum_gems, int minimum_credits,
                                 Reply to = {});
    static Json CreateNewBid(std::string auction_id, int gems, int credits, Reply to = {});
};

class OV_AuctionBid : public OV_Resource {
public:
    OV_AuctionBid() = default;
    explicit OV_AuctionBid(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string player_id, player_name, type, auction_id, image_url, fb_id;
    std::int32_t credits = 0, gems = 0, bid_amount = 0;
    // Starts as an empty object, not as null, since SetData goes on to read name and fb_id out of
    // it.
    Json owner_player = Json::object();
};
