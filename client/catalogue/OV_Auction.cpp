/*
 * Fills auctions and bids from JSON records and puts together the parameters of the auction
 * requests. Both SetData methods let OV_Resource read the record first and then take their own
 * fields from it with readFields. The request methods place their arguments under fixed keys and
 * return what unsent makes of them. Their Reply has no name and is not used, so a caller can work
 * only with the returned Json.
 */
#include "client/catalogue/OV_Auction.h"

#include "client/core/Fields.h"

void OV_Auction::SetData(const Json& data) {
    OV_Resource::SetData(data);
    // The nested player stays as raw Json in owner_player; no single fields are picked out of it,
    // unlike in OV_AuctionBid.
    readFields(data, "player_id", player_id, "type", type, "title", title, "image_url", image_url, "ended", ended,
               "gems", gems, "credits", credits, "minimum_gems", minimum_gems, "minimum_credits", minimum_credits,
               "highest_bid_gems", highest_bid_gems, "highest_bid_credits", highest_bid_credits, "num_bidders",
               num_bidders, "player", owner_player, "ended_at", ended_at);
}

// The one request here that carries no notification_message.
Json OV_Auction::GetAuctionInfo(std::string auction_id, Reply) { return unsent({{"auction_id", auction_id}}); }
Json OV_Auction::GetAllAuctions(std::string order_by, int order, int page_index, int count_per_page, Reply) {
    return unsent({{"order_by", order_by},
                   {"order", order},
                   {"page_index", page_index},
                   {"count_per_page", count_per_page},
                   {"notification_message", "ID_AuctionEnded"}});
}
// Takes the same paging keys as GetAllAuctions and adds ended, which goes out as the text "false"
// and not as a boolean.
Json OV_Auction::GetMyAuctions(std::string order_by, int order, int page_index, int count_per_page, Reply) {
    return unsent({{"order_by", order_by},
                   {"order", order},
                   {"page_index", page_index},
                   {"count_per_page", count_per_page},
                   {"ended", "false"},
                   {"notification_message", "ID_AuctionEnded"}});
}
Json OV_Auction::GetMySellableItems(std::string type, std::string order_by, int order, int page_index,
                                    int count_per_page, Reply) {
    return unsent({{"type", type},
                   {"order_by", order_by},
                   {"order", order},
                   {"page_index", page_index},
                   {"count_per_page", count_per_page},
                   {"notification_message", "ID_AuctionEnded"}});
}
// The running time goes out as a number of hours, while a record states its end as the moment
// ended_at.
Json OV_Auction::CreateNewAuction(std::string title, std::string image_url, std::string type, int hours_to_add,
                                  int gems, int credits, std::string sellable_item_id, int minimum_gems,
                                  int minimum_credits, Reply) {
    return unsent({{"title", title},
                   {"image_url", image_url},
                   {"type", type},
                   {"hours_to_add", hours_to_add},
                   {"gems", gems},
                   {"credits", credits},
                   {"sellable_item_id", sellable_item_id},
                   {"minimum_gems", minimum_gems},
                   {"minimum_credits", minimum_credits},
                   {"notification_message", "ID_AuctionEnded"}});
}
// Both gems and credits go out, even when one of them is 0.
Json OV_Auction::CreateNewBid(std::string auction_id, int gems, int credits, Reply) {
    return unsent({{"auction_id", auction_id},
                   {"gems", gems},
                   {"credits", credits},
                   {"notification_message", "ID_AuctionEnded"}});
}

void OV_AuctionBid::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "player_id", player_id, "type", type, "auction_id", auction_id, "credits", credits, "gems", gems,
               "bid_amount", bid_amount, "player", owner_player);
    // Has to come second: the call above fills owner_player, and name and fb_id are looked up
    // inside it, not in the bid itself.
    readFields(owner_player, "name", player_name, "fb_id", fb_id);
}
