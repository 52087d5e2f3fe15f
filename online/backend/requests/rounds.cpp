#include <algorithm>

#include "online/backend/Call.h"

// A table posts each round twice under the same room_id: when it opens, and completed. Those who sit in the room at the
// beginning may settle the round's money among themselves.
static Json saveRound(Call& call) {
    const std::string name = call.text("room_id"), room = call.text("room_name");
    Json round;
    if (!name.empty())
        if (auto known = call.books.list("game_rounds", {{"room_id", name}}); !known.empty()) round = known.front();
    const bool begins = round.is_null();
    if (!begins && call.books.roundOf(call.player) != round.value("_id", ""))
        throw Refusal(403, "You do not play this round.");

    if (begins) round = Json::object();
    for (auto* member : {"room_id", "room_name", "game_type", "environment_type", "type"})
        round[member] = call.text(member, 200);
    round["min_bet"] = call.body.value("min_bet", Json(0));
    round["completed"] = call.flag("completed");
    round["players"] = call.body.value("players", Json::object());
    call.books.save("game_rounds", round, call.player);

    const std::string id = round["_id"];
    if (begins) {
        std::vector<std::string> players;
        for (auto& user : call.peopleIn ? call.peopleIn(room) : std::vector<std::string>())
            players.push_back(call.books.playerOfUser(user));
        if (std::find(players.begin(), players.end(), call.player) == players.end()) players = {call.player};
        call.books.seat(id, players);
    }
    if (call.flag("completed")) call.books.unseat(id);
    return round;
}

static Json saveEvent(Call& call) {
    const std::string round = call.id(0);
    call.books.need("game_rounds", round);
    if (call.books.roundOf(call.player) != round) throw Refusal(403, "You do not play this round.");
    Json event = {{"game_round_id", round}, {"player_id", call.playerIn(1)}};
    for (auto* member : {"game_type", "dealer_player_id", "note", "type"}) event[member] = call.text(member, 200);
    for (auto* member : {"player_info", "dealer_info"}) event[member] = call.body.value(member, Json::object());
    event["amount"] = call.number("amount");
    event["won"] = call.flag("won");
    call.books.save("game_events", event, event["player_id"].get<std::string>());
    return event;
}

static Json myEvents(Call& call) {
    std::vector<Books::Condition> conditions{{"owner", call.player}};
    if (auto game = call.asked("game_type"); !game.empty()) conditions.push_back({"game_type", game});
    return call.list("game_events", conditions, [&](Json& event) {
        for (auto [side, id] : {std::pair("player", "player_id"), std::pair("dealer", "dealer_player_id")})
            if (const std::string player = event[id]; !call.books.find("players", player).is_null())
                event[side] = asRow(call.books, player);
    });
}

std::span<const Route> roundRoutes() {
    static const Route routes[] = {
        {"POST", "/game_rounds", saveRound},
        {"POST", "/game_rounds/{}/players/{}/game_events", saveEvent},
        {"GET", "/game_events/players/me", myEvents},
    };
    return routes;
}
