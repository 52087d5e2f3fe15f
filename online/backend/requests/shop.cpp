/*
 * Sells goods and presents for credits or gems, and keeps the places where a player shows his
 * goods. What he owns is a list of ids in his record: buy() adds to it; mine(), myItems() and
 * show() read it. A sent present becomes two records, the giver's and the receiver's, and a claim
 * turns the receiver's into half the value. buy(), claimGift() and sendGift() ask isNew() before
 * they move money, so that a repeated request does not pay twice.
 */
#include <algorithm>

#include "online/backend/Call.h"
#include "online/backend/Catalogue.h"

// Goods of one kind, and the list of a player's record that names those he owns.
struct Goods {
    const char* kind;
    const char* owned;
};
// The templates below take these by reference as arguments, which needs static storage.
static constexpr Goods avaters{"avaters", "avater_ids"}, stickerGroups{"sticker_groups", "sticker_group_ids"},
    items{"sellable_items", "sellable_item_ids"};

static bool owns(const Json& player, const Goods& goods, const std::string& id) {
    const Json& list = player[goods.owned];
    return std::find(list.begin(), list.end(), id) != list.end();
}

// The signed-in player pays, `receiver` owns it from now on.
static void buy(Call& call, const Goods& goods, const std::string& receiver, const std::string& money) {
    const std::string id = call.id();
    // The key covers goods, receiver and currency. A repeat returns quietly, and the request is
    // answered with the player as he stands.
    if (!call.books.isNew(call.player, call.once(), {"buy", goods.kind, id, receiver, money})) return;
    // Looks only among the present goods: those under formerly(kind) can be listed but not bought.
    const Json good = call.books.need(goods.kind, id);
    if (owns(call.books.player(receiver), goods, id)) throw Refusal(409, "ID_AlreadyBought");
    // In buyOne() the client names the currency, so any name but these two gives 0 and is refused
    // below. So is a currency without a price: a good that has only gems 50, asked for in credits,
    // costs 0.
    const std::int64_t price = money == "gems" || money == "credits" ? good.value(money, 0) : 0;
    if (price <= 0) throw Refusal(400, "This is not sold for such money.");
    call.checkPrice(price);
    // Charged before the goods are handed over: if this throws, the receiver's list is unchanged.
    call.books.add(call.player, money, -price, {"buy", goods.kind, id, call.player});
    call.books.change(receiver, [&](Json& player) { player[goods.owned].push_back(id); });
}

template <const Goods& goods>
static Json all(Call& call) {
    return call.list(goods.kind);
}
// Also what is sold no more.
static Json listEver(Call& call, const char* kind, const std::vector<Books::Condition>& conditions) {
    Json all = call.list(kind, conditions);
    for (auto& one : call.list(formerly(kind), conditions)) all.push_back(one);
    return all;
}
template <const Goods& goods>
static Json mine(Call& call) {
    // The whole list of owned ids is one condition, which any of them meets.
    return listEver(call, goods.kind, {{"_id", call.me()[goods.owned]}});
}
template <const Goods& goods>
static Json buyOne(Call& call) {
    buy(call, goods, call.player, call.text("type"));
    return call.me();
}
template <const Goods& goods>
static Json give(Call& call) {
    // Gifts are paid in gems, whatever the client sends.
    buy(call, goods, call.playerIn(1), "gems");
    return call.me();
}

// What an avatar wears: pictures by the names that its figure asks for.
static Json bundle(Call& call) { return call.books.need("avaters", call.id())["parts"]; }

static std::vector<Books::Condition> ofType(const Call& call) {
    const std::string type = call.asked("type");
    return type.empty() ? std::vector<Books::Condition>() : std::vector<Books::Condition>{{"type", type}};
}
static Json allItems(Call& call) { return call.list("sellable_items", ofType(call)); }
static Json myItems(Call& call) {
    auto conditions = ofType(call);
    conditions.push_back({"_id", call.me()["sellable_item_ids"]});
    return listEver(call, "sellable_items", conditions);
}
static Json stickers(Call& call) { return listEver(call, "stickers", {{"sticker_group_id", call.id()}}); }

// ---- the six places of a profile where a player shows what he owns

static constexpr int places = 6;

static Json shown(Call& call) {
    return call.list("my_sellable_items", {{"owner", call.player}}, [&](Json& record) {
        record["sellable_item"] = findEver(call.books, "sellable_items", record["sellable_item_id"]);
    });
}

static Json show(Call& call) {
    const std::string item = call.id();
    const std::int64_t place = call.number("index");
    if (place < 0 || place >= places) throw Refusal(400, "There is no such place.");
    if (!owns(call.me(), items, item)) throw Refusal(403, "This is not yours.");
    // Clears the place and also the item's former place, so that neither is recorded twice. With A
    // at 0 and B at 3, showing A at 3 removes both records and leaves only A at 3.
    for (auto& record : call.books.list("my_sellable_items", {{"owner", call.player}}))
        if (record["index"] == place || record["sellable_item_id"] == item)
            call.books.remove("my_sellable_items", record["_id"].get<std::string>());
    Json record = {{"player_id", call.player}, {"sellable_item_id", item}, {"index", place}};
    call.books.save("my_sellable_items", record, call.player);
    return record;
}

static Json hide(Call& call) {
    // The id here is that of the shown record, not of the item as in show(). One already gone is
    // answered like a removal.
    if (call.books.find("my_sellable_items", call.id()).is_null()) return Json::object();  // on another phone
    if (call.books.ownerOf("my_sellable_items", call.id()) != call.player) throw Refusal(404, "This is not shown.");
    call.books.remove("my_sellable_items", call.id());
    return Json::object();
}

// ---- presents at a table. Whoever gets one may claim half of its value.

static Json gifts(Call& call) {
    call.addFields("credits,gems");  // the button shows what it is worth
    return call.list("ingame_gifts");
}

static Json myGifts(Call& call) {
    return call.list("ingame_gift_transactions", {{"owner", call.player}}, [&](Json& given) {
        given["ingame_gift"] = findEver(call.books, "ingame_gifts", given["ingame_gift_id"]);
    });
}

// False: he has got enough from others today.
static bool isClaimed(Call& call, const Json& given) {
    // A present may go off sale between sending and claiming, and still has to be found.
    const Json gift = needEver(call.books, "ingame_gifts", given["ingame_gift_id"]);
    const char* money = gift.value("credits", 0) > 0 ? "credits" : "gems";
    // Rounds down: a present of 25 gives 12.
    const std::int64_t half = gift.value(money, 0) / 2;
    // All or nothing: if 12 are due and only 10 may still come today, nothing is paid and the
    // record stays for a later claim.
    if (half > mayStillGet(call, call.player, money)) return false;
    call.books.add(call.player, money, half, {"ingame_gift", "claim", gift["_id"], call.player});
    // With the record gone, a claim under another once key finds nothing to pay.
    call.books.remove("ingame_gift_transactions", given["_id"].get<std::string>());
    return true;
}

static Json claimGift(Call& call) {
    const std::string id = call.text("reason_primary");
    if (!call.books.isNew(call.player, call.once(), {"claim", id})) return call.me();
    // Both copies name the receiver in player_id_to, so the owner is checked as well; otherwise
    // the giver's copy could pay out a second time.
    const Json given = call.books.need("ingame_gift_transactions", id);
    // The giver keeps a record of his own.
    if (call.books.ownerOf("ingame_gift_transactions", id) != call.player || given["player_id_to"] != call.player ||
        given["ingame_gift_id"] != call.id())
        throw Refusal(403, "This present is not for you.");
    if (!isClaimed(call, given)) throw Refusal(400, "ID_DailyTransferLimit");
    return call.me();
}
static Json claimAllGifts(Call& call) {
    // Selects by both, since the player also owns copies of what he sent. The first present that
    // does not fit ends the run, even if a smaller one follows: with 30 left, a 50 stops the 5
    // behind it.
    for (auto& given :
         call.books.list("ingame_gift_transactions", {{"owner", call.player}, {"player_id_to", call.player}},
                         {"updated_at", true, 0, 100, {}}))
        if (!isClaimed(call, given)) break;
    return call.me();
}

static Json sendGift(Call& call) {
    const Json gift = call.books.need("ingame_gifts", call.id()),
               receivers = call.body.value("receiver_player_ids", Json());
    if (!receivers.is_array() || receivers.empty() || receivers.size() > places) throw Refusal(400, "Who gets it?");
    const std::string money = gift.value("credits", 0) > 0 ? "credits" : "gems";
    const Json me = call.me();
    // Asked before countMove(), so a repeat is neither counted nor paid.
    if (!call.books.isNew(call.player, call.once(), {"gift", gift["_id"], receivers})) return me;
    call.countMove();
    // Each receiver is paid for separately: a present of 20 for three players costs 60.
    for (auto& id : receivers) {
        const std::string receiver = call.books.playerId(id.get<std::string>());
        const Json other = call.books.player(receiver);
        call.books.add(call.player, money, -gift.value(money, 0), {"ingame_gift", "send", gift["_id"], call.player});
        Json given = {{"player_id_from", call.player}, {"player_id_to", receiver},
                      {"sender_name", me["name"]},     {"receiver_name", other["name"]},
                      {"sender_fb_id", me["fb_id"]},   {"receiver_fb_id", other["fb_id"]},
                      {"ingame_gift_id", gift["_id"]}};
        for (auto& owner : {receiver, call.player}) {
            // The first save leaves its _id in the record. Without the erase the second save would
            // write to that same record instead of making another.
            given.erase("_id");
            call.books.save("ingame_gift_transactions", given, owner);
        }
    }
    return call.me();
}

std::span<const Route> shopRoutes() {
    static const Route routes[] = {
        {"GET", "/avaters", all<avaters>},
        {"GET", "/bundles/{}", bundle, Route::Nobody},
        {"GET", "/avaters/me", mine<avaters>},
        {"POST", "/avaters/{}/buy", buyOne<avaters>},
        {"POST", "/avaters/{}/gift/{}", give<avaters>},
        {"GET", "/sticker_groups", all<stickerGroups>},
        {"GET", "/sticker_groups/me", mine<stickerGroups>},
        {"POST", "/sticker_groups/{}/buy", buyOne<stickerGroups>},
        {"GET", "/sticker_groups/{}/stickers", stickers},
        {"GET", "/sellable_items", allItems},
        {"GET", "/sellable_items/me", myItems},
        {"POST", "/sellable_items/{}/buy", buyOne<items>},
        {"POST", "/sellable_items/{}/gift/{}", give<items>},
        {"GET", "/my_sellable_items", shown},
        {"POST", "/my_sellable_items/{}/update", show},
        {"POST", "/my_sellable_items/{}/delete", hide},
        {"GET", "/ingame_gifts", gifts},
        {"GET", "/ingame_gifts/me", myGifts},
        {"POST", "/ingame_gifts/{}/claim", claimGift},
        {"POST", "/ingame_gifts/claim/all", claimAllGifts},
        {"POST", "/ingame_gifts/{}/send/players", sendGift},
    };
    return routes;
}
