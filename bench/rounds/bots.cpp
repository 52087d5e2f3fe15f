/*
 * Runs eight bots on one Stage for the given hours of its clock and looks at each of them once a
 * second. What a bot sees is compared with what it saw a second before, which gives the arrivals,
 * departures and finished rounds. After each look the pots of the rooms are added to the coins, to
 * measure how long the sum stays off.
 */
#include "bench/rounds/bots.h"

#include <algorithm>
#include <deque>
#include <iostream>
#include <map>

#include "client/rooms/AIGameController.h"
#include "client/variants/Round.h"
#include "tests/support/Coins.h"
#include "tests/support/Phone.h"

bool letBotsPlay(const std::string& game, double hours) {
    struct Sight {
        std::string room;
        int people = 0;
        bool running = false;
        std::int64_t pot = 0;
        bool operator==(const Sight&) const = default;
    };
    Stage stage;
    std::deque<Phone> bots;
    for (int i = 0; i < 8; ++i) {  // every second one leaves a table of four after its round
        Phone::Options bot;
        bot.bot = game;
        bots.emplace_back(stage, bot);
        stage.advance(1.3);
        if (i % 2) bots.back().does([] { AIGameController::instance()->numPlayersToCheckOut = 3; });
    }
    std::vector<int> joined(bots.size()), left(bots.size());
    std::vector<Sight> before(bots.size());
    std::map<std::string, int> rounds;
    std::map<int, int> secondsOf;  // tables of so many people
    Coins coins(stage.services.backEnd);
    double right = stage.now(), longestWrong = 0;
    for (const double end = stage.now() + hours * 3600; stage.now() < end;) {
        stage.advance(1);
        std::map<std::string, Sight> rooms_;
        for (std::size_t i = 0; i < bots.size(); ++i) {
            const auto seen = bots[i].does([] {
                if (!rooms().inRoom()) return Sight();
                return Sight{rooms().name(), int(rooms().players().size()), Round::runs(), RoomKey::BankMoney()};
            });
            // A bot that changes from one room to another within a second counts as both joined
            // and left.
            joined[i] += !seen.room.empty() && before[i].room != seen.room;
            left[i] += !before[i].room.empty() && before[i].room != seen.room;
            // emplace succeeds only for the first bot seen in a room, so four bots at one table
            // add one second and at most one round, not four. That bot must have seen the round
            // running in the same room a second ago.
            if (!seen.room.empty() && rooms_.emplace(seen.room, seen).second) {
                rounds[seen.room] += before[i].room == seen.room && before[i].running && !seen.running;
                ++secondsOf[seen.people];
            }
            before[i] = seen;
        }
        std::int64_t pots = 0;
        for (auto& [name, room] : rooms_) pots += room.pot;
        coins.reads();
        // right is the last moment at which the sum was within the payouts. If that was at 100 and
        // it is still off at 107, longestWrong is at least 7.
        if (std::abs(coins.all(pots)) <= coins.payouts) right = stage.now();
        longestWrong = std::max(longestWrong, stage.now() - right);
    }
    int played = 0, joins = 0, leaves = 0;
    for (auto& [room, count] : rounds) played += count;
    for (auto n : joined) joins += n;
    for (auto n : left) leaves += n;
    std::cout << played << " rounds in " << rounds.size() << " rooms, " << joins << " times somebody sat down, "
              << leaves << " times he left; the sum of the money stood off for " << longestWrong << " s at most\n";
    for (auto& [people, seconds] : secondsOf)
        std::cout << "  tables of " << people << ": " << seconds / 60 << " minutes\n";
    // The smallest count in joined must be above 0, so a single bot that never sat down fails the
    // run.
    return played > 0 && std::ranges::min(joined) > 0 && leaves > 0 && longestWrong < 15;
}
