#include "client/Usher.h"

#include <algorithm>

#include "client/core/GameType.h"
#include "online/rooms/keys.h"

// Enough for a good round. One seat stays free for the next person.
static constexpr int mostBots = 3;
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

std::vector<Usher::Order> Usher::orders(const std::vector<Table>& tables, const std::vector<Bot>& bots, double now) {
    const auto botOf = [&](const std::string& account) { return std::ranges::find(bots, account, &Bot::account); };
    std::erase_if(errands_, [&](auto& entry) {
        auto& [account, errand] = entry;
        const auto table = std::ranges::find(tables, errand.room, &Table::name);
        const auto bot = botOf(account);
        const bool isDone = errand.room.empty() ? bot != bots.end() && bot->isFree
                                                : table == tables.end() || isAmong(table->people, account);
        return isDone || now > errand.until;
    });

    std::erase_if(seen_, [&](auto& seen) { return !std::ranges::count(tables, seen.first, &Table::name); });
    struct Need {
        const Table* table;
        std::vector<std::string> company = {};  // bots that stay, the latest last
        int persons = 0, all = 0, wanted = 0;   // `all` with those on their way
    };
    std::vector<Need> needs;
    for (auto& table : tables) {
        auto& need = needs.emplace_back(Need{&table});
        for (auto& account : table.people)
            if (botOf(account) == bots.end())
                ++need.persons;
            else if (!errands_.contains(account))
                need.company.push_back(account);
        const auto there = static_cast<int>(need.company.size());
        need.all = there + static_cast<int>(
                               std::ranges::count_if(errands_, [&](auto& e) { return e.second.room == table.name; }));
        const bool friendsCome =
            table.forFriends &&
            (need.persons > 1 || now < seen_.try_emplace(table.name, now).first->second + timeForFriends);
        const bool bInVain =
            std::ranges::any_of(table.unseated, [&](auto& account) { return botOf(account) != bots.end(); });
        need.wanted = need.persons == 0 || bInVain      ? 0
                      : isPrivate(table) || friendsCome ? there
                                                        : std::clamp(table.limit - 1 - need.persons, 0, mostBots);
    }

    std::vector<Order> orders;
    const auto leaves = [&](Need& need) {
        auto last = std::prev(need.company.end());
        if (need.company.size() > 1 && isDealer(*need.table, *last)) --last;
        errands_[*last] = {"", now + timeToLeave};
        orders.push_back({*last, nullptr});
        need.company.erase(last);
    };
    std::ranges::stable_sort(needs, {}, &Need::all);  // who sits alone comes first
    missing_ = 0;
    for (auto& need : needs) {
        const auto there = static_cast<int>(need.company.size());
        if (need.all < need.wanted) {  // one after the other, as people come
            const auto free =
                std::ranges::find_if(bots, [&](auto& bot) { return bot.isFree && !errands_.contains(bot.account); });
            if (free == bots.end()) {
                missing_ += need.all == 0;
                continue;
            }
            errands_[free->account] = {need.table->name, now + timeToCome};
            orders.push_back({free->account, need.table});
        } else if (there > need.wanted) {
            const bool othersLeave = there + need.persons < static_cast<int>(need.table->people.size());
            if (!othersLeave || need.persons == 0) leaves(need);
        }
    }

    // All are at tables, and no new ones come: then who has several gives one away.
    if (missing_ == 0) missingSince_ = now;
    const auto leaving = std::ranges::count_if(errands_, [](auto& errand) { return errand.second.room.empty(); });
    const auto most = std::ranges::max_element(needs, {}, [](auto& need) { return need.company.size(); });
    if (now > missingSince_ + timeForNewBots && leaving < missing_ && most->company.size() > 1) leaves(*most);
    return orders;
}
