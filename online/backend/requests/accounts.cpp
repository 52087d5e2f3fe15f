/*
 * Answers requests about accounts: registering, looking people up, the phone number, friends,
 * blocks and friend requests. The table at the end leads each path to a handler, which reads its
 * input from the Call and works on the documents in its books. Two kinds of id meet here: the
 * lists within an account hold account ids, while friend requests name players, so ownerOf and
 * playerOfUser translate between them. Existing accounts are altered through change(), which
 * loads, edits and saves in one go. A friendship stands in both accounts, and is made and ended on
 * both sides.
 */
#include <algorithm>

#include "online/backend/Accounts.h"
#include "online/backend/Call.h"
#include "online/backend/Logins.h"

// Takes a copy, since the id is wrapped for the answer alone: "7" becomes {"$oid": "7"}. What
// change() saves keeps the plain id.
static Json shown(Json account) {
    account["_id"] = {{"$oid", account["_id"]}};
    return account;
}
static Json me(Call& call) { return shown(call.account()); }
static Json meAndPlayer(Call& call) { return {{"user", me(call)}, {"player", call.me()}}; }

// Rewrites a row of a list in place. Only the fields named here are picked, so email, phone number
// and the lists of friends and blocks stay out of it.
static void asOthersSeeIt(Json& account) {
    Json some = chosen(account, {"player_id", "name", "fb_id", "images", "country_code", "updated_at"});
    account = shown(std::move(some));
}
static Json all(Call& call) { return call.list("users", {}, asOthersSeeIt); }
static Json found(Call& call) {
    const std::string name = call.asked("name");
    if (name.empty()) return Json::array();
    Json users = Json::array();
    // The search finds players, the list below wants accounts: each player is turned into the id
    // of his account.
    for (auto& player : call.books.playersCalled(name))
        users.push_back(call.books.ownerOf("players", player.get<std::string>()));
    return call.list("users", {{"_id", users}}, asOthersSeeIt);
}

static Json open(Call& call, const std::string& username, const std::string& email) {
    const std::string secret = call.text("password"), phone = call.text("ph_no", 30);
    // Counted in bytes: five are refused, six will do. Both checks come before logins.open(), so a
    // refusal here leaves no account behind.
    if (secret.size() < 6) throw Refusal(400, "ID_PasswordTooShort");
    if (username.empty() && email.empty() && phone.empty()) throw Refusal(400, "ID_UsernameValidation");
    const Logins logins{call.books, call.passwordWork, call.caller};
    const std::string user =
        logins.open(firstName(call),
                    {{"username", username}, {"email", email}, {"gender", call.text("gender", 20)}, {"ph_no", phone}});
    // One password for all three, each leading to the same account.
    logins.add("name", username, user, secret);
    logins.add("email", email, user, secret);
    logins.add("phone", phone, user, secret);
    return shown(call.books.need("users", user));
}
static Json registerUser(Call& call) {
    const std::string username = call.text("username", 100);
    if (Accounts::isNameOfBot(username)) throw Refusal(403, "ID_Message_UserAlreadyExist");
    return open(call, username, call.text("email", 200));
}
// Without a name and an email, the check in open() lets only a request with a phone number
// through.
static Json registerPhone(Call& call) { return open(call, "", ""); }

// `what` gets the account as it is stored now, and if it throws, nothing is saved. It must not
// call change() for the same account: the outer save would undo the inner one. What is marked as
// touched is the player's id, not the account's.
static void change(Call& call, const std::string& user, const std::function<void(Json&)>& what) {
    Json account = call.books.need("users", user);
    what(account);
    call.books.save("users", account);
    call.books.touched.insert(call.books.playerOfUser(user));
}

static Json setPhone(Call& call) {
    change(call, call.user, [&](Json& account) { account["ph_no"] = call.text("ph_no", 30); });
    return me(call);
}
// A subscription costs real money, and no way to pay for one is connected here.
static Json subscribe(Call&) { throw Refusal(402, "ID_PaymentNotConfirmed"); }

// ---- friends and blocks: lists of account ids in each account

static std::string otherUser(const Call& call) {
    // The request names a player, but the lists want the id of his account.
    const std::string user = call.books.ownerOf("players", call.playerIn());
    if (user == call.user) throw Refusal(400, "ID_OwnAccount");
    return user;
}
static bool holds(const Json& list, const std::string& id) {
    return std::find(list.begin(), list.end(), id) != list.end();
}
// Keeps an id from standing twice in a list, so take() need only erase the first it finds.
static void put(Json& list, const std::string& id) {
    if (!holds(list, id)) list.push_back(id);
}
static void take(Json& list, const std::string& id) {
    if (auto there = std::find(list.begin(), list.end(), id); there != list.end()) list.erase(there);
}

static Json playersOf(Call& call, const char* list) {
    const Page page = call.page();
    const Json account = call.account();
    Json answer = Json::array();
    // Pages count from 0: with 10 to a page, page 2 starts at entry 20. Widened before
    // multiplying, so that the product does not overflow an int. A start past the end gives an
    // empty page.
    std::size_t at = static_cast<std::size_t>(page.index) * static_cast<std::size_t>(page.count);
    for (int i = 0; i < page.count && at < account[list].size(); ++i, ++at)
        answer.push_back(chosen(call.books.otherPlayer(account[list][at].get<std::string>()), page.fields));
    return answer;
}
static Json friends(Call& call) { return playersOf(call, "friends_list"); }
static Json blocked(Call& call) { return playersOf(call, "blocks_list"); }

static Json block(Call& call) {
    const std::string other = otherUser(call);
    // Counts calls, not new blocks: blocking the same player twice uses up two. A friendship with
    // him stays in the lists.
    call.countToday("blocks", 200);
    change(call, call.user, [&](Json& account) { put(account["blocks_list"], other); });
    return me(call);
}
static Json unblock(Call& call) {
    const std::string other = otherUser(call);
    change(call, call.user, [&](Json& account) { take(account["blocks_list"], other); });
    return me(call);
}

// A request belongs to the player who may answer it.
static std::vector<Books::Condition> open(const std::string& receiver) { return {{"owner", receiver}, {"replied", 0}}; }

static void befriend(Call& call, const std::string& one, const std::string& other) {
    change(call, one, [&](Json& account) { put(account["friends_list"], other); });
    change(call, other, [&](Json& account) { put(account["friends_list"], one); });
}

Json friendRequests(Call& call) {
    // What awaits the caller's answer, not what he has asked of others. Both ids give way to rows
    // about the players.
    return call.list("friend_requests", open(call.player), [&](Json& request) {
        for (auto* side : {"sender", "receiver"}) request[side] = asRow(call.books, request[side]);
    });
}

// Whoever is not refused gets the same empty object, so the answer does not tell him whether he is
// blocked, already a friend or has just asked.
static Json askFriend(Call& call) {
    const std::string other = otherUser(call), receiver = call.books.playerOfUser(other);
    const Json account = call.books.need("users", other);
    if (holds(account["friends_list"], call.user)) return Json::object();
    if (holds(account["blocks_list"], call.user)) return Json::object();  // he hears nothing of it
    // Takes ids of players, not accounts. Answered requests do not count, so after a no he may ask
    // again.
    const auto asked = [&](const std::string& sender, const std::string& whom) {
        auto conditions = open(whom);
        conditions.push_back({"sender", sender});
        return call.books.list("friend_requests", conditions);
    };
    // If A has asked B and B now asks A, A's request is closed as accepted and no second one is
    // made.
    if (auto requests = asked(receiver, call.player); !requests.empty()) {  // both want it
        requests[0]["replied"] = requests[0]["respond_status"] = true;
        call.books.save("friend_requests", requests[0]);
        befriend(call, call.user, other);
        return Json::object();
    }
    if (!asked(call.player, receiver).empty()) return Json::object();
    // Comes after the ways out above, so that repeating a request or agreeing to one uses up
    // nothing.
    call.countToday("friend requests", 500);
    Json request = {{"sender", call.player}, {"receiver", receiver}, {"replied", false}, {"respond_status", false}};
    // The receiver is its owner, by which open() finds it.
    call.books.save("friend_requests", request, receiver);
    return Json::object();
}

static Json answerFriend(Call& call) {
    Json request = call.books.need("friend_requests", call.id());
    if (request["receiver"] != call.player) throw Refusal(403, "This request was made to somebody else.");
    // The first answer stands: a yes after a no changes nothing.
    if (request["replied"] == true) return Json::object();
    request["replied"] = true;
    request["respond_status"] = call.flag("respond_status");
    // A no is saved as well, which takes the request out of the open ones.
    call.books.save("friend_requests", request);
    if (call.flag("respond_status"))
        befriend(call, call.user, call.books.ownerOf("players", request["sender"].get<std::string>()));
    return Json::object();
}

static Json endFriendship(Call& call) {
    const std::string other = otherUser(call);
    // If they were no friends, nothing is taken and the answer is the same. Blocks and open
    // requests stay.
    change(call, call.user, [&](Json& account) { take(account["friends_list"], other); });
    change(call, other, [&](Json& account) { take(account["friends_list"], call.user); });
    return Json::object();
}

std::span<const Route> accountRoutes() {
    // Static, because the span only points at the table and would outlive a local one. The gap in
    // a friend request's path stands for a player when asking, but for the request itself when
    // responding.
    static const Route routes[] = {
        {"GET", "/users/me", me},
        {"GET", "/users/me/player", meAndPlayer},
        {"GET", "/users", all},
        {"GET", "/users/find", found},
        {"POST", "/users/register", registerUser, Route::Nobody},
        {"POST", "/users/register/phone", registerPhone, Route::Nobody},
        {"POST", "/users/phones", setPhone},
        {"POST", "/users/subscriptions", subscribe},
        {"GET", "/users/friends", friends},
        {"POST", "/users/friends/{}/remove", endFriendship},
        {"GET", "/users/blocked_users", blocked},
        {"POST", "/users/blocked_users/{}", block},
        {"POST", "/users/blocked_users/{}/remove", unblock},
        {"GET", "/users/friend_requests", friendRequests},
        {"POST", "/users/friend_requests/{}", askFriend},
        {"POST", "/users/friend_requests/{}/respond", answerFriend},
    };
    return routes;
}
