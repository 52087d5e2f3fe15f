/*
 * Lists, counts, deletes and sends the notices that players receive, and lists the news. Reading
 * and deleting are bound to the caller as owner, so nobody reaches another player's notices.
 * Sending goes the other way: it finds the receiver's user record, looks at its block list and
 * only then notifies.
 */
#include <algorithm>

#include "online/backend/Call.h"

static Json notices(Call& call) {
    std::vector<Books::Condition> conditions{{"owner", call.player}};
    if (auto types = call.asked("type_filters"); !types.empty()) {
        Json list = Json::array();
        std::string name;
        // The added comma closes the last name: "a,b" becomes "a,b," and gives two entries.
        // exchange hands over the name and empties it for the next.
        for (char c : types + ",")
            if (c != ',')
                name += c;
            else
                list.push_back(std::exchange(name, {}));
        conditions.push_back({"type", list});
    }
    return call.list("notifications", conditions, [&](Json& notice) {
        // Replaces what stands for each of the two players by the row that asRow makes of it.
        for (auto* side : {"player", "player_to"}) notice[side] = asRow(call.books, notice[side]);
    });
}

static Json count(Call& call) {
    // The inner limit stops the search early, so 1500 notices are reported as 1000.
    auto row = call.books.base(
        "SELECT count(*) FROM (SELECT 1 FROM records WHERE kind = 'notifications' AND owner = ? LIMIT 1000)",
        call.player);
    return row.next() ? row.number(0) : 0;
}

static Json remove(Call& call) {
    // The owner is part of the condition: the id of somebody else's notice deletes nothing and
    // gets the same empty answer.
    call.books.base.run("DELETE FROM records WHERE kind = 'notifications' AND id = ? AND owner = ?", call.id(),
                        call.player);
    return Json::object();
}
static Json removeAll(Call& call) {
    call.books.base.run("DELETE FROM records WHERE kind = 'notifications' AND owner = ?", call.player);
    return Json::object();
}

// Only what one player may say to another: notices about money come from the back-end alone.
static Json send(Call& call) {
    const std::string type = call.text("type");
    if (type != "private_message" && type != "clan_message") throw Refusal(400, "Nobody can send such a notice.");
    mayTalk(call);
    // Counted before the block list is read, so messages that a receiver has blocked use up the
    // day's number too.
    call.countToday("notices", 2000);
    const std::string receiver = call.playerIn();
    // Blocks are kept with the user and not the player, so the receiver's owner is looked up first
    // and the caller is compared by his user.
    const Json blocks = call.books.need("users", call.books.ownerOf("players", receiver))["blocks_list"];
    if (std::find(blocks.begin(), blocks.end(), call.user) != blocks.end()) return Json::object();  // unheard of
    call.notify(receiver, type, call.text("message"), call.player);
    return Json::object();
}

static Json news(Call& call) { return call.list("notes"); }

std::span<const Route> noticeRoutes() {
    static const Route routes[] = {
        {"GET", "/notifications/me", notices},
        {"GET", "/notifications/me/count", count},
        {"POST", "/notifications/{}/delete", remove},
        {"POST", "/notifications/delete/all", removeAll},
        {"POST", "/notifications/send/players/{}", send},
        {"GET", "/notes", news},
    };
    return routes;
}
