#pragma once
#include <chrono>
#include <functional>
#include <optional>
#include <set>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/storage/cipher.h"
#include "engine/storage/database.h"
#include "engine/storage/json.h"

// A request that is turned down. Clients show the text as a toast and look it up in their string tables first.
struct Refusal : std::runtime_error {
    Refusal(int status, const std::string& text, bool keepsChanges = false)
        : std::runtime_error(text), status(status), keepsChanges(keepsChanges) {}
    int status;
    bool keepsChanges;  // what was written before it stands
};

// Of a request that a slow line has brought too early or too late: its player need not hear of it.
struct Untimely : Refusal {
    explicit Untimely(int status) : Refusal(status, "") {}
};

// What a list request asks for.
struct Page {
    std::string order_by = "updated_at";
    bool descending = true;
    int index = 0, count = 20;
    std::vector<std::string> fields;  // empty: all
};

// Everything that the back-end keeps: records as JSON, sorted into kinds, and money.
class Books {
public:
    using Time = std::chrono::system_clock::time_point;
    explicit Books(const std::string& file);
    Time now;
    std::function<bool(const std::string& user)> isHere;  // online now; see BackEnd

    Database base;

    // ---- records. Each has "_id", "created_at" and "updated_at"; its owner is whoever it belongs to.
    std::string newId();
    Json find(std::string_view kind, std::string_view id);  // null: none
    Json need(std::string_view kind, std::string_view id);  // 404: none
    std::string ownerOf(std::string_view kind, std::string_view id);
    void save(std::string_view kind, Json& record, std::string_view owner = {});  // a new one gets its id here
    bool remove(std::string_view kind, std::string_view id);

    struct Condition {
        std::string member;  // a path such as "custom_data.spins"; "owner" is the record's owner
        Json value;          // of a list: one of its texts
    };
    std::vector<Json> list(std::string_view kind, const std::vector<Condition>&, const Page& = {"", false, 0, -1, {}});

    // ---- players and accounts
    Json player(std::string_view id);           // with balances; also by the id of his account. 404: none
    Json otherPlayer(std::string_view id);      // without what is his alone; who is online was changed now
    std::string playerId(std::string_view id);  // of a player or account
    std::string playerOfUser(std::string_view user);
    void change(std::string_view player, const std::function<void(Json&)>&);  // of the record; money is apart
    // By names as they are seen: two that look the same are one, however they were typed.
    bool isCalled(std::string_view name, std::string_view player);  // anybody but this player
    Json playersCalled(std::string_view part);                      // by nickname or name; up to 200 ids
    Json clansCalled(std::string_view part);                        // whatever capitals it has; up to 500 ids

    // ---- money: no balance falls below zero, and nothing changes without a line in the ledger
    struct Reason {
        std::string primary, secondary, note;
        std::string by;      // the player who asked for it
        std::string number;  // of a payment that is made once; that of a hand begins with its round
        std::string table;   // through whose purse it went
    };
    std::int64_t balance(std::string_view player, std::string_view type);
    void add(std::string_view player, const std::string& type, std::int64_t amount, const Reason&);
    // A payment that carries a number is made once, however often it is asked for. False: it was made before; another
    // one under the same number is refused. Without a number each is new.
    bool isNew(std::string_view player, std::string_view number, const Json& payment);
    std::string madeUnder(std::string_view player, std::string_view number);  // the payment; empty: none
    static constexpr std::size_t longestNumber = 100;
    void move(std::string_view from, const std::string& fromType, std::string_view to, const std::string& toType,
              std::int64_t amount, const Reason&);

    std::set<std::string> touched;  // the players who have news: see BackEnd::news

    // ---- small things to remember
    std::string remembered(std::string_view key);
    void remember(std::string_view key, std::string_view value);

    std::string text(Time) const;  // as records have it
    std::string timeText() const { return text(now); }

private:
    void keepName(const Json& player);
    std::int64_t run_ = 0, last_ = 0, read_ = 0;
};

// The members of this record that a list asked for; always its id.
Json chosen(const Json& record, const std::vector<std::string>& fields);
