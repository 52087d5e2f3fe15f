/*
 * Decides from snapshots of tables and bots who goes where, and returns that as orders. Each call
 * first drops the errands that are over, then counts the company at each table, and then gives at
 * most one order a table, plus perhaps one to free a bot for somebody who waits. errands_ carries
 * over between calls who is under way, so that nobody is sent twice.
 */
#include "client/Usher.h"

#include <algorithm>

#include "client/core/GameType.h"
#include "online/rooms/keys.h"

// Enough for a good round. One seat stays free for the next person.
static constexpr int mostBots = 3;
// When such a time is over the errand is forgotten, and the bot counts again as free or as
// staying.
static constexpr double timeToCome = 15, timeToLeave = 180;  // seconds; a round may have to end first
static constexpr double timeForFriends = 60, timeForNewBots = 20;

static bool isAmong(const std::vector<std::string>& list, const std::string& one) {
    return std::ranges::count(list, one) > 0;
}

static bool tells(const Usher::Table& table, std::string_view key, const std::string& text) {
    return valueAt(table.properties, key) == Value(text);
}
// With whom a round would end.
static bool isDealer(const Usher::Table& table, const std::string& account) {
    return tells(table, key::CurDealer, account);
}
static bool isPrivate(const Usher::Table& table) {
    return !table.open || tells(table, key::Environment, nameOf(EnvironmentType::Private));
}

// An errand to a table is done when the bot sits there or the table is gone, one away from a table
// when he is free in the hub.
void Usher::forgetErrands(const std::vector<Table>& tables, const std::vector<Bot>& bots, double now) {
    std::erase_if(errands_, [&](auto& entry) {
        auto& [account, errand] = entry;
        const auto table = std::ranges::find(tables, errand.room, &Table::name);
        const auto bot = std::ranges::find(bots, account, &Bot::account);
        const bool isDone = errand.room.empty() ? bot != bots.end() && bot->isFree
                                                : table == tables.end() || isAmong(table->people, account);
        return isDone || now > errand.until;
    });
    // A room that comes back under the same name starts its waiting time anew.
    std::erase_if(seen_, [&](auto& seen) { return !std::ranges::count(tables, seen.first, &Table::name); });
}

struct Usher::Company {
    const Table* table;
    std::vector<std::string> bots;  // that stay, the latest last
    int persons = 0, coming = 0, wanted = 0;

    int there() const { return static_cast<int>(bots.size()); }
    int all() const { return there() + coming; }
    // Bots on their way out are in people, but in neither count: of 5 people with 1 person and 3
    // staying bots, one is leaving.
    bool othersLeave() const { return there() + persons < static_cast<int>(table->people.size()); }
};

Usher::Company Usher::companyAt(const Table& table, const std::vector<Bot>& bots, double now) {
    const auto isBot = [&](const std::string& account) { return std::ranges::count(bots, account, &Bot::account) > 0; };
    Company company{&table};
    for (auto& account : table.people)
        if (!isBot(account))
            ++company.persons;
        else if (!errands_.contains(account))
            company.bots.push_back(account);
    for (auto& [account, errand] : errands_) company.coming += errand.room == table.name;

    // try_emplace keeps the first time: a room with one person, first seen at 100, is left to
    // friends until 160. With two persons it stays theirs.
    const bool friendsCome =
        table.forFriends &&
        (company.persons > 1 || now < seen_.try_emplace(table.name, now).first->second + timeForFriends);
    // `wanted` is still 0 here, so orders() sends the bots of such a table away.
    if (company.persons == 0 || std::ranges::any_of(table.inVain, isBot)) return company;
    // With a limit of 5, one person gets 3 bots, three persons get 1 and four get none. A private
    // table keeps just those it has.
    company.wanted =
        isPrivate(table) || friendsCome ? company.there() : std::clamp(table.limit - 1 - company.persons, 0, mostBots);
    return company;
}

// Needs at least one staying bot. The latest goes, or the one before him if he is the dealer; a
// single bot goes even as dealer.
Usher::Order Usher::sendsAway(Company& company, double now) {
    auto last = std::prev(company.bots.end());
    if (company.there() > 1 && isDealer(*company.table, *last)) --last;
    // Copied, since erasing destroys the entry.
    const std::string bot = *last;
    company.bots.erase(last);
    errands_[bot] = {"", now + timeToLeave};
    return {bot, nullptr};
}

// The orders point into `tables`, which must outlive them.
std::vector<Usher::Order> Usher::orders(const std::vector<Table>& tables, const std::vector<Bot>& bots, double now) {
    forgetErrands(tables, bots, now);
    std::vector<Company> companies;
    for (auto& table : tables) companies.push_back(companyAt(table, bots, now));
    std::ranges::stable_sort(companies, {}, &Company::all);  // who sits alone comes first

    std::vector<Order> orders;
    missing_ = 0;
    for (auto& company : companies) {
        if (company.all() < company.wanted) {  // one after the other, as people come
            const auto free =
                std::ranges::find_if(bots, [&](auto& bot) { return bot.isFree && !errands_.contains(bot.account); });
            if (free == bots.end()) {
                // Only tables with no bot there or coming count as missing one; a table with one
                // of three does not.
                missing_ += company.all() == 0;
                continue;
            }
            // Noted at once, so the next table in this loop cannot get the same bot.
            errands_[free->account] = {company.table->name, now + timeToCome};
            orders.push_back({free->account, company.table});
        } else if (company.there() > company.wanted && (company.persons == 0 || !company.othersLeave())) {
            orders.push_back(sendsAway(company, now));
        }
    }

    // All are at tables, and no new ones come: then who has several gives one away.
    if (missing_ == 0) missingSince_ = now;
    const auto leaving = std::ranges::count_if(errands_, [](auto& errand) { return errand.second.room.empty(); });
    const auto most = std::ranges::max_element(companies, {}, &Company::there);
    // With nothing missing, missingSince_ equals now and the test stops there, so `most` is not
    // read when there are no tables. Bots already leaving count against the lack: with 2 missing
    // and 1 leaving, one more goes.
    if (now > missingSince_ + timeForNewBots && leaving < missing_ && most->there() > 1)
        orders.push_back(sendsAway(*most, now));
    return orders;
}
