/*
 * Stores a master's rounds and the events of the players within them, and gives a player his own
 * events back. A round must come first: saveEvent() finds it by the _id that saveRound() answers,
 * and takes from it the table at which the caller has to play. Both check the caller's rights
 * before they count anything towards a day's limit.
 */
#include "online/backend/Call.h"

// A table's master posts each round twice under the same room_id: when it opens, and completed. The records are for the
// players' histories. What one account can store has an end.

static constexpr std::size_t longestPlayers = 4096, longestHand = 500;
static constexpr std::int64_t roundsADay = 3000, eventsADay = 20000;

// A missing member counts as an empty object, while a list, a string or a number is refused. The
// limit is on the bytes of the whole JSON text.
static Json object(const Call& call, const char* member, std::size_t longest) {
    const Json found = call.body.value(member, Json::object());
    if (!found.is_object() || found.dump().size() > longest) throw Refusal(400, "ID_TextTooLong");
    return found;
}

static Json saveRound(Call& call) {
    const std::string name = call.text("room_id", 100), room = call.text("room_name", 200);
    if (name.empty()) throw Refusal(400, "Which round?");
    if (!call.tables.leads(call.player, room)) throw Untimely(403);
    // Derived from room_id alone, so that the completing post finds the record of the opening one.
    // Only the first post counts towards the day and calls beginRound().
    const std::string id = fingerprint("round " + name).substr(0, 24);
    Json round = call.books.find("game_rounds", id);
    if (round.is_null()) {
        call.countToday("rounds", roundsADay);
        call.tables.beginRound(room);
        round = {{"_id", id}};
    } else if (round.value("room_name", "") != room) {
        // The caller leads the table he named, but the round with this room_id was begun at
        // another.
        throw Refusal(403, "You do not lead this table.");
    }
    for (auto* member : {"room_id", "room_name", "game_type", "environment_type", "type"})
        round[member] = call.text(member, 200);
    round["min_bet"] = call.number("min_bet");
    round["completed"] = call.flag("completed");
    round["players"] = object(call, "players", longestPlayers);
    call.books.save("game_rounds", round, call.player);
    return round;
}

// Everybody tells of himself; the master and the dealer also of those whom they settle.
static Json saveEvent(Call& call) {
    const std::string id = call.id(0), player = call.playerIn(1);
    const Json round = call.books.need("game_rounds", id);
    // For somebody else both must hold: the caller plays at the round's table and settles for that
    // player.
    if (!call.tables.plays(call.player, round["room_name"].get<std::string>()) ||
        (player != call.player && !call.tables.settlesFor(call.player, player)))
        throw Untimely(403);
    call.countToday("game events", eventsADay);
    Json event = {{"game_round_id", id}, {"player_id", player}};
    for (auto* member : {"game_type", "dealer_player_id", "note", "type"}) event[member] = call.text(member, 200);
    for (auto* member : {"player_info", "dealer_info"}) event[member] = object(call, member, longestHand);
    event["amount"] = call.number("amount");
    event["won"] = call.flag("won");
    // Owned by the player it tells of, not by the caller, because myEvents() selects by owner.
    call.books.save("game_events", event, player);
    return event;
}

static Json myEvents(Call& call) {
    std::vector<Books::Condition> conditions{{"owner", call.player}};
    if (auto game = call.asked("game_type"); !game.empty()) conditions.push_back({"game_type", game});
    return call.list("game_events", conditions, [&](Json& event) {
        // A side whose player is not found gets no row, and the event is listed without it.
        for (auto [side, id] : {std::pair("player", "player_id"), std::pair("dealer", "dealer_player_id")})
            if (const std::string player = event[id]; !call.books.find("players", player).is_null())
                event[side] = asRow(call.books, player);
    });
}

std::span<const Route> roundRoutes() {
    // Static, since the returned span only points at it.
    static const Route routes[] = {
        {"POST", "/game_rounds", saveRound},
        {"POST", "/game_rounds/{}/players/{}/game_events", saveEvent},
        {"GET", "/game_events/players/me", myEvents},
    };
    return routes;
}
