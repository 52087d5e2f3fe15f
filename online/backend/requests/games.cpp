#include <algorithm>
#include <optional>

#include "online/backend/Call.h"
#include "online/backend/Catalogue.h"

// The money of the games, by the reasons that its requests carry: all of it goes through the purse of a table, which
// says who may ask for how much.

static constexpr std::string_view any = "*", aGame = "GAME";

struct Payment {
    std::string_view primary, secondary;
    std::optional<Tables::In> in;    // from a player to the table
    std::optional<Tables::Out> out;  // from the table to a player
};
static constexpr Payment payments[] = {
    {aGame, "banker", Tables::NewBank, {}},
    {"place_bet", aGame, Tables::Stake, {}},
    {"bet_tamrel", "accept", Tables::Stake, {}},
    {"bet_tamrel", "raise", Tables::Stake, {}},
    {"bad_connection", "refund", {}, Tables::Refund},
    {"players_left", any, {}, Tables::Refund},
    // By the name of the room, which is any text:
    {any, "won_round", {}, Tables::WonRound},
    {any, "unmatched", {}, Tables::Refund},  // of a bet that was higher than all others
    {any, "players_left", {}, Tables::Refund},
    {any, "room_closed_by_admin", {}, Tables::Refund},
    {aGame, any, Tables::Stake, Tables::WholePot},  // an ante; a pot that the others have left
};

static bool fits(std::string_view wanted, const std::string& given) {
    return wanted == any || wanted == given || (wanted == aGame && settings("game")["game_types"].contains(given));
}

bool isPaidAtTable(Call& call, const std::string& player, const std::string& type, std::int64_t amount) {
    if (!type.ends_with("credits") && !type.ends_with("gems")) return false;
    const Books::Reason why = call.reason();
    for (auto& [primary, secondary, in, out] : payments) {
        if (!fits(primary, why.primary) || !fits(secondary, why.secondary)) continue;
        if (amount < 0 && in)
            call.tables.payIn(player, type, -amount, *in, why);
        else if (amount >= 0 && out)
            call.tables.payOut(player, type, amount, *out, why);
        else
            throw Refusal(403, "No game pays this.");
        return true;
    }
    return false;
}
