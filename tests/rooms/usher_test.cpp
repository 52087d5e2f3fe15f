/*
 * Tests the Usher's decisions without phones or rooms: tables and bots are plain data, and time is
 * a number. Inn.passes asks for orders every half second and obeys them at once, so the next call
 * already sees their outcome. The tests change the tables between passes, then count who sits
 * where and how many have left.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "client/Usher.h"

namespace {

// Bots that obey at once, and people who come and go.
struct Inn {
    std::vector<Usher::Table> tables;
    std::vector<Usher::Bot> bots;
    Usher usher;
    double now = 0;

    explicit Inn(int count) {
        for (int i = 0; i < count; ++i) bots.push_back({"bot" + std::to_string(i), true});
    }
    // The number in the name is the index in bots: "bot3" gives 3. It holds just for names made by
    // the constructor.
    int bot(const std::string& account) const { return std::stoi(account.substr(3)); }
    int botsAt(std::size_t table) const {
        return static_cast<int>(
            std::ranges::count_if(tables[table].people, [](auto& p) { return p.starts_with("bot"); }));
    }
    int passes(double seconds) {  // how many have left
        int left = 0;
        for (const double end = now + seconds; now < end; now += 0.5)
            for (auto& [account, table] : usher.orders(tables, bots, now)) {
                // A bot is taken from every table before it sits down elsewhere, so a move counts
                // as leaving too.
                for (auto& t : tables) left += static_cast<int>(std::erase(t.people, account));
                // The order points into tables itself, and the subtraction gives the index. The
                // vector must therefore not grow while orders are carried out.
                if (table) tables[table - tables.data()].people.push_back(account);
                bots[bot(account)].isFree = !table;
            }
        return left;
    }
};

Usher::Table table(const char* name, int seats, const char* person = nullptr) {
    Usher::Table table{name, seats, {}, {}, true, false};
    if (person) table.people.push_back(person);
    return table;
}

}  // namespace

TEST(Usher, BringsCompanyAndKeepsASeatFree) {
    Inn inn(6);
    inn.tables = {table("five seats", 5, "aung"), table("six seats", 6, "ma"), table("nobody's", 5)};
    inn.passes(2);
    // With the person that makes four at either table, though the second has six seats.
    EXPECT_EQ(inn.botsAt(0), 3);
    EXPECT_EQ(inn.botsAt(1), 3);
    EXPECT_EQ(inn.botsAt(2), 0);

    auto& people = inn.tables[0].people;
    const auto dealer = people.back();
    inn.tables[0].properties["cur_dealer"] = dealer;
    for (int newcomers = 1; newcomers <= 3; ++newcomers) {
        people.push_back("person " + std::to_string(newcomers));
        // A newcomer makes five and one bot goes, back to four. The dealer is spared while another
        // bot can go instead; at the third newcomer he is the last bot left, and goes as well.
        EXPECT_EQ(inn.passes(2), 1) << "one for each newcomer";
        EXPECT_EQ(people.size(), 4u);
        EXPECT_EQ(std::ranges::count(people, dealer), newcomers < 3);
    }
    // The person was put in first, so this removes "ma" and leaves three bots among themselves.
    inn.tables[1].people.erase(inn.tables[1].people.begin());
    EXPECT_EQ(inn.passes(3), 3) << "nobody is left to play with";
}

TEST(Usher, LeavesFriendsAndClosedRoomsAlone) {
    Inn inn(1);
    inn.tables = {table("friends", 5, "aung"), table("closed", 5, "ma"), table("together", 5, "hla"),
                  table("private", 5, "mya")};
    inn.tables[3].properties["environment"] = "Private";
    inn.tables[0].forFriends = inn.tables[2].forFriends = true;
    inn.tables[1].open = false;
    inn.tables[2].people.push_back("thida");
    inn.passes(50);
    EXPECT_EQ(inn.botsAt(0) + inn.botsAt(1), 0);
    // A lone player who waits for friends gets company after more than 50 and at most 70 seconds.
    inn.passes(20);
    EXPECT_EQ(inn.botsAt(0), 1) << "the friends have not come";
    EXPECT_EQ(inn.botsAt(2), 0) << "here they have";
    EXPECT_EQ(inn.botsAt(3), 0);
    inn.tables.push_back(table("one more", 5, "su"));
    inn.passes(1);
    // The one bot is taken, so "su" goes without; the closed, private and befriended tables don't
    // add to the number.
    EXPECT_EQ(inn.usher.missing(), 1);
}

TEST(Usher, SendsNobodyWhereABotGotNoSeat) {
    Inn inn(1);
    inn.tables = {table("silent", 5, "a stranger")};
    inn.tables[0].inVain = {"bot0"};
    inn.passes(3);
    EXPECT_EQ(inn.botsAt(0), 0);
    // A person who got no seat is no proof against the table; a bot who got none is.
    inn.tables[0].inVain = {"a person"};
    inn.passes(3);
    EXPECT_EQ(inn.botsAt(0), 1);
}

// One stranger may keep many tables, and play at none of them.
TEST(Usher, NobodyHasAllBotsForHimself) {
    Inn inn(6);
    inn.tables = {table("one", 5, "a stranger"), table("two", 5, "his second account")};
    inn.passes(5);
    EXPECT_EQ(inn.botsAt(0) + inn.botsAt(1), 6);
    inn.tables.push_back(table("newcomer's", 5, "su"));
    inn.passes(30);
    // All six bots were in use, so one had to be called away from a stranger.
    EXPECT_EQ(inn.botsAt(2), 1);
    // Everybody at these two tables now counts as having got no seat, the bots among them. The
    // pointers are taken after push_back, which may move the tables.
    for (auto* silent : {&inn.tables[0], &inn.tables[1]}) silent->inVain = silent->people;
    inn.passes(20);
    EXPECT_EQ(inn.botsAt(0) + inn.botsAt(1), 0);
    EXPECT_EQ(inn.botsAt(2), 3);
}
