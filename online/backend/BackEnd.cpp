/*
 * Takes a request from its address to its answer, and gives the room service and others a way into
 * the same books. answer first tries pictures, then lets read find the route and the caller, and
 * runs the handler within one database change. Refusals and errors thrown by either become a
 * status there. Players touched on the way are collected in the books and reported by tellNews
 * once the change has been kept. change does the same for what comes from outside a request.
 */
#include "online/backend/BackEnd.h"

#include <array>
#include <iostream>

#include "online/backend/Call.h"
#include "online/backend/Inside.h"
#include "online/backend/Logins.h"
#include "online/backend/Pictures.h"
#include "online/backend/Signature.h"

static constexpr std::size_t longestBody = 256 * 1024, mostParameters = 100;
static constexpr std::size_t longestHost = 300;    // it stands before every picture of an answer
static constexpr std::size_t longestDevice = 200;  // it stands in the books

// Names are compared exactly as they stand, the first match counts, and a header that is missing
// reads as empty.
static std::string header(const WebRequest& request, std::string_view name) {
    for (auto& [key, value] : request.headers)
        if (key == name) return value;
    return {};
}

// %41 becomes A, while a percent sign without two hex digits after it stays as it is, and so does
// a plus sign.
static std::string unescaped(std::string_view text) {
    const auto digit = [](char c) {
        return c >= '0' && c <= '9'   ? c - '0'
               : c >= 'A' && c <= 'F' ? c - 'A' + 10
               : c >= 'a' && c <= 'f' ? c - 'a' + 10
                                      : -1;
    };
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i)
        if (text[i] == '%' && i + 2 < text.size() && digit(text[i + 1]) >= 0 && digit(text[i + 2]) >= 0) {
            plain += static_cast<char>(digit(text[i + 1]) * 16 + digit(text[i + 2]));
            i += 2;
        } else {
            plain += text[i];
        }
    return plain;
}

// Gives at least one part, and empty ones too: /a//b makes four, the first and third empty. The
// parts are views, so the text must outlive them.
static std::vector<std::string_view> split(std::string_view text, char by) {
    std::vector<std::string_view> parts;
    for (std::size_t end; (end = text.find(by)) != text.npos; text.remove_prefix(end + 1))
        parts.push_back(text.substr(0, end));
    parts.push_back(text);
    return parts;
}

// The route of this path with the fewest open segments.
static const Route* routeOf(std::string_view method, std::string_view path, std::vector<std::string>& ids) {
    // Split before unescaping, so an escaped slash within an id doesn't make another segment.
    const auto segments = split(path, '/');
    const Route* best = nullptr;
    for (auto routes : {authRoutes(), homeRoutes(), moneyRoutes(), playerRoutes(), accountRoutes(), roundRoutes(),
                        shopRoutes(), rewardRoutes(), textRoutes(), noticeRoutes(), clanRoutes(), competitionRoutes(),
                        phoneRoutes(), paymentRoutes()})
        for (auto& route : routes) {
            if (route.method != method) continue;
            const auto form = split(route.path, '/');
            if (form.size() != segments.size()) continue;
            std::vector<std::string> open;
            bool same = true;
            for (std::size_t i = 0; same && i < form.size(); ++i)
                if (form[i] == "{}")
                    open.push_back(unescaped(segments[i]));
                else
                    same = form[i] == segments[i];
            // A route with fewer open segments replaces the best so far; at a tie the earlier one
            // stays. For /a/me the form /a/me, with none open, wins over /a/{} in either order.
            if (!same || (best && open.size() >= ids.size())) continue;
            best = &route;
            ids = std::move(open);
        }
    return best;
}

// Records name pictures and bundles by their path here; whoever reads them needs the whole address.
static constexpr std::string_view pictures = "/v1/pictures/", bundles = "/v1/bundles/";
// Only a path right behind a quotation mark is touched, such as one that begins a JSON string.
// Without a host the body stays as it is.
static std::string withHost(std::string body, std::string_view host) {
    for (auto path : {pictures, bundles}) {
        const std::string named = "\"" + std::string(path);
        for (std::size_t at = 0; !host.empty() && (at = body.find(named, at)) != body.npos;
             at += host.size() + named.size())
            body.insert(at + 1, host);
    }
    return body;
}

BackEnd::BackEnd(const std::string& databaseFile)
    : log([](const std::string& line) { std::clog << line << std::endl; }),
      inside_(std::make_unique<Inside>(databaseFile, now)) {
    // Looks at isHere when asked, not now, so it can be set later; until then nobody counts as
    // here.
    inside_->books.isHere = [this](const std::string& user) { return isHere && isHere(user); };
}
BackEnd::~BackEnd() = default;

static bool signsIn(const WebRequest& request) {
    return std::string_view(request.url).substr(0, request.url.find('?')).ends_with("/v1/auth");
}
bool BackEnd::needsPasswordWork(const WebRequest& request) {
    return request.method == "POST" &&
           (signsIn(request) || request.url.find("/v1/users/register") != std::string::npos);
}
// Reads the body by itself, because this work is done before answer is called. There is none
// without a password, or for signing in without an email; a body too large or not an object counts
// as having neither. Registering goes on with an empty name.
std::shared_ptr<PasswordWork> BackEnd::passwordWork(const WebRequest& request) const {
    const Json body = request.body.size() > longestBody ? Json() : parseJson(request.body);
    const auto text = [&](const char* member) {
        const auto found = body.is_object() ? body.find(member) : body.end();
        return found != body.end() && found->is_string() ? found->get<std::string>() : "";
    };
    const std::string name = signsIn(request) ? text("email") : "";
    if (text("password").empty() || (signsIn(request) && name.empty())) return nullptr;
    return std::make_shared<PasswordWork>(Logins{inside_->books}.work(name, text("password")));
}

// An empty result means that the request isn't for a picture and goes on to the routes. No token
// is looked at here, and a name without the ending gets 404 before anything is drawn.
std::optional<BackEnd::Answer> BackEnd::picture(const WebRequest& request) {
    static constexpr std::string_view ending = ".png";  // each has one name, or it would be drawn and kept for all
    const std::string_view url = request.url;
    const auto start = std::min(url.find("/v1/"), url.size());
    if (request.method != "GET" || !url.substr(start).starts_with(pictures)) return {};
    const auto name = url.substr(start + pictures.size());
    const std::string file = name.ends_with(ending) ? pictureFile(std::string(name.substr(0, name.size() - 4))) : "";
    return file.empty() ? Answer{404, "There is no such picture."} : Answer{200, file};
}

std::pair<Call, const Route&> BackEnd::Inside::read(const WebRequest& request) {
    const std::size_t start = request.url.find("/v1/");
    // Also true when /v1/ isn't there, as find then gives the largest number.
    if (start > longestHost) throw Refusal(404, "Nothing is here.");
    if (request.body.size() > longestBody) throw Refusal(413, "This request is too large.");
    // Starts at the slash behind v1: /v1/a/b?x=1 gives /a/b and x=1.
    const auto parts = split(std::string_view(request.url).substr(start + 3), '?');
    const std::string path(parts[0]);
    Call call{books, *tables, header(request, "x-auth-token"), header(request, "device_id").substr(0, longestDevice)};
    if (parts.size() > 1)
        for (auto pair : split(parts[1], '&')) {
            if (call.query.size() == mostParameters) throw Refusal(400, "The request asks for too much.");
            const auto at = std::min(pair.find('='), pair.size());
            // A name without = has an empty value, and of a name given twice the last value stays.
            call.query[unescaped(pair.substr(0, at))] = at < pair.size() ? unescaped(pair.substr(at + 1)) : "";
        }
    call.caller = header(request, "caller");  // of its door; none for this process
    if (call.caller.empty()) call.caller = "127.0.0.1";
    const Route* route = routeOf(request.method, path, call.ids);
    if (!route) throw Refusal(404, "Nothing is here.");
    // A page has its token in the query instead of a header, and it may be a pass in place of a
    // sign-in.
    if (route->needs == Route::Page) call.token = call.asked("x-auth-token");
    if (!call.token.empty()) call.user = userOf(call.token);
    if (call.user.empty() && route->needs == Route::Page) call.user = userOfPass(books, call.token);
    if (!call.user.empty()) call.player = books.playerOfUser(call.user);
    if (route->needs != Route::Nobody && call.player.empty())
        // A new phone has nothing to sign in again to.
        throw Refusal(401, call.token.empty() ? "" : "ID_SignInAgain");
    // Comes after the player is known, because his id is part of what the signature is checked
    // with.
    if (route->needs == Route::Signature)
        checkSignature(header(request, "x-auth-signature"), signingKey() + call.player,
                       route->signedPath.empty() ? path : std::string(route->signedPath), books.now);
    if (!request.body.empty()) call.body = parseJson(request.body);
    if (!call.body.is_object()) throw Refusal(400, "The request cannot be read.");
    return {std::move(call), *route};
}

BackEnd::Answer BackEnd::answer(const WebRequest& request, const PasswordWork* passwordWork) {
    if (auto drawn = picture(request)) return *drawn;
    auto& books = inside_->books;
    try {
        // Goes before read, which holds the signature against books.now.
        inside_->goesOn(now);
        auto [call, route] = inside_->read(request);
        call.sendSms = sendSms;
        call.provider = provider.get();
        call.witness = witness.get();
        call.passwordWork = passwordWork;
        call.banned = banned;

        Database::Change change(books.base);
        books.touched.clear();
        answers_ = true;
        // A shared_ptr calls its deleter even for a null pointer, so answers_ is reset however
        // this block is left.
        const std::shared_ptr<void> answered(nullptr, [this](void*) { answers_ = false; });
        Json reply;
        try {
            reply = route.handler(call);
        } catch (const Refusal& refusal) {
            // A handler can refuse and still have what it wrote stay; with other exceptions the
            // change goes unkept.
            if (refusal.keepsChanges) change.keep();
            throw;
        }
        // Kept before the news goes out, so nobody hears of something that then fails to be
        // stored.
        change.keep();
        tellNews(call.player);
        // A page's reply has to be a JSON string and goes out as bare text; other replies are
        // written as JSON.
        if (route.needs == Route::Page) return {200, reply};
        // Bytes that aren't UTF-8 are replaced, as dump would otherwise throw and a change already
        // kept would be answered with 400.
        return {200, withHost(reply.dump(-1, ' ', false, Json::error_handler_t::replace),
                              std::string_view(request.url).substr(0, request.url.find("/v1/")))};
    } catch (const Refusal& refusal) {
        return {refusal.status, refusal.what()};
    } catch (const Json::exception&) {
        // Reached, for instance, when a handler reads a member as a type it doesn't have. This
        // catch must stand before the one for std::exception, its base.
        return {400, "The request cannot be read."};
    } catch (const std::exception& error) {
        // Logged without the query, in which a page's token stands.
        log(request.method + ' ' + request.url.substr(0, request.url.find('?')) + ": " + error.what());
        return {500, "ID_Error"};
    }
}

std::pair<std::string, std::string> BackEnd::standingOf(const std::string& user) const {
    const std::string player = inside_->books.playerOfUser(user);
    if (player.empty()) return {};
    return {player, inside_->books.need("players", player).value("role", "")};
}

std::string BackEnd::nameOf(const std::string& user) const {
    const std::string player = inside_->books.playerOfUser(user);
    if (player.empty()) return {};
    const Json record = inside_->books.need("players", player);
    const std::string nickname = record.value("nickname", "");
    return nickname.empty() ? record.value("name", "") : nickname;
}

// Whom a request bans, the room service puts out while it is answered.
void BackEnd::change(const std::function<void()>& what) {
    // During a request its change is already open: what is done here joins it, is kept or dropped
    // with it, and answer tells the news.
    if (answers_) return what();
    inside_->goesOn(now);
    Database::Change change(inside_->books.base);
    inside_->books.touched.clear();
    what();
    change.keep();
    tellNews("");
}

void BackEnd::tellNews(const std::string& asker) {
    auto& books = inside_->books;
    // The list is emptied before anybody is told, so what the listeners touch doesn't disturb this
    // loop. Players whose record is gone are passed over.
    for (auto& player : std::exchange(books.touched, {}))
        if (const Json record = news ? books.find("players", player) : Json(); record.is_object())
            news(record.value("user_id", ""), player == asker);
}
void BackEnd::companyChanged(const TableCompany& company) {
    change([&] { inside_->tables->companyChanged(company); });
}
void BackEnd::awarded(std::int64_t room, const std::string& user, std::int64_t amount, const std::string& payment) {
    change([&] { inside_->tables->awarded(room, user, amount, payment); });
}
// Unlike companyChanged and awarded, which let exceptions through, this tells by its result
// whether the stake was written down.
bool BackEnd::laid(std::int64_t room, const std::string& user, std::int64_t amount) try {
    change([&] { inside_->tables->laid(room, user, amount); });
    return true;
} catch (const std::exception&) {  // a full disk has taken nothing either
    return false;
}
void BackEnd::emptied(std::int64_t room) { inside_->tables->emptied(room); }
std::int64_t BackEnd::lying(std::int64_t room) { return inside_->tables->lying(room); }

void BackEnd::tidiesUp() try {
    inside_->books.now = now;
    inside_->broom->sweeps();
} catch (const std::exception& error) {
    log(std::string("Old records could not be removed: ") + error.what());
}

// The values are all strings, so sender is a JSON object written out as text.
std::map<std::string, std::string> BackEnd::whoIs(const std::string& user) const {
    const Json player = inside_->books.player(user);
    const std::string id = player["_id"], fb_id = player["fb_id"];
    return {{"player_id", id},
            {"sender_player_id", id},
            {"fb_id", fb_id},
            {"created_at", inside_->books.text(now)},
            {"sender", chosen(player, {"user_id", "fb_id", "name", "nickname", "images"}).dump()}};
}

// A banned user gets the same empty answer as an unknown token.
std::string BackEnd::userOf(const std::string& token) const {
    inside_->goesOn(now);
    const std::string user = inside_->userOf(token);
    if (user.empty()) return {};
    const Json player = inside_->books.player(user);
    return player.value("is_banned", false) ? "" : user;
}

std::vector<BackEnd::Payment> BackEnd::ledger(std::int64_t afterLine) const {
    std::vector<Payment> all;
    for (auto row = inside_->books.base("SELECT player, type, amount, reason_primary, reason_secondary, note, asked_by,"
                                        " round FROM ledger WHERE line > ? ORDER BY line",
                                        afterLine);
         row.next();)
        all.push_back(
            {row.text(0), row.text(1), row.number(2), row.text(3), row.text(4), row.text(5), row.text(6), row.text(7)});
    return all;
}

std::int64_t BackEnd::held(const std::string& type) const {
    auto row = inside_->books.base("SELECT sum(amount) FROM balances WHERE type IN (?, ?, ?)", type,
                                   "temporary_" + type, "bank_" + type);
    return row.next() ? row.number(0) : 0;
}

std::int64_t BackEnd::house(const std::string& type) const {
    return ::Purse::house(inside_->books, type) + ::Purse::house(inside_->books, "temporary_" + type);
}
std::vector<BackEnd::Purse> BackEnd::purses() const {
    std::vector<Purse> all;
    for (auto& purse : ::Purse::all(inside_->books)) all.push_back({purse.name, purse.money, purse.amount()});
    return all;
}
// Money that only moves between the players, the house and the purses counted here leaves this sum
// unchanged: 300 held, 50 of the house and purses of 20 and 30 make 400.
std::int64_t BackEnd::all(const std::string& type) const {
    auto sum = held(type) + house(type);
    for (auto& purse : purses())
        if (purse.type == type || purse.type == "temporary_" + type) sum += purse.amount;
    return sum;
}
