#include "client/Usher.h"

#include <algorithm>

#include "client/core/GameType.h"
#include "online/rooms/keys.h"

// Enough for a good round. One seat stays free for the next person.
static constexpr int mostBots = 3;
static constexpr double timeToCome = 15, timeToLeave = 180;  // seconds; a round may have to end first
static constexpr double timeForFriends = 60;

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
    std::vector<Order> orders;
    missing_ = 0;
    for (auto& table : tables) {
        std::vector<std::string> company;  // bots that stay, the latest last
        int persons = 0;
        for (auto& account : table.people)
            if (botOf(account) == bots.end())
                ++persons;
            else if (!errands_.contains(account))
                company.push_back(account);
        const auto coming = std::ranges::count_if(errands_, [&](auto& e) { return e.second.room == table.name; });
        const auto there = static_cast<int>(company.size()), all = there + static_cast<int>(coming);
        const bool friendsCome =
            table.forFriends &&
            (persons > 1 || now < seen_.try_emplace(table.name, now).first->second + timeForFriends);
        const bool bNoSeats =
            std::ranges::any_of(table.unseated, [&](auto& account) { return botOf(account) != bots.end(); });
        const int wanted = persons == 0 || bNoSeats          ? 0
                           : isPrivate(table) || friendsCome ? there
                                                             : std::clamp(table.limit - 1 - persons, 0, mostBots);

        if (all < wanted) {  // one after the other, as people come
            const auto free =
                std::ranges::find_if(bots, [&](auto& bot) { return bot.isFree && !errands_.contains(bot.account); });
            if (free == bots.end()) {
                missing_ += all == 0;
                continue;
            }
            errands_[free->account] = {table.name, now + timeToCome};
            orders.push_back({free->account, &table});
        } else if (there > wanted) {
            const bool othersLeave = there + persons < static_cast<int>(table.people.size());
            if (othersLeave && persons > 0) continue;
            auto last = company.rbegin();
            if (there > 1 && isDealer(table, *last)) ++last;
            errands_[*last] = {"", now + timeToLeave};
            orders.push_back({*last, nullptr});
        }
    }
    return orders;
}
