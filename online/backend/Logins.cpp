/*
 * Ties names and devices to accounts, checks passwords, and opens accounts and sessions. The slow
 * scrypt step can be done ahead: work collects the salts, PasswordWork::run fills in the results,
 * and check or add takes them from done, or computes them on the spot if they do not fit. Device
 * ids and session tokens are stored as fingerprints, so every lookup has to fingerprint what it is
 * given first.
 */
#include "online/backend/Logins.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>

#include "engine/storage/unicode.h"
#include "online/backend/Attempts.h"
#include "online/backend/Catalogue.h"

// A salt and what scrypt makes of it and the password, in hexadecimal digits.
static std::string sealed(const std::string& password, const std::string& salt) {
    // With N = 16384 and r = 8 scrypt needs about 16 MiB, well below the limit of 64 MiB given
    // here. Changing any of these numbers would make every stored secret fail, because the secret
    // holds the salt but not the cost.
    std::string key(32, '\0');
    if (EVP_PBE_scrypt(password.data(), password.size(), reinterpret_cast<const unsigned char*>(salt.data()),
                       salt.size(), 1 << 14, 8, 1, 64 << 20, reinterpret_cast<unsigned char*>(key.data()),
                       key.size()) != 1)
        throw std::runtime_error("no password can be checked");
    return salt + fingerprint(key);
}

void PasswordWork::run() {
    // The leading colons are needed: inside this struct the plain name means the map.
    for (auto& [salt, result] : sealed) result = ::sealed(password, salt);
}

// A device's id opens an account by itself, so only its fingerprint is kept.
static std::string kept(const std::string& kind, const std::string& name) {
    // Other names are compared in lower case, here and in the queries by name, so both must fold
    // them alike.
    return kind == "guest" ? fingerprint(name) : lower(name);
}

std::string Logins::userOf(const std::string& kind, const std::string& name) const {
    auto row = books.base("SELECT user FROM logins WHERE kind = ? AND name = ?", kind, kept(kind, name));
    return row.next() ? row.text(0) : "";
}

static constexpr std::string_view byName =
    "SELECT secret, user FROM logins WHERE name = ? AND kind IN ('name', 'email', 'phone')";

// A secret begins with its salt, 32 characters long. One name can match several rows, as a name,
// an e-mail address and a phone number, and then each salt has to be worked through. Without a
// name, a single fresh salt is prepared for add.
PasswordWork Logins::work(const std::string& name, const std::string& password) const {
    PasswordWork work{password, {}};
    if (name.empty()) work.sealed[randomText(16)];
    for (auto row = books.base(byName, lower(name)); row.next();) work.sealed[row.text(0).substr(0, 32)];
    return work;
}

std::string Logins::check(const std::string& name, const std::string& password) const {
    for (auto row = books.base(byName, lower(name)); row.next();) {
        const std::string secret = row.text(0), salt = secret.substr(0, 32);
        // Work done beforehand counts only for the same password and a salt it knew; a row that
        // has changed since then is computed here, slowly but with the right result.
        const bool isDone = done && done->password == password && done->sealed.contains(salt);
        const std::string given = isDone ? done->sealed.at(salt) : sealed(password, salt);
        // A login added without a password has an empty secret, which differs in length from any
        // result, so no password opens it. Equal lengths are also what CRYPTO_memcmp needs.
        if (secret.size() == given.size() && CRYPTO_memcmp(secret.data(), given.data(), given.size()) == 0)
            return row.text(1);
    }
    return {};
}

void Logins::add(const std::string& kind, const std::string& name, const std::string& user,
                 const std::string& password) const {
    if (name.empty()) return;
    if (!userOf(kind, name).empty()) throw Refusal(403, "ID_Message_UserAlreadyExist");
    const bool isDone = done && done->password == password && !done->sealed.empty();
    // The prepared result already carries its salt in front, so it can be stored as it is.
    const std::string secret = password.empty() ? ""
                               : isDone         ? done->sealed.begin()->second
                                                : sealed(password, randomText(16));
    books.base.run("INSERT INTO logins VALUES (?, ?, ?, ?)", kind, kept(kind, name), secret, user);
}

Json Logins::pictures(const std::string& name) {
    Json all;
    for (auto* use : {"profile_url_100", "profile_icon_url_100", "profile_icon_url_300"})
        all[use] = "/v1/pictures/" + name + ".png";
    return all;
}

static Json freeStickers(Books& books) {
    Json ids = Json::array();
    for (auto& group : books.list("sticker_groups", {{"gems", 0}, {"credits", 0}})) ids.push_back(group["_id"]);
    return ids;
}

std::string Logins::open(const std::string& name, Json more) const {
    static constexpr int mostInAnHour = 300, mostInADay = 3000;
    // Calls without an address and those from this machine are not counted. A refused try is not
    // added either, so only accepted ones use up the limit.
    if (!caller.empty() && caller != "127.0.0.1" && caller != "::1") {
        const Attempts attempts{books};
        const std::string here = "account from " + caller;
        if (attempts.count(here, std::chrono::hours(1)) >= mostInAnHour || attempts.count(here) >= mostInADay)
            throw Refusal(429, "ID_TooManyTries");
        attempts.add(here);
    }
    Json account = {{"name", name},
                    {"username", ""},
                    {"email", ""},
                    {"fb_id", ""},
                    {"country_code", settings("house")["country_code"]},
                    {"locale", "mm"},
                    {"platform", "android"},
                    {"gender", ""},
                    {"friends_list", Json::array()},
                    {"images", Json::object()},
                    {"blocks_list", Json::array()}};
    // What the caller passes replaces the defaults above, pictures included.
    account.update(more);
    if (account["images"].empty()) {  // until he has a picture of his own
        // The same name gets the same face, from 1 to 29. If the six digits are 00001e, that is
        // 30, and 30 % 29 + 1 gives face2.
        const auto face = std::stoul(fingerprint(name).substr(0, 6), nullptr, 16) % 29 + 1;
        account["images"] = pictures("face" + std::to_string(face));
    }
    // Account and player name each other, and an id is there only after saving. So the account is
    // saved first, then the player with its user_id, then the account again with its player_id.
    books.save("users", account);
    const std::string user = account["_id"];

    Json player = {{"user_id", user},
                   {"fb_id", account["fb_id"]},
                   {"name", name},
                   {"nickname", ""},
                   {"role", "player"},
                   {"status_message", ""},
                   {"referral_code", randomText(4)},
                   {"is_guest", account.value("is_guest", false)},
                   {"avater_ids", Json::array()},
                   {"sellable_item_ids", Json::array()},
                   {"sticker_group_ids", freeStickers(books)},
                   {"images", account["images"]},
                   {"custom_data", Json::object()}};
    books.save("players", player, user);
    account["player_id"] = player["_id"];
    books.save("users", account);
    books.add(player["_id"].get<std::string>(), "credits", settings("game")["configs"].value("bonus_credits", 0),
              {"bonus", "new_account", "no_commision", player["_id"]});
    return user;
}

std::string Logins::guest(const std::string& device) const {
    std::string user = userOf("guest", device);
    if (user.empty()) {
        const bool isFull = settings("house").value("full_accounts_for_devices", false);
        user = open("Guest " + fingerprint(device).substr(0, 5), {{"is_guest", !isFull}});
        add("guest", device, user);
    }
    return user;
}

std::string Logins::newSession(const std::string& user) const {
    static constexpr int most = 20;  // the one that has rested longest goes
    const std::string token = randomText(32);
    books.base.run("INSERT INTO open_sessions VALUES (?, ?, ?)", fingerprint(token), user, books.timeText());
    // The new session is already in the table and counts towards the 20. Sorted by last use, with
    // the higher rowid first on a tie, the first 20 are skipped and the rest deleted; LIMIT -1
    // sets no limit, and is there because SQLite takes OFFSET only after a LIMIT.
    books.base.run(
        "DELETE FROM open_sessions WHERE rowid IN (SELECT rowid FROM open_sessions WHERE user = ?"
        " ORDER BY used DESC, rowid DESC LIMIT -1 OFFSET ?)",
        user, most);
    return token;
}

void Logins::endSession(const std::string& token) const {
    books.base.run("DELETE FROM open_sessions WHERE token = ?", fingerprint(token));
}
