/*
 * No contest has a stored start or end here: the season is worked out from the clock whenever
 * somebody looks. current() does this for tournaments and clan wars alike, and when it finds that
 * the season has changed it can pay the winners of the last one and notes the new one. Scores are
 * rows owned by the name of a season, so a new season begins without any. Handlers that read or
 * add scores therefore call current() first and use the season it returns. The templates serve
 * both kinds, and a Kind says where their records lie.
 */
#include <algorithm>

#include "online/backend/Call.h"
#include "online/backend/Catalogue.h"

// Tournaments and clan wars, boss fights among them, run in seasons of some days, one after the other. Scores belong to
// a season; its best player, or his clan's pool, gets the prize when it is over; equals share it.

struct Kind {
    const char* competitions;
    const char* category;
    const char* mine;  // the member of a player's record that names the one he takes part in
};
// The code tells the two apart by their addresses, so pass references or pointers to these
// objects. A copy of clanWar would be taken for a tournament in scorer().
static constexpr Kind tournament{"tournaments", "tournament", "tournament_id"},
    clanWar{"clan_wars", "clan_war", "clan_war_id"};

static std::vector<Books::Condition> ofSeason(const std::string& season) { return {{"owner", season}}; }

// Bots, and the people whom a newcomer finds, leave the prizes to those who play.
static bool isSomebody(Books& books, const Json& player) {
    return !player.value("is_bot", false) &&
           books.base("SELECT 1 FROM logins WHERE user = ?", player["user_id"].get<std::string>()).next();
}

// Who stands behind a score: a player, or all of a clan.
static std::vector<Json> peopleOf(Books& books, const std::string& scorer) {
    // The id alone does not say which it is: one that no player has is taken for a clan's. For a
    // clan that has ended the list is empty.
    if (const Json player = books.find("players", scorer); !player.is_null()) return {player};
    return books.list("players", {{"clan_id", scorer}});
}

// More than one when they have equal scores.
static std::vector<std::string> winnersOf(Books& books, const std::string& season) {
    std::vector<std::string> winners;
    // The rows must come with the highest score first, 20 to a page. The first real player sets
    // best, and the first row below it ends the search: a bot with 90, then 70, 70 and 50 gives
    // the two with 70. If nobody has at least 1, there is no winner.
    std::int64_t best = 1;  // less is no victory
    for (Page page{"score", true, 0, 20, {}};; ++page.index) {
        const auto rows = books.list("scores", ofSeason(season), page);
        if (rows.empty()) return winners;
        for (auto& row : rows) {
            if (row["score"] < best) return winners;
            const auto people = peopleOf(books, row["scorer"]);
            // A clan without members is passed over as well, since none_of is true for an empty
            // list.
            if (std::ranges::none_of(people, [&](auto& one) { return isSomebody(books, one); })) continue;
            best = row["score"];
            winners.push_back(row["scorer"]);
        }
    }
}

// They may be away: the prize comes when somebody next looks at the contest. Each gets it once, also when a clock that
// was wrong ends a season twice.
static void payWinners(Books& books, const Json& competition, const std::string& season) {
    const auto winners = winnersOf(books, season);
    for (auto& winner : winners) {
        const std::string paid = "prize of " + season + " for " + winner;
        if (!books.remembered(paid).empty()) continue;
        books.remember(paid, books.timeText());
        for (auto [member, money] :
             {std::pair("coins", "credits"), {"gems", "gems"}, {"money_points", "money_points"}}) {
            // The division is in whole numbers: 100 among 3 winners gives 33 to each, and 1 is not
            // paid. A prize that is missing, or smaller than the number of winners, comes to 0 and
            // is skipped.
            const auto prize = competition.value(member, std::int64_t(0)) / std::ssize(winners);
            if (!prize) continue;
            books.add(winner, money, prize, {"competition", "won", competition["_id"], winner});
            if (money == std::string_view("money_points")) continue;  // phones have no words for them
            // For a clan the money has gone into the pool, and each member is told the clan's
            // whole prize, not a part of his own. The message is chosen by whether the reader
            // himself is the scorer.
            for (auto& one : peopleOf(books, winner)) {
                Json notice = {{"type", "banker_money_refunded"},
                               {"message", one["_id"] == winner ? "ID_TournamentWon" : "ID_ClanWarWon"},
                               {"player", one["_id"]},
                               {"player_to", one["_id"]},
                               {"value_type", money},
                               {"amount", prize}};
                books.save("notifications", notice, one["_id"].get<std::string>());
            }
        }
    }
}

// The competition as it stands now, with the name of its season.
static Json current(Books& books, const Kind& kind, Json competition) {
    using Days = std::chrono::duration<std::int64_t, std::ratio<86400>>;
    const std::string id = competition["_id"], lasts = "days of season " + id,
                      before = books.remembered("season " + id), began = books.remembered(lasts);
    // Other days hold from the next season on.
    const Days configured(std::max(competition.value("days", 7), 1));
    Days length = began.empty() ? configured : Days(std::stoi(began));
    // Seasons are counted from the clock's epoch, not from the day a contest was set up. With 7
    // days, day 20000 falls into season 2857, which ends when day 20006 begins. Contests of equal
    // length therefore change seasons at the same moment.
    const auto count = [&] { return std::chrono::floor<Days>(books.now.time_since_epoch()) / length; };
    const auto name = [&] { return id + " " + std::to_string(count()); };
    if (before != name() || began.empty()) {
        if (!before.empty() && before < name()) payWinners(books, competition, before);
        // count() and name() hold length by reference, so from here on they go by the new days.
        // The name must be remembered after this line, or it would not be the one worked out at
        // the next look.
        length = configured;
        books.remember("season " + id, name());
        books.remember(lasts, std::to_string(length.count()));
    }
    const std::string season = name();
    competition["season"] = season;
    if (!competition.contains("category")) competition["category"] = kind.category;
    competition["started"] = true;
    competition["completed"] = false;
    // This is the moment when the next season begins, so it no longer belongs to this one.
    competition["end_date"] = books.text(Books::Time((count() + 1) * length));
    // Counts rows of scores, one for each scorer: whoever takes part but has no score yet is
    // missing, and in a clan war the number is that of clans.
    auto players = books.base("SELECT count(*) FROM records WHERE kind = 'scores' AND owner = ?", season);
    players.next();
    competition["num_players"] = players.number(0);
    return competition;
}
static Json current(Call& call, const Kind& kind) {
    return current(call.books, kind, call.books.need(kind.competitions, call.id()));
}

// Who scores in it: a player, or his clan. Empty: a player without a clan.
static std::string scorer(Call& call, const Kind& kind, const std::string& player) {
    return &kind == &clanWar ? call.books.player(player).value("clan_id", "") : player;
}

template <const Kind& kind>
static Json all(Call& call) {
    // One that is held no more has had its last winners.
    for (auto& former : call.books.list(formerly(kind.competitions), {})) current(call.books, kind, former);
    return call.list(kind.competitions, {}, [&](Json& one) { one = current(call.books, kind, one); });
}
template <const Kind& kind>
static Json info(Call& call) {
    return current(call, kind);
}
Json tournaments(Call& call) {
    Json both = all<tournament>(call);
    // current() fills in the category only where the record has none. A war with a category of its
    // own is thus left out of this list, though /clan_wars still shows it.
    for (auto& war : all<clanWar>(call))
        if (war["category"] == clanWar.category) both.push_back(war);
    return both;
}

template <const Kind& kind>
static Json standings(Call& call) {
    const Json competition = current(call, kind);
    return call.list("scores", ofSeason(competition["season"]), [&](Json& row) {
        const std::string who = row["scorer"];
        row["category"] = kind.category;
        if (&kind == &tournament) {
            row["player"] = asRow(call.books, who);
            row["fb_id"] = row["player"]["fb_id"];
            row["images"] = row["player"]["images"];
        } else {
            row["clan_war_id"] = competition["_id"];
            row["clan_id"] = who;
            row["clan"] = chosen(call.books.find("clans", who), {"name", "logo_type"});
        }
    });
}

template <const Kind& kind>
static Json rank(Call& call) {
    const Json competition = current(call, kind);
    const std::string season = competition["season"], who = scorer(call, kind, call.player);
    const auto mine = call.books.list("scores", {{"owner", season}, {"scorer", who}});
    // Rank 0 means that there is no score in this season, also for a player without a clan; real
    // ranks begin at 1.
    Json answer = {{"score", 0}, {"rank", 0}, {"total", competition["num_players"]}};
    if (mine.empty()) return answer;
    answer["score"] = mine.front()["score"];
    // Equal scores are ordered by id, so no two share a rank. With 90, 70 under id b and 70 under
    // id a, the row b is second and a is third. Winners are found differently: there, equals stand
    // side by side.
    auto ahead = call.books.base(
        "SELECT count(*) + 1 FROM records WHERE kind = 'scores' AND owner = ?"
        " AND (json_extract(data, '$.\"score\"'), id) > (?, ?)",
        season, mine.front()["score"].get<std::int64_t>(), mine.front()["_id"].get<std::string>());
    ahead.next();
    answer["rank"] = ahead.number(0);
    return answer;
}

template <const Kind& kind>
static Json takePart(Call& call) {
    const Json competition = current(call, kind);
    // Whoever is in this contest already pays nothing more. The record names one contest of each
    // kind, so going from one to another and back costs the price each time.
    if (call.me().value(kind.mine, "") == competition.value("_id", "")) return Json::object();
    for (auto [member, money] : {std::pair("coins_required", "credits"),
                                 {"gems_required", "gems"},
                                 {"tickets_required", "tickets"},
                                 {"money_points_required", "money_points"}})
        if (const std::int64_t price = competition.value(member, 0))
            call.books.add(call.player, money, -price, {"competition", "participate", competition["_id"], call.player});
    call.books.change(call.player, [&](Json& me) { me[kind.mine] = competition["_id"]; });
    return Json::object();
}
template <const Kind& kind>
static Json leave(Call& call) {
    call.books.change(call.player, [&](Json& me) {
        // A late quit from an earlier contest must not take him out of the one he has joined
        // since. Price and scores stay as they are.
        if (me.value(kind.mine, "") == call.id()) me[kind.mine] = "";
    });
    return Json::object();
}

static Json add(Books& books, const std::string& season, const std::string& who, std::int64_t points) {
    Json row = {{"scorer", who}, {"score", 0}};
    // The known row brings its _id along, so saving replaces it and a scorer keeps one row in each
    // season.
    if (auto known = books.list("scores", {{"owner", season}, {"scorer", who}}); !known.empty()) row = known.front();
    row["score"] = row["score"].get<std::int64_t>() + points;
    books.save("scores", row, season);
    return row;
}
// Adds the points to every contest of both kinds without asking whether the player takes part in
// it. With an empty clan the wars are skipped and the tournaments still count.
void addToEach(Books& books, const std::string& player, const std::string& clan, std::int64_t points) {
    for (auto* kind : {&tournament, &clanWar})
        for (auto& competition : books.list(kind->competitions, {}))
            if (auto& who = kind == &tournament ? player : clan; !who.empty())
                add(books, current(books, *kind, competition)["season"], who, points);
}

void leaveWars(Books& books, const std::string& clan) {
    for (auto& competition : books.list(clanWar.competitions, {})) {
        // Only the scores of the seasons running now are removed; those of earlier seasons lie
        // under other names and stay.
        const std::string season = current(books, clanWar, competition)["season"];
        for (auto& score : books.list("scores", {{"owner", season}, {"scorer", clan}}))
            books.remove("scores", score["_id"].get<std::string>());
    }
}

template <const Kind& kind>
static Json score(Call& call, const std::string& player) {
    if (player != call.player && !call.tables.settlesFor(call.player, player)) throw Untimely(403);
    const Json competition = current(call, kind);
    if (call.flag("check_participate") &&
        call.books.player(player).value(kind.mine, "") != competition.value("_id", ""))
        throw Refusal(400, "This player does not take part.");
    const std::string who = scorer(call, kind, player);
    if (who.empty() || !arePointsNew(call, player, {competition["_id"], call.number("scores")})) return Json::object();
    // The tables have the last word on how many points count. A loss of 50 is added as 0: the row
    // is still saved, at 0 for a newcomer, and returned. Points of exactly 0 write nothing and
    // give an empty answer.
    const auto points = call.tables.scores(player, competition["season"], call.number("scores"));
    // Each loser of a round loses nearly what its winner wins: whoever plays much would end below zero.
    return points ? add(call.books, competition["season"], who, std::max<std::int64_t>(points, 0)) : Json::object();
}
template <const Kind& kind>
static Json scoreOfOne(Call& call) {
    // The second {} of the path is read as a player in both routes, also where it follows /clans/.
    // The clan that scores comes from his record.
    return score<kind>(call, call.playerIn(1));
}
template <const Kind& kind>
static Json myScore(Call& call) {
    return score<kind>(call, call.player);
}

std::span<const Route> competitionRoutes() {
    static const Route routes[] = {
        {"GET", "/tournaments", all<tournament>},
        {"GET", "/tournaments/{}/info", info<tournament>},
        {"GET", "/tournaments/{}/scores", standings<tournament>},
        {"GET", "/tournaments/{}/player/rank", rank<tournament>},
        {"POST", "/tournaments/{}/participate", takePart<tournament>},
        {"POST", "/tournaments/{}/quit", leave<tournament>},
        {"POST", "/tournaments/{}/players/{}/scores", scoreOfOne<tournament>},
        {"GET", "/clan_wars", all<clanWar>},
        {"GET", "/clan_wars/{}/info", info<clanWar>},
        {"GET", "/clan_wars/{}/scores", standings<clanWar>},
        {"GET", "/clan_wars/{}/clan/rank", rank<clanWar>},
        {"POST", "/clan_wars/{}/participate", takePart<clanWar>},
        {"POST", "/clan_wars/{}/quit", leave<clanWar>},
        {"POST", "/clan_wars/{}/scores", myScore<clanWar>},
        {"POST", "/clan_wars/{}/clans/{}/scores", scoreOfOne<clanWar>},
    };
    return routes;
}
