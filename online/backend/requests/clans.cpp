/*
 * Clans are founded, joined by request, paid into, shared out and ended here. Who belongs to a
 * clan stands in the clan_id of each player's record, not in the clan, so members are found by a
 * query; the clan's own record names its owner in player_id. myClan and myOwnClan refuse a caller
 * who has no clan or does not own it. Money enters the pool through donate and leaves it through
 * share, which distribute and quit both use.
 */
#include <algorithm>

#include "online/backend/Call.h"
#include "online/backend/Catalogue.h"

// A clan's pool is a balance like a player's, under the clan's id.

static std::vector<std::string> membersOf(Call& call, const std::string& clan) {
    // The clan must not be empty: join() stores an empty string for those who leave, and an empty
    // id would match all of them.
    std::vector<std::string> ids;
    for (auto row = call.books.base("SELECT id FROM records WHERE kind = 'players'"
                                    " AND json_extract(data, '$.\"clan_id\"') = ?",
                                    clan);
         row.next();)
        ids.push_back(row.text(0));
    return ids;
}

// The clan comes by value: balances, owner and members are added to the answer alone. update()
// therefore saves before it calls this, or they would end up in the stored record.
static Json complete(Call& call, Json clan) {
    const std::string id = clan["_id"];
    for (auto* money : {"credits", "gems"}) clan[money] = call.books.balance(id, money);
    clan["player"] = asRow(call.books, clan["player_id"]);
    clan["members"] = membersOf(call, id);
    return clan;
}

static Json myClan(Call& call) {
    const std::string id = call.me().value("clan_id", "");
    if (id.empty()) throw Refusal(404, "ID_YouDontHaveClan");
    return call.books.need("clans", id);
}
static Json myOwnClan(Call& call) {
    Json clan = myClan(call);
    if (clan["player_id"] != call.player) throw Refusal(403, "ID_ClanOwnerOnly");
    return clan;
}

// An empty clan means that the player belongs to none; quit and kick use it that way.
static void join(Call& call, const std::string& player, const std::string& clan) {
    call.books.change(player, [&](Json& record) { record["clan_id"] = clan; });
}

// Founds the clan and makes the owner its first member. It takes no fee and does not ask whether
// he is in a clan already; create() does both before it calls this.
std::string openClan(Books& books, const std::string& owner, const Json& about) {
    Json clan = {{"name", about["name"]},           {"title", about["name"]}, {"description", about["description"]},
                 {"logo_type", about["logo_type"]}, {"player_id", owner},     {"fees", 0},
                 {"donators", Json::array()},       {"active", true}};
    // Saving gives the clan its _id, which the next lines need, so it has to come first.
    books.save("clans", clan);
    books.change(owner, [&](Json& record) { record["clan_id"] = clan["_id"]; });
    return clan["_id"];
}

// The logos of a pack are for those who have bought it.
static std::string logo(Call& call) {
    const std::string name = call.text("logo_type", 100);
    const Json packs = call.me()["custom_data"].value("clan_logo_packs", Json::array());
    if (name.starts_with("icon_clan_pack01") && std::find(packs.begin(), packs.end(), "pack_01") == packs.end())
        throw Refusal(400, "ID_LogoPackNeeded");
    return name;
}

static Json create(Call& call) {
    if (!call.me().value("clan_id", "").empty()) throw Refusal(400, "ID_InAClanAlready");
    const std::string name = call.text("title", 100);
    if (name.empty()) throw Refusal(400, "ID_ClanNeedsAName");
    // A fee of 0, or none in the settings, makes founding free and skips the price check as well.
    if (const std::int64_t fee = settings("application").value("clan_creation_fees", 0)) {
        call.checkPrice(fee);
        call.books.add(call.player, "gems", -fee, call.reason());
    }
    openClan(call.books, call.player,
             {{"name", name}, {"description", call.text("description")}, {"logo_type", logo(call)}});
    return call.me();
}

static Json update(Call& call) {
    Json clan = myOwnClan(call);
    if (clan["_id"] != call.id()) throw Refusal(403, "This is another clan.");
    clan["logo_type"] = logo(call);
    clan["description"] = call.text("description");
    call.books.save("clans", clan);
    return complete(call, clan);
}

// In equal parts; what cannot be shared, or is too much for a day, stays in the pool. False: nobody may get more today.
static bool share(Call& call, const std::string& clan) {
    const auto members = membersOf(call, clan);
    // bDue tells that a whole part was there for each member, bShared that somebody got one. Only
    // due and not shared gives false. A pool too small to give everyone 1 gives true, since no
    // limit stood in the way.
    bool bDue = false, bShared = false;
    // With 100 credits and 3 members the share is 33, and 1 stays. A member who may get only 10
    // more today leaves another 23 in the pool. The share is worked out once before the loop, so
    // the payments do not shrink the later parts. Both callers pass the clan of the calling
    // player, so there is at least one member to divide by; the cast keeps the division signed.
    for (const std::string money : {"credits", "gems"})
        if (const std::int64_t share = call.books.balance(clan, money) / static_cast<std::int64_t>(members.size()))
            for (auto& member : members) {
                const std::int64_t part = std::min(share, mayStillGet(call, member, money));
                bDue = true;
                if (part == 0) continue;
                bShared = true;
                call.books.move(clan, money, member, money, part, {"clan", "distribute", clan, call.player});
                if (member != call.player)
                    call.notify(member, "gift_credits_received",
                                money == "gems" ? "ID_ReceivedGems" : "ID_ReceivedCredits", call.player, money, part);
            }
    return bShared || !bDue;
}

// When its owner goes the clan ends, and its pool goes to the members.
static Json quit(Call& call) {
    const Json clan = myClan(call);
    const std::string id = clan["_id"];
    // A member who is not the owner just leaves; pool, scores and requests stay as they are.
    if (clan["player_id"] != call.player) {
        join(call, call.player, "");
        return call.me();
    }
    // This has to come before the sharing: looking at the wars can end a season and pay its prize
    // into this pool, and the money would otherwise be left under a clan that is gone.
    leaveWars(call.books, id);
    share(call, id);
    // What share() left over goes to the owner, each kind of money whole or not at all. If 5 gems
    // are left and he may get only 3 more today, he cannot quit yet.
    for (const std::string money : {"credits", "gems"})
        if (const auto rest = call.books.balance(id, money)) {
            if (rest > mayStillGet(call, call.player, money)) throw Refusal(400, "ID_DailyTransferLimit");
            call.books.move(id, money, call.player, money, rest, {"clan", "distribute", id, call.player});
        }
    // The list of ids is complete before the first record changes. The owner is in it too, so the
    // answer below shows him without a clan.
    for (auto& member : membersOf(call, id)) join(call, member, "");
    // ask() stores requests with the clan's id as their owner, which is what this goes by.
    call.books.base.run("DELETE FROM records WHERE kind = 'clan_requests' AND owner = ?", id);
    call.books.remove("clans", id);
    return call.me();
}

static Json donate(Call& call) {
    Json clan = myClan(call);
    const std::string money = call.text("type");
    if (money != "credits" && money != "gems") throw Refusal(400, "There is no such money.");
    // A donation that was already counted ends here, before the daily count and before any money
    // moves, so a phone may send it again.
    if (!call.books.isNew(call.player, call.once(), {"clan", clan["_id"], money, call.number("amount")}))
        return call.me();
    call.countMove();
    call.books.move(call.player, money, clan["_id"].get<std::string>(), money, call.number("amount"), call.reason());
    // Taking the donor out before adding him keeps each name once, with the latest donor last:
    // after A gives again, A, B, C becomes B, C, A.
    clan["donators"].erase(std::remove(clan["donators"].begin(), clan["donators"].end(), call.player),
                           clan["donators"].end());
    clan["donators"].push_back(call.player);
    call.books.save("clans", clan);
    return call.me();
}

static Json distribute(Call& call) {
    if (!share(call, myOwnClan(call)["_id"])) throw Refusal(400, "ID_DailyTransferLimit");
    return Json::object();
}

static Json ask(Call& call) {
    const Json clan = call.books.find("clans", call.id());
    if (clan.is_null()) throw Refusal(404, "ID_ClanGone");
    if (!call.me().value("clan_id", "").empty()) throw Refusal(400, "ID_InAClanAlready");
    // Asking the same clan again while a request is open gets the same answer and makes no second
    // one. It does not use up the daily count either, which comes after this.
    if (!call.books.list("clan_requests", {{"owner", call.id()}, {"player_id", call.player}, {"replied", 0}}).empty())
        return Json::object();
    call.countToday("clan requests", 200);
    Json request = {
        {"clan_id", clan["_id"]}, {"player_id", call.player}, {"replied", false}, {"respond_status", false}};
    call.books.save("clan_requests", request, call.id());
    return Json::object();
}

static Json respond(Call& call) {
    const Json clan = myOwnClan(call);
    Json request = call.books.need("clan_requests", call.id());
    if (request["clan_id"] != clan["_id"]) throw Refusal(403, "This request was made to another clan.");
    // The first answer stands: a second one, even a different one, changes nothing.
    if (request["replied"] == true) return Json::object();
    const std::string player = request["player_id"];
    const bool accepted = call.flag("respond_status");
    request["replied"] = true;
    request["respond_status"] = accepted;
    call.books.save("clan_requests", request);
    if (accepted) {
        // He may have joined or founded a clan since he asked. A record holds one clan_id, so
        // joining would silently take him out of the other.
        if (!call.books.player(player).value("clan_id", "").empty()) throw Refusal(400, "ID_PlayerHasAClan");
        join(call, player, clan["_id"]);
    }
    return Json::object();
}

static Json kick(Call& call) {
    const std::string player = call.playerIn();
    const Json clan = myOwnClan(call);
    // Otherwise the clan would still name him as owner while his own record named no clan, and
    // myOwnClan would refuse him. He leaves through quit(), which ends the clan.
    if (player == call.player) throw Refusal(400, "The owner stays.");
    if (call.books.player(player)["clan_id"] == clan["_id"]) join(call, player, "");  // else he has just left
    return Json::object();
}

static Json all(Call& call) {
    return call.list("clans", {}, [&](Json& clan) { clan = complete(call, clan); });
}
static Json found(Call& call) {
    return call.list("clans", {{"_id", call.books.clansCalled(call.asked("name"))}},
                     [&](Json& clan) { clan = complete(call, clan); });
}
static Json mine(Call& call) { return complete(call, myClan(call)); }
static Json members(Call& call) {
    return call.list("players", {{"clan_id", myClan(call)["_id"]}},
                     [&](Json& player) { player = call.books.otherPlayer(player["_id"].get<std::string>()); });
}

// The open ones to the clan that the player owns; everybody else has none.
Json clanRequests(Call& call) {
    const std::string id = call.me().value("clan_id", "");
    if (id.empty() || call.books.need("clans", id)["player_id"] != call.player) return Json::array();
    return call.list("clan_requests", {{"owner", id}, {"replied", 0}},
                     [&](Json& request) { request["player"] = asRow(call.books, request["player_id"]); });
}

static Json messages(Call& call) { return call.list("clan_messages", {{"owner", myClan(call)["_id"]}}); }
static Json addMessage(Call& call) {
    mayTalk(call);
    call.countToday("clan messages", 2000);
    Json line = call.message();
    // The clan's id is stored as the owner of the line, and messages() finds it by that.
    call.books.save("clan_messages", line, myClan(call)["_id"].get<std::string>());
    return line;
}

std::span<const Route> clanRoutes() {
    static const Route routes[] = {
        {"POST", "/clans", create},
        {"POST", "/clans/{}/update", update},
        {"POST", "/clans/quit", quit},
        {"POST", "/clans/donate", donate},
        {"POST", "/clans/distribute", distribute},
        {"POST", "/clans/{}/requests", ask},
        {"POST", "/clans/requests/{}/respond", respond},
        {"POST", "/clans/players/{}/kick", kick},
        {"GET", "/clans", all},
        {"GET", "/clans/find", found},
        {"GET", "/clans/me", mine},
        {"GET", "/clans/members", members},
        {"GET", "/clans/requests", clanRequests},
        {"GET", "/clans/messages", messages},
        {"POST", "/clans/messages", addMessage},
    };
    return routes;
}
