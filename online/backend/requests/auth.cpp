/*
 * Every way of signing in ends in session(), which answers with a token, the user's account and
 * the player's record. What differs is how the user id is found: by the caller's own token, by the
 * device, by name and password, or by a social id together with the phone. Password logins are
 * also held back by counters of earlier failures, kept per name, per address or per known phone.
 * authRoutes() lists the handlers, and authorize is the one not marked Route::Nobody.
 */
#include "engine/storage/unicode.h"
#include "online/backend/Attempts.h"
#include "online/backend/Call.h"
#include "online/backend/Logins.h"

static Json session(Call& call, const std::string& user, const std::string& token) {
    Json account = call.books.need("users", user);
    // The answer carries the id as an object with the member $oid, while the books are asked with
    // the bare string.
    account["_id"] = {{"$oid", user}};
    return {{"token", token}, {"user", account}, {"player", call.books.player(user)}};
}
static Json session(Call& call, const std::string& user) {
    return session(call, user, Logins{call.books}.newSession(user));
}

static Json authorize(Call& call) { return session(call, call.user, call.token); }

static Json guest(Call& call) {
    const std::string device = call.text("guest_device_id");
    if (device.empty()) throw Refusal(400, "This device has no name.");
    return session(call, Logins{call.books, nullptr, call.caller}.guest(device));
}

// Whoever guesses waits longer and longer: for this name, and from this address, which an operator gives to many.
static void mayTry(const Attempts& attempts, const std::string& what, int people) {
    using namespace std::chrono_literals;
    // All three windows are looked at, and one full window is enough to refuse. With people = 1
    // the sixth try within a minute is refused; with people = 20 the limits are 100, 400 and 1200.
    for (auto [within, most] : {std::pair<std::chrono::seconds, int>{1min, 5}, {1h, 20}, {24h, 60}})
        if (attempts.count(what, within) >= most * people) throw Refusal(429, "ID_TooManyTries");
}

static constexpr int mostDevices = 20;  // in a day

static Json password(Call& call) {
    const std::string name = call.text("email");
    const Attempts attempts{call.books};
    // On a phone that has opened this account before, the guesses of others keep nobody out.
    const std::string here = fingerprint(call.device + " " + lower(name)), opened = "opened on " + here;
    const bool isKnown = !call.device.empty() && !call.books.remembered(opened).empty();
    // A phone that has opened this account counts its failures under its own key. Any other phone
    // counts against the name and, if the address is known, against that too with twenty times the
    // limit.
    std::vector<std::pair<std::string, int>> tries{{isKnown ? "password on " + here : "password of " + lower(name), 1}};
    if (!call.caller.empty() && !isKnown) tries.emplace_back("passwords from " + call.caller, 20);
    // This comes before the password is checked, so a full counter refuses the right password as
    // well.
    for (auto& [what, people] : tries) mayTry(attempts, what, people);
    const std::string user = Logins{call.books, call.passwordWork}.check(name, call.text("password"));
    if (!user.empty()) {
        const std::string devices = "new devices of " + user;
        // Past the daily limit the login still succeeds, but the phone stays unknown and goes on
        // sharing the counters of the name.
        if (!call.device.empty() && !isKnown && attempts.count(devices) < mostDevices) {
            call.books.remember(opened, call.books.timeText());
            attempts.add(devices);
        }
        return session(call, user);
    }
    for (auto& [what, people] : tries) attempts.add(what);
    throw Refusal(401, "ID_WrongLogin", true);
}

// Everybody can read a social id, and nothing here proves that it is the caller's own. So it names an account of this
// phone alone: with it nobody opens another's, and nobody keeps its owner out.
static Json social(Call& call, const std::string& kind, const std::string& id, Json more) {
    // Without a device the fingerprint would be the same for all such callers, and the id alone
    // would name the account.
    if (id.empty() || call.device.empty()) throw Refusal(400, "This account has no name.");
    const Logins logins{call.books, nullptr, call.caller};
    const std::string way = kind + " device", here = id + " " + fingerprint(call.device);
    std::string user = logins.userOf(way, here);
    if (user.empty()) {
        more["email"] = call.text("email", 200);
        user = logins.open(firstName(call), more);
        // From now on userOf finds the account for this id on this phone. The same id on another
        // phone has another key and opens another account.
        logins.add(way, here, user);
    }
    return session(call, user);
}
static constexpr std::size_t longestProfile = 16 * 1024;  // it stays with the account
static Json facebook(Call& call) {
    const std::string id = call.text("fb_id");
    const Json profile = call.body.value("fb_profile", Json::object());
    if (profile.dump().size() > longestProfile) throw Refusal(400, "ID_TextTooLong");
    return social(call, "facebook", id, {{"fb_id", id}, {"fb_profile", profile}});
}
static Json apple(Call& call) { return social(call, "apple", call.text("apple_user_id"), Json::object()); }

static Json logout(Call& call) {
    Logins{call.books}.endSession(call.token);
    return Json::object();
}

static Json checkConnection(Call&) { return Json::object(); }

std::span<const Route> authRoutes() {
    // It must be static, because the returned span only points at the table.
    static const Route routes[] = {
        {"POST", "/auth/authorize", authorize},
        {"POST", "/auth/guest", guest, Route::Nobody},
        {"POST", "/auth", password, Route::Nobody},
        {"POST", "/auth/facebook", facebook, Route::Nobody},
        {"POST", "/auth/appleid", apple, Route::Nobody},
        {"POST", "/auth/logout", logout, Route::Nobody},
        {"GET", "/heartbeats/check_connection", checkConnection, Route::Nobody},
    };
    return routes;
}
