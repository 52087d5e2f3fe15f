/*
 * Reads a player's result in a round, splits the cards noted in it, and fetches such results for
 * the signed-in player.
 */
#include "client/account/OV_GameEvent.h"

#include <algorithm>

#include "client/account/PlayerUtility.h"
#include "client/core/Fields.h"

void OV_GameEvent::SetData(const Json& data) {
    readFields(data, "game_type", game_type, "player_id", player_id, "dealer_player_id", dealer_player_id, "type", type,
               "note", note, "player", player, "dealer", dealer, "player_info", player_info, "dealer_info", dealer_info,
               "amount", amount, "won", won);
    OV_Resource::SetData(data);
}

std::string OV_GameEvent::playerProfileURL() const { return PlayerUtility::GetPlayerProfileURL(player); }
std::string OV_GameEvent::dealerProfileURL() const { return PlayerUtility::GetPlayerProfileURL(dealer); }

// "AS, KD" gives "AS" and "KD". The list starts with one empty name and each comma opens another,
// so a comma at the end leaves an empty last entry.
static std::vector<std::string> cards(const Json& info) {
    std::vector<std::string> names(1);
    for (char c : OV_Utility::ParseString(info, "cards"))
        if (c == ',')
            names.emplace_back();
        else if (!std::isspace(static_cast<unsigned char>(c)))
            names.back() += c;
    return names;
}
std::vector<std::string> OV_GameEvent::playerCards() const { return cards(player_info); }
std::vector<std::string> OV_GameEvent::dealerCards() const { return cards(dealer_info); }

Task<WebRequest> OV_GameEvent::GetGameEvents(std::string game_type, Paging page, Reply to) {
    // The game type is added to the paging parameters, so both travel in one query.
    return request("GetGameEvents")
        .timedInDetail()
        .get("/game_events/players/me", page.with({{"game_type", game_type}}), to);
}
