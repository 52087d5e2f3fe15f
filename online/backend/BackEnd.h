#pragma once
#include <chrono>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/web/web.h"
#include "online/TableCompany.h"

class PaymentProvider;
class PrizeWitness;
struct PasswordWork;

// The studio's service: accounts, money, records, the data that a fresh install needs. No sockets in here: a request
// goes in, an answer comes out. Not safe for several threads at once; its door sees to that.
class BackEnd {
public:
    struct Answer {
        int status = 200;
        std::string body;
    };

    // An empty file name keeps everything in memory.
    explicit BackEnd(const std::string& databaseFile = "");
    ~BackEnd();

    Answer answer(const WebRequest&, const PasswordWork* = nullptr);  // its url from "/v1" on counts
    // The answer to a request for a picture, on any thread; none for any other request.
    static std::optional<Answer> picture(const WebRequest&);
    // What takes long in answering this: to be run without the lock of the back-end, and then given to `answer`. Most
    // requests need none.
    static bool needsPasswordWork(const WebRequest&);
    std::shared_ptr<PasswordWork> passwordWork(const WebRequest&) const;

    // The user id that a session token belongs to; empty for an unknown one, and for a banned player. Rooms and chat
    // ask this.
    std::string userOf(const std::string& token) const;
    // The player's id and the role of an account.
    std::pair<std::string, std::string> standingOf(const std::string& user) const;
    std::string nameOf(const std::string& user) const;  // by which others know him
    // Who that is, in the texts of a chat message.
    std::map<std::string, std::string> whoIs(const std::string& user) const;

    // What the room service tells: who is together, and whom the master of a room gives a pot. Only at a table that is
    // known from here money can be played for.
    void companyChanged(const TableCompany&);
    void awarded(std::int64_t room, const std::string& user, std::int64_t amount, const std::string& payment = "");
    bool laid(std::int64_t room, const std::string& user, std::int64_t amount);  // false: he does not have it
    void emptied(std::int64_t room);
    std::int64_t lying(std::int64_t room);

    // What a house does beside its work, a little at a time. To be called again and again.
    void tidiesUp();

    // Called when a player has been banned. Rooms and chat have to let him go.
    std::function<void(const std::string& user)> banned;
    // Called when an account's money, friends, name or PIN have changed, or it has got a notice. What it did itself is
    // news to other devices of its alone.
    std::function<void(const std::string& user, bool bItself)> news;
    // Whether an account is online. Others see when a player was last there.
    std::function<bool(const std::string& user)> isHere;

    // The way to people's phones; without it no one-time password can be asked for.
    std::function<void(const std::string& number, const std::string& text)> sendSms;

    std::shared_ptr<PaymentProvider> provider;  // none: nothing is sold for real money
    std::shared_ptr<PrizeWitness> witness;      // none: nothing is paid for videos, shares and invitations

    std::function<void(const std::string& line)> log;  // what went wrong; to the terminal unless somebody else takes it

    std::chrono::system_clock::time_point now = std::chrono::system_clock::now();  // set by whoever runs it

    // ---- for whoever checks that the money adds up
    struct Payment {
        std::string player, type;  // "credits", "temporary_credits", "bank_credits", "gems" ...
        std::int64_t amount;
        std::string reason_primary, reason_secondary, note;
        std::string askedBy, round;
    };
    std::vector<Payment> ledger(std::int64_t afterLine = 0) const;  // lines count from 1
    std::int64_t held(const std::string& type) const;  // "credits" or "gems": by all players, stakes and banks included
    std::int64_t house(const std::string& type) const;  // commission, and banks that were left behind
    struct Purse {
        std::string room, type;  // what lies on a table: "credits", "temporary_credits" ...
        std::int64_t amount;
    };
    std::vector<Purse> purses() const;
    std::int64_t all(const std::string& type) const;  // players, tables and house: no round changes it

private:
    friend class Accounts;
    struct Inside;
    std::unique_ptr<Inside> inside_;
    void change(const std::function<void()>&);
    void tellNews(const std::string& asker);
    bool answers_ = false;
};
