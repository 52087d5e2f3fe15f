#pragma once
#include <span>
#include <string>
#include <vector>

#include "online/backend/Tables.h"

class PaymentProvider;
class PrizeWitness;
struct PasswordWork;

// One request on its way through the back-end, as its handler sees it.
struct Call {
    Books& books;
    Tables& tables;
    std::string token, device;     // of the session and the phone that ask
    std::string player, user;      // who asks; empty when nobody is signed in
    std::string caller;            // the network address that asks
    std::vector<std::string> ids;  // what stood in the path's {}
    Json query = Json::object(), body = Json::object();
    std::function<void(const std::string& number, const std::string& text)> sendSms;
    PaymentProvider* provider = nullptr;
    PrizeWitness* witness = nullptr;
    const PasswordWork* passwordWork = nullptr;  // done beforehand
    std::function<void(const std::string& user)> banned;

    std::string text(std::string_view member, std::size_t longest = 2000) const;  // of the body
    std::int64_t number(std::string_view member) const;                           // 400 for what is no whole number
    bool flag(std::string_view member) const;
    std::string asked(std::string_view key) const;  // of the query

    std::string id(std::size_t at = 0) const;        // 400 when it is empty
    std::string playerIn(std::size_t at = 0) const;  // "me", or a player's or account's id
    Books::Reason reason() const;                    // the three texts that come with every payment
    std::string once() const;                        // the number of a payment that counts once; empty: it has none
    // Refuses what costs more than the player was shown, if the request tells that.
    void checkPrice(std::int64_t price) const;
    // One more of what an account may store only so often in a day, and an address twenty times as often: new accounts
    // cost nothing, and an operator's many people do not all store so much.
    void countToday(const std::string& what, std::int64_t most) const;
    // Money that goes past all tables, from one pocket into another or to somebody else.
    void countMove() const { countToday("moves", 1000); }

    // These come with every record of a list, whichever fields were asked for.
    void addFields(const char* names);
    // The answer to a list request: chosen, sorted and cut as its query says. `complete` adds what records only name.
    Page page() const;
    Json list(std::string_view kind, const std::vector<Books::Condition>& = {},
              const std::function<void(Json&)>& complete = {}) const;

    Json me() const { return books.player(player); }
    Json account() const { return books.need("users", user); }
    // A chat line by the caller, as its request tells it.
    Json message() const;
    // A notice in the box of `receiver`; `other` is whom it is about. `message` is a text or the name of one.
    void notify(const std::string& receiver, const std::string& type, const std::string& message,
                const std::string& other, const std::string& value_type = {}, std::int64_t amount = 0) const;
};

// A request that the back-end knows. {} in the path takes one segment.
struct Route {
    enum Needs { Session, Nobody, Signature, Page };  // a page's address names the session, its answer is a text

    std::string_view method, path;
    Json (*handler)(Call&);
    Needs needs = Session;
    std::string_view signedPath = {};  // where it is not the path of the request
};

// One table for each subject, beside its handlers.
std::span<const Route> authRoutes();
std::span<const Route> moneyRoutes();
std::span<const Route> playerRoutes();
std::span<const Route> accountRoutes();
std::span<const Route> roundRoutes();
std::span<const Route> homeRoutes();
std::span<const Route> shopRoutes();
std::span<const Route> rewardRoutes();
std::span<const Route> textRoutes();
std::span<const Route> noticeRoutes();
std::span<const Route> clanRoutes();
std::span<const Route> competitionRoutes();
std::span<const Route> phoneRoutes();
std::span<const Route> paymentRoutes();

// Lists that also stand in combined answers.
Json friendRequests(Call&);
Json clanRequests(Call&);
Json tournaments(Call&);

// Opens a clan from its name, description and logo_type; its owner is the first member.
std::string openClan(Books&, const std::string& owner, const Json& about);
// Points in every competition that runs, for a player and for a clan; either may be empty.
void addToEach(Books&, const std::string& player, const std::string& clan, std::int64_t points);
void leaveWars(Books&, const std::string& clan);  // it ends, and has what it won in earlier seasons

// A reason for which the caller's money may change: a row of the table of reasons.
struct Reason {
    std::string_view primary, secondary, type;  // an empty one stands for any
    // Refuses what the row does not allow, and gives what a price is for. False: the payment was made before. What is
    // credited may be less than was asked for.
    bool (*isDue)(Call&, Reason, std::int64_t& amount);
    std::int64_t most = 0;         // at a time
    std::chrono::hours every{24};  // how often; 0: so many times ever
    int times = 1;
    std::string_view note = {};  // where it tells rows apart
};
std::span<const Reason> prizeReasons();  // what is sold, won and given away from the tables

// What was bought for real money, and the two steps in which coins are bought for gems.
bool isPaidPack(Call&, Reason, std::int64_t& amount);
bool isExchangeStep(Call&, Reason, std::int64_t& amount);
// Of what others give away: nobody gathers the starting money of many accounts.
std::int64_t mayStillGet(const Call&, const std::string& player, const std::string& type);
void checkTransfer(const Call&, const std::string& receiver, const std::string& type, std::int64_t amount);
// Custom data is the phone's own, but for what is worth something: that changes as it was paid or won.
void guardCustomData(Call&, const std::string& player, const Json& before, Json& after);
// False for points of a round that were told under the same number: that answer was lost.
bool arePointsNew(const Call&, const std::string& player, const Json& points);
void takeWheelPrize(Call&);  // each spin of the jackpot wheel has one; refuses what names none

// A change of money that goes through a table's purse; false: this is none.
bool isPaidAtTable(Call&, const std::string& player, const std::string& type, std::int64_t amount);

std::string userOfPass(Books&, const std::string& pass);

void mayTalk(const Call&);  // refuses who is banned

// What somebody is called who signs up, until he has a nickname. Others may have the name that he gives: a sign of his
// own stands beside it.
std::string firstName(const Call&);

// What others see of a player in a row of a list.
Json asRow(Books&, const std::string& player);
