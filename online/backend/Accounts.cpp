/*
 * Writes accounts and money straight into the books of a back-end, without a request or a token.
 * Methods that open a change give the books the present time first and keep the change as their
 * last step, so an exception on the way leaves it unkept. ofDevice and ofName find or open the
 * user and leave the rest to set, which works within their change.
 */
#include "online/backend/Accounts.h"

#include "engine/storage/unicode.h"
#include "online/backend/Inside.h"
#include "online/backend/Logins.h"

// Money is brought to the wanted amount by booking the difference: with 1200 credits in hand and
// 50000 wanted, 48800 are added; with equal amounts nothing is booked.
std::string Accounts::set(const std::string& user, const State& state) {
    auto& books = backEnd_.inside_->books;
    const std::string player = books.playerOfUser(user);
    books.change(player, [&](Json& record) {
        record["name"] = state.name;
        record["role"] = state.role;
        record["is_guest"] = state.isGuest;
        record["is_bot"] = state.isBot;
        record["is_banned"] = !state.bannedFor.empty();
        record["banned_reason"] = state.bannedFor;
        record["banned_until"] = books.text(books.now + std::chrono::hours(24));
    });
    for (auto [type, amount] : {std::pair("credits", state.credits), {"gems", state.gems}, {"keys", state.keys}})
        if (const auto change = amount - books.balance(player, type))
            books.add(player, type, change, {"house", "opening_balance", "no_commision", player});
    return player;
}

std::string Accounts::ofDevice(const std::string& device, const State& state) {
    auto& books = backEnd_.inside_->books;
    books.now = backEnd_.now;
    Database::Change change(books.base);
    const std::string player = set(Logins{books}.guest(device), state);
    change.keep();
    return player;
}

std::string Accounts::ofName(const std::string& username, const std::string& password, const State& state) {
    auto& books = backEnd_.inside_->books;
    books.now = backEnd_.now;
    Database::Change change(books.base);
    const Logins logins{books};
    std::string user = logins.userOf("name", username);
    // A new user gets the password; for one who exists it isn't changed. A bot's state goes onto
    // an account without the mark only if the password given is that account's own.
    if (user.empty()) {
        user = logins.open(state.name, {{"username", username}});
        logins.add("name", username, user, password);
    } else if (state.isBot && !books.need("players", books.playerOfUser(user)).value("is_bot", false) &&
               logins.check(username, password) != user) {  // older books: such names were free, and bots had no mark
        throw std::runtime_error("The name " + username + " is a person's.");
    }
    const std::string player = set(user, state);
    change.keep();
    return player;
}

static const std::string bot = "bot";

std::string Accounts::nameOfBot(int number) { return bot + std::to_string(number); }
// At least one digit must follow and nothing else: BOT12 is such a name, while bot and bot7x are
// not.
bool Accounts::isNameOfBot(const std::string& username) {
    return username.size() > bot.size() && lower(username).starts_with(bot) &&
           username.find_first_not_of("0123456789", bot.size()) == username.npos;
}

void Accounts::give(const std::string& player, const std::string& type, std::int64_t amount) {
    auto& books = backEnd_.inside_->books;
    books.now = backEnd_.now;
    Database::Change change(books.base);
    books.add(player, type, amount, {"house", "present", "no_commision", player});
    change.keep();
}

// give keeps a change of its own first, so the present stays even if paying in fails. payIn and
// laid share the second change, so neither is kept without the other.
void Accounts::layOnTable(const std::string& player, const std::string& type, std::int64_t amount) {
    give(player, type, amount);
    Database::Change change(backEnd_.inside_->books.base);
    backEnd_.inside_->tables->payIn(player, type, amount, Tables::Stake, {"house", "pot", "", player});
    backEnd_.inside_->tables->laid(player, amount);
    change.keep();
}

// Takes ids of players but lists ids of users, so both are looked up first. A list that isn't
// there yet begins with this entry.
static void addTo(Books& books, const char* list, const std::string& player, const std::string& other) {
    Json account = books.need("users", books.ownerOf("players", player));
    account[list].push_back(books.ownerOf("players", other));
    books.save("users", account);
}
void Accounts::befriend(const std::string& player, const std::string& other) {
    addTo(backEnd_.inside_->books, "friends_list", player, other);
    addTo(backEnd_.inside_->books, "friends_list", other, player);
}
void Accounts::block(const std::string& player, const std::string& blocked) {
    addTo(backEnd_.inside_->books, "blocks_list", player, blocked);
}
