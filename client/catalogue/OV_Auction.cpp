#include "client/catalogue/OV_Auction.h"

#include "client/core/Fields.h"

void OV_Auction::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "player_id", player_id, "type", type, "title", title, "image_url", image_url, "ended", ended,
               "gems", gems, "credits", credits, "minimum_gems", minimum_gems, "minimum_credits", minimum_credits,
               "highest_bid_gems", highest_bid_gems, "highest_bid_credits", highest_bid_credits, "num_bidders",
               num_bidders, "player", owner_player, "ended_at", ended_at);
}

void OV_Auction::GetAuctionInfo(std::string, Reply) {}
void OV_Auction::GetAllAuctions(std::string, int, int, int, Reply) {}
void OV_Auction::GetMyAuctions(std::string, int, int, int, Reply) {}
void OV_Auction::GetMySellableItems(std::string, std::string, int, int, int, Reply) {}
void OV_Auction::CreateNewAuction(std::string, std::string, std::string, int, int, int, std::string, int, int, Reply) {}
void OV_Auction::CreateNewBid(std::string, int, int, Reply) {}

void OV_AuctionBid::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "player_id", player_id, "type", type, "auction_id", auction_id, "credits", credits, "gems", gems,
               "bid_amount", bid_amount, "player", owner_player);
    readFields(owner_player, "name", player_name, "fb_id", fb_id);
}
