/*
 * Plays rounds at one table and checks where each coin ends up. Money is moved from two sides:
 * players ask over signed requests, and the room tells the back-end who sits there, what was laid
 * and who won, through companyChanged, laid and awarded. The two may come in either order, twice
 * or not at all, and each stake and prize must still count once. Three holds a back-end with three
 * players and offers both sides as short calls. Most tests end in stands(), which compares gains
 * and losses with what still lies on the tables.
 */
#include <gtest/gtest.h>

#include <deque>

#include "online/backend/Accounts.h"
#include "tests/backend/Caller.h"

namespace {

// Three at a table, the first of them its master, who speak to the back-end without a game: each says what he likes.
class Three {
public:
    // Runs after the members have their defaults, so the back-end first hears of an open table
    // with a bank and no dealer. A test that changes hasBank or allIn itself has to call sits()
    // again, or the back-end does not learn of it.
    explicit Three(const std::string& file = "") : backEnd(file) {
        for (auto* name : {"one", "two", "three"}) players.emplace_back(backEnd, name);
        sits({0, 1, 2});
    }

    // Tells the back-end the whole company anew; whoever is not in the list has left. The first in
    // the list becomes the master, and an empty list leaves the table without one. The dealer is
    // named even when he is not among those who sit.
    void sits(std::vector<int> who, bool open = true) {
        TableCompany company{1, "Yangon_1", "", {}, open, hasBank};
        company.game = "ShanKoeMee";
        if (allIn) company.money = "temporary_credits";
        if (dealer >= 0) company.dealer = players[dealer].user;
        here = who;
        for (int i : who) company.people.push_back(players[i].user);
        if (!who.empty()) company.master = company.people.front();
        backEnd.companyChanged(company);
    }
    // A player's own request for money, for himself or, as a master does it, for another. A
    // negative amount is a stake and a positive one a claim. The reasons tell the back-end what it
    // is for, and a note such as "once hand 1" marks a request that may come again.
    Json asks(int who, int forWhom, const char* primary, const char* secondary, std::int64_t amount,
              const std::string& note = "") {
        const std::string path = "/players/" + (who == forWhom ? "me" : players[forWhom].id);
        return players[who].signedPost(path + (allIn ? "/temporary_value" : "/value"), {{"reason_primary", primary},
                                                                                        {"reason_secondary", secondary},
                                                                                        {"note", note},
                                                                                        {"type", "credits"},
                                                                                        {"amount", amount}});
    }
    bool refuses(int who, int forWhom, const char* primary, const char* secondary, std::int64_t amount) {
        return asks(who, forWhom, primary, secondary, amount).contains("refused");
    }
    void deals(int who) {  // as the room says
        dealer = who;
        sits(here);
    }
    // The room's word on a hand against the bank: gets is the whole sum that comes back to the
    // player, with his stake in it. 0 loses the bet, and less than 0 costs more than the bet.
    void settles(int who, std::int64_t gets) { backEnd.awarded(1, players[who].user, gets); }
    // The room's word on a stake. It gives false if the player cannot pay it.
    bool hears(int who, std::int64_t stake) { return backEnd.laid(1, players[who].user, stake); }
    // Each stake is told twice, by the player and by the room, as in a real game, and must be
    // taken once. The first call also turns the table into one without a bank; after that exchange
    // gives false and the company stays as it is.
    void paysAnte(std::int64_t amount) {  // of a game with a pot
        if (std::exchange(hasBank, false)) sits(here);
        for (int i = 0; i < 3; ++i) {
            asks(i, i, "Tamrel", "Yangon_1", -amount);
            hears(i, amount);
        }
    }
    void bets(int who, std::int64_t amount) {
        asks(who, who, "place_bet", "ShanKoeMee", -amount);
        hears(who, amount);
    }
    // What each has won or lost, and what lies on the tables; the sum of everything stands.
    std::vector<std::int64_t> stands() {
        std::vector<std::int64_t> all;
        for (auto& player : players) all.push_back(player.get("/players/me")["credits"].get<std::int64_t>() - 50000);
        std::int64_t lying = 0;
        for (auto& purse : backEnd.purses()) lying += purse.amount;
        all.push_back(lying);
        EXPECT_EQ(backEnd.all("credits"), 150000);
        return all;
    }

    // Declared before the players, so it is made before them and outlives them, since each of them
    // speaks to it.
    BackEnd backEnd;
    // A deque does not move its elements when it grows, so references to a player stay good.
    std::deque<Caller> players;
    bool allIn = false, hasBank = true;
    int dealer = -1;
    std::vector<int> here;
};
using Stand = std::vector<std::int64_t>;

}  // namespace

TEST(Purse, APotGoesToWhomTheMasterAwardsIt) {
    Three table;
    table.paysAnte(100);
    // Nobody has been awarded anything yet, so neither the player himself nor one who asks for
    // another gets the pot.
    EXPECT_TRUE(table.refuses(1, 1, "Yangon_1", "won_round", 270));
    EXPECT_TRUE(table.refuses(1, 2, "Yangon_1", "won_round", 270));
    table.backEnd.awarded(1, table.players[1].user, 7'000'000);  // more than lies there
    EXPECT_TRUE(table.refuses(2, 2, "Yangon_1", "won_round", 270));
    // The award of 7'000'000 is cut to the 300 that lie there. The winner asks for 270, a tenth
    // less, and the other 30 go to the house. The master's request for him carries the same note
    // and must not pay a second time.
    table.asks(1, 1, "Yangon_1", "won_round", 270, "once hand 1");
    table.asks(0, 1, "Yangon_1", "won_round", 270, "once hand 1");    // the master has missed him
    EXPECT_FALSE(table.refuses(1, 1, "Yangon_1", "won_round", 270));  // he has got it
    EXPECT_EQ(table.stands(), (Stand{-100, 170, -100, 0}));
    EXPECT_EQ(table.backEnd.house("credits"), 30);

    table.paysAnte(100);  // the others fold
    EXPECT_TRUE(table.refuses(2, 2, "Tamrel", "Yangon_1", 300));
    table.backEnd.awarded(1, table.players[2].user, 300);
    // Asked for with this reason, the pot goes out whole: 300 with nothing for the house, so the
    // third player goes from -200 to 100.
    table.asks(2, 2, "Tamrel", "Yangon_1", 300);
    EXPECT_EQ(table.stands(), (Stand{-200, 70, 100, 0}));

    table.paysAnte(100);  // the master has won, too, and his own request comes before his word
    // The early request must neither be lost nor be paid twice. The pot of 300 is split into two
    // awards of 150, each paid as 135, which brings the master from -300 to -165.
    table.asks(0, 0, "Yangon_1", "won_round", 135);
    for (int i : {0, 1}) table.backEnd.awarded(1, table.players[i].user, 150);
    table.asks(1, 1, "Yangon_1", "won_round", 135);
    EXPECT_EQ(table.stands(), (Stand{-165, 105, 0, 0}));

    table.paysAnte(1000);  // shares, the second one for somebody whose line is lost
    table.backEnd.awarded(1, table.players[1].user, 2000);
    table.sits({0, 1});
    // The third player has left and was awarded nothing by name, but 1000 of the 3000 are still
    // free, and the master may ask for him. 900 and 1800 are paid, and the house gets 100 and 200
    // on top of the 60 it had.
    table.asks(0, 2, "Yangon_1", "won_round", 900);
    table.asks(1, 1, "Yangon_1", "won_round", 1800);
    EXPECT_EQ(table.stands(), (Stand{-1165, 905, -100, 0}));
    EXPECT_EQ(table.backEnd.house("credits"), 360);
}

TEST(Purse, WhatNobodyHasMatchedGoesBackToTheLastCoin) {
    Three table;
    table.hasBank = false;
    table.sits({0, 1, 2});
    const std::int64_t bets[] = {6361, 17810, 36442};
    for (int i = 0; i < 3; ++i) table.hears(i, bets[i]);
    // The pots by level: three times 6361 makes 19083 for the first player, and twice 11449, the
    // part above the lowest bet, makes 22898 for the second. Nobody has matched the top 36442 -
    // 17810 = 18632, so it goes back whole, with no share for the house. Left lying are 19083 +
    // 22898 = 41981.
    table.backEnd.awarded(1, table.players[1].user, 22898);  // above the lowest bet
    table.backEnd.awarded(1, table.players[0].user, 19083);
    table.asks(0, 2, "Yangon_1", "unmatched", 18632);
    EXPECT_EQ(table.stands(), (Stand{-6361, -17810, -17810, 41981}));
}

TEST(Purse, APotThatNobodyHasWonGoesBackBeforeTheNextOne) {
    Three table;
    table.paysAnte(100);
    // The room says that the pot is over without a winner. The old 300 must be back with their
    // owners, so that only the new 50 lie there.
    table.backEnd.emptied(1);
    table.hears(1, 50);
    EXPECT_EQ(table.stands(), (Stand{0, -50, 0, 50}));
}

// The house has paid the first one before anybody asked for it. One winner asks late, and rounding makes a coin more of
// it; the other never does, and is lost with the second one.
TEST(Purse, WhoeverAsksForAPotGetsNothingOfAnother) {
    Three table;
    table.hasBank = false;
    table.sits({0, 1, 2});
    // Everybody lays 100 but the third player, who lays the given stake. With 99 the pot is 299,
    // which does not split evenly into the two awards of 149 and 150.
    const auto lay = [&](std::int64_t stake) {
        for (int i : {0, 1, 2}) table.hears(i, i == 2 ? stake : 100);
    };
    lay(99);
    table.backEnd.awarded(1, table.players[0].user, 149, "first");
    table.backEnd.awarded(1, table.players[2].user, 150, "second");
    lay(100);
    // A tenth off 149 leaves 134, but the client asks for 135 and ends with 135 in all. The coin
    // must not come out of the new pot, which already lies there.
    table.asks(0, 0, "Yangon_1", "won_round", 135, "once first");
    table.sits({0, 1});
    // Meant for the second pot, 300 less a tenth. The third player ends at -199 + 135 + 270 = 206:
    // his unclaimed 135 of the first pot and these 270 are both his, and neither is taken for the
    // other.
    table.asks(0, 2, "Yangon_1", "won_round", 270, "once third");
    EXPECT_EQ(table.stands(), (Stand{-65, -200, 206, 0}));
}

// His request is late: he leads another table by now.
TEST(Purse, WhatWasWonAtOneTableNoOtherPays) {
    Three table;
    table.paysAnte(100);
    table.backEnd.awarded(1, table.players[0].user, 300);
    // A stake for the next round closes the old pot, so the winner's 300 are dealt with before he
    // sits down elsewhere.
    table.hears(1, 50);
    table.sits({1});
    table.backEnd.companyChanged(
        {2, "Yangon_2", table.players[0].user, {table.players[0].user, table.players[2].user}, true, false});
    // 200 now lie on the second table, which the late winner leads. His request for the first one
    // must not be met from them, so nothing at all may change.
    for (int i : {0, 2}) table.backEnd.laid(2, table.players[i].user, 100);
    const auto before = table.stands();
    table.asks(0, 0, "Yangon_1", "won_round", 270);
    EXPECT_EQ(table.stands(), before);
}

// The room has told of it, and his own request comes when he sits at another table.
TEST(Purse, AStakeIsTakenOnceAlsoWhenItsPlayerHasGoneOn) {
    Three table;
    table.hasBank = false;
    table.sits({0, 1, 2});
    table.hears(1, 100);
    table.sits({0, 2});
    const auto& user = table.players[1].user;
    table.backEnd.companyChanged({2, "Yangon_2", user, {user}, true, false});
    // Names no table. The back-end has to see that this is the 100 the room told of at table 1,
    // and not a new stake at table 2, where he sits now.
    table.asks(1, 1, "bet_tamrel", "accept", -100);
    EXPECT_EQ(table.stands(), (Stand{0, -100, 0, 100}));
    // The other order, at the new table: the request comes first and the room's word after it, and
    // the 50 are taken once.
    table.asks(1, 1, "Tamrel", "Yangon_2", -50);
    table.backEnd.laid(2, user, 50);
    EXPECT_EQ(table.stands(), (Stand{0, -150, 0, 150}));
}

TEST(Purse, ABankPaysWhatItCanAndOwesTheRest) {
    Three table;
    table.asks(1, 1, "ShanKoeMee", "banker", -1000);
    table.deals(1);
    for (int player : {0, 2}) table.bets(player, 100);
    // Less than nothing comes back: the third player loses his 100 and pays 100 more into the
    // bank. His hand is settled with that, so the 300 of the next line change nothing.
    table.settles(2, -100);  // a double hand of the dealer's
    table.settles(2, 300);   // by the next master, who has not heard of it
    EXPECT_EQ(table.stands(), (Stand{-100, -1000, -200, 1300}));
    table.settles(0, 300);
    EXPECT_EQ(table.stands(), (Stand{200, -1000, -200, 1000}));

    table.bets(0, 900);
    table.bets(2, 100);
    // The bank holds 1000 and the winner's own 900, so he gets 1900 of his 2700 and is owed 800.
    // The 100 left belong to a hand that is still open.
    table.settles(0, 2700);
    EXPECT_EQ(table.stands(), (Stand{1200, -1000, -300, 100})) << "the other one's bet is not the bank's yet";
    // The last bet is lost to the bank, and at once it goes to the winner who is still owed, which
    // makes 1300.
    table.settles(2, 0);
    EXPECT_EQ(table.stands(), (Stand{1300, -1000, -300, 0}));
}

// Whatever a round is broken by: nothing is lost, and nobody gets more than his own.
TEST(Purse, WhatNobodyWonGoesBack) {
    struct Case {
        const char* what;
        bool hasDealer;  // the second player
        std::function<void(Three&)> happens;
        Stand left;
        std::int64_t house = 0;
    };
    // Each case starts from a round under way: with a dealer, 1000 in the bank and two bets of
    // 100; without one, a pot of 300. Then one thing breaks it, and the case names what each
    // player has left and what the house keeps.
    for (auto& c : {
             Case{"all go at once", false, [](auto& t) { t.sits({}); }, {0, 0, 0, 0}},
             Case{"a pot is awarded, and all go",
                  false,
                  [](auto& t) {
                      // All have gone, so no request can follow; the award is paid all the same,
                      // as 270 and 30 for the house.
                      t.backEnd.awarded(1, t.players[2].user, 300);
                      t.sits({});
                  },
                  {-100, -100, 170, 0},
                  30},
             Case{"a bad line",
                  false,
                  [](auto& t) {
                      // The room takes his stake back with a negative one. He may ask for the
                      // refund only after he has left, and of the 500 he asks for he gets the 100
                      // that were his.
                      t.hears(2, -100);
                      EXPECT_TRUE(t.refuses(2, 2, "bad_connection", "refund", 500));  // he could play on for nothing
                      t.sits({0, 1});
                      t.asks(2, 2, "bad_connection", "refund", 500);
                  },
                  {-100, -100, 0, 200}},
             Case{"a bad line at the end of the round",
                  false,
                  [](auto& t) {
                      // His 100 are set aside for him, so the winner is awarded only the other 200
                      // and gets 180 of them.
                      t.hears(2, -100);
                      t.backEnd.awarded(1, t.players[1].user, 200);
                      t.sits({0, 1});
                      t.asks(1, 1, "Yangon_1", "won_round", 180);
                      t.asks(2, 2, "bad_connection", "refund", 100);
                  },
                  {-100, 80, 0, 0},
                  20},
             Case{"the dealer leaves the others, and a hand is settled too late",
                  true,
                  [](auto& t) {
                      // The first player has lost his 100 to the bank, which then holds 1100. The
                      // dealer leaves with a bet still open: the bank goes to the house, the open
                      // bet goes back, and the late win finds nothing to be paid from.
                      t.settles(0, 0);
                      t.sits({0, 2});
                      t.settles(2, 300);
                  },
                  {-100, -1000, 0, 0},
                  1100},
             Case{"the next one deals", true, [](auto& t) { t.deals(0); }, {0, 0, 0, 0}},
             Case{"the others leave the dealer",
                  true,
                  [](auto& t) {
                      // Both bets are lost, so the bank holds 1200. The dealer is the only one
                      // left and takes it home less a tenth: 1080 for his 1000, and 120 for the
                      // house.
                      for (int i : {0, 2}) t.settles(i, 0);
                      t.sits({1});
                      t.deals(-1);
                  },
                  {-100, 80, -100, 0},
                  120},
             Case{"the dealer goes last",
                  true,
                  [](auto& t) {
                      // No hand has been settled when the players go, so their bets go back, and
                      // the dealer gets his 1000 without a deduction.
                      t.sits({1});
                      t.sits({});
                  },
                  {0, 0, 0, 0}},
             Case{"a moderator closes the room",
                  true,
                  [](auto& t) {
                      // Closed, with all three still there. One asks for his stake himself and the
                      // others only leave; each must get his own once, whichever way it comes.
                      t.sits({0, 1, 2}, false);
                      t.asks(2, 2, "Yangon_1", "room_closed_by_admin", 100);
                      t.sits({0, 2}, false);
                      t.sits({}, false);
                  },
                  {0, 0, 0, 0}},
             Case{"two open a bank at once",
                  true,
                  [](auto& t) {
                      t.deals(-1);
                      // Taking the dealer away ends the first round and gives all back. Then the
                      // bank belongs to whoever opens it first, and the second one must keep his
                      // 1000.
                      t.asks(1, 1, "ShanKoeMee", "banker", -1000);
                      EXPECT_TRUE(t.refuses(2, 2, "ShanKoeMee", "banker", -1000));
                  },
                  {0, -1000, 0, 1000}},
         }) {
        SCOPED_TRACE(c.what);
        Three table;
        if (c.hasDealer) {
            table.asks(1, 1, "ShanKoeMee", "banker", -1000);
            table.deals(1);
            for (int i : {0, 2}) table.bets(i, 100);
        } else {
            table.paysAnte(100);
        }
        c.happens(table);
        EXPECT_EQ(table.stands(), c.left);
        EXPECT_EQ(table.backEnd.house("credits"), c.house);
    }
}

// The room may hear of it before the back-end is asked, or the other way round; one of the two may be lost.
TEST(Purse, AStakeIsTakenOnceWhenTheRoomHearsOfIt) {
    Three table;
    table.hasBank = false;
    table.sits({0, 1, 2});
    // A raise of 2000 as the player's own request, sent apart from the room's word, so that the
    // test can let either one come late or be lost.
    const auto asks = [&](int i) { table.asks(i, i, "bet_tamrel", "raise", -2000); };
    table.paysAnte(100);
    EXPECT_TRUE(table.hears(1, 2000));
    // He has 49900 left. The room learns from the answer that the stake does not count, and the
    // pot stays at 300 + 2000.
    EXPECT_FALSE(table.hears(0, 60000)) << "he does not have it";
    EXPECT_EQ(table.backEnd.lying(1), 2300);
    table.backEnd.awarded(1, table.players[1].user, 2300);
    table.asks(1, 1, "Tamrel", "Yangon_1", 2300);
    // The room has told of this raise long ago, and the pot has been won. The late request must
    // not take 2000 more.
    asks(1);  // when all is over
    EXPECT_EQ(table.stands(), (Stand{-100, 200, -100, 0}));

    // Here the room's word is missing. The 2000 have been taken, but when he leaves they go back,
    // and the same request sent again must not take them anew.
    asks(2);  // his line is dead: the room does not know of it, and he leaves
    table.sits({0, 1});
    asks(2);
    EXPECT_EQ(table.stands(), (Stand{-100, 200, -100, 0}));
}

// Whatever the master says, and whoever he is.
TEST(Purse, NobodyWinsMoreOfAnotherThanHeHasBet) {
    Three table;
    table.hasBank = false;
    table.sits({0, 1, 2});
    const auto wins = [&](int i, std::int64_t amount) {
        table.backEnd.awarded(1, table.players[i].user, amount);
        table.asks(i, i, "Tamrel", "Yangon_1", amount);
    };
    table.paysAnte(100);
    // The stakes are now 100, 1000 and 1000. The first player can win only 100 from each, so the
    // award of 2100 comes to 300, and 1800 stay for the others.
    for (int i : {1, 2}) table.hears(i, 900);
    wins(0, 2100);
    EXPECT_EQ(table.stands(), (Stand{200, -1000, -1000, 1800}));
    // The 1800 go back as 900 to each of the two, who have lost 100 so far; the second one has 100
    // in the new pot as well.
    table.hears(1, 100);  // a new pot: what nobody has won of the old one goes back
    EXPECT_EQ(table.stands(), (Stand{200, -200, -100, 100}));
    wins(2, 100);  // has put in nothing: it goes back
    EXPECT_EQ(table.stands(), (Stand{200, -100, -100, 0}));
}

// The sums would not hold it.
TEST(Purse, MoreThanAnybodyHasHarmsNobody) {
    constexpr auto least = std::numeric_limits<std::int64_t>::min(), most = std::numeric_limits<std::int64_t>::max();
    Three table;
    table.asks(1, 1, "ShanKoeMee", "banker", -1000);
    table.deals(1);
    for (int i : {0, 2}) table.bets(i, 100);
    // The smallest 64-bit number has no positive counterpart, so turning its sign would overflow.
    // The amount has to be held to limits first: the loss to five times the bet, 500, and the gain
    // likewise to 500. Both cancel out, and the bank still holds 1000.
    table.settles(0, least);  // costs him four more at most
    table.settles(2, most);   // brings him five
    EXPECT_EQ(table.stands(), (Stand{-500, -1000, 500, 1000}));
    table.deals(-1);

    Three other;
    other.paysAnte(100);
    // The same extremes as a stake, a claim and an award for a pot. Only the total, checked in
    // stands(), and an empty table at the end are asked for.
    for (auto amount : {least, most}) {
        other.hears(0, amount);
        other.asks(0, 0, "Yangon_1", "won_round", most);
    }
    other.backEnd.awarded(1, other.players[2].user, most);
    other.asks(2, 2, "Yangon_1", "won_round", most);
    other.sits({});
    EXPECT_EQ(other.stands()[3], 0);
}

// Else a table that never empties would read of all its guests at each payment.
TEST(Purse, ForgetsWhoHasLeftLongAgoWithAllThatIsHis) {
    Three table;
    // Not only a question: the request pays when there is something to fetch. The first call
    // brings the third player his 135, and later ones only find that he is still known.
    const auto isKnown = [&](int who) { return !table.refuses(who, who, "Yangon_1", "won_round", 135); };
    table.paysAnte(100);
    for (int who : {1, 2}) table.backEnd.awarded(1, table.players[who].user, 150);
    EXPECT_TRUE(isKnown(2));
    table.sits({0});
    EXPECT_TRUE(isKnown(2));
    table.backEnd.now += std::chrono::hours(2);
    // Two hours later the company is told again, and those who left and have nothing to fetch are
    // dropped. The second player still has his award, and the call below pays it, so both winners
    // end at 35.
    table.sits({0});
    EXPECT_FALSE(isKnown(2));
    EXPECT_TRUE(isKnown(1)) << "he has not fetched what he has won";
    EXPECT_EQ(table.stands(), (Stand{-100, 35, 35, 0}));
}

TEST(Purse, ABankGoesHomeWithItsDealerUntilSomebodyBets) {
    Three table;
    table.asks(1, 1, "ShanKoeMee", "banker", -1000);
    // No bet stands against the bank yet, so the dealer may leave and gets all of it back.
    table.sits({0, 2});
    EXPECT_EQ(table.stands(), (Stand{0, 0, 0, 0}));
    table.asks(0, 0, "ShanKoeMee", "banker", -1000);
    table.bets(2, 100);
    // Now there is a bet. The third player gets his 100 back, but the dealer who leaves him loses
    // his 1000 to the house.
    table.sits({2});
    EXPECT_EQ(table.stands(), (Stand{-1000, 0, 0, 0}));
}

TEST(Purse, GoesBackWhenTheHouseStartsAgain) {
    const std::string file = testing::TempDir() + "tables_test.db";
    // Old data would change the sums, and SQLite keeps part of it in the two files beside the
    // database.
    for (auto* end : {"", "-wal", "-shm"}) std::remove((file + end).c_str());
    {
        Three table(file);
        // Changes 5000 credits into the money of an all-in table, which is held apart from
        // credits. The table then takes it under another path, see asks().
        table.players[0].signedPost("/players/me/temporary_values/exchange", {{"type", "credits"}, {"amount", 5000}},
                                    "/player/me/temporary_value/exchange");
        table.paysAnte(100);
        // Set by hand, so sits() has to follow for the back-end to learn which money the table
        // plays for.
        table.allIn = true;
        table.sits({0, 1, 2});
        table.asks(0, 0, "Tamrel_AllIns", "Yangon_1", -5000);
        EXPECT_EQ(table.stands(), (Stand{-5100, -100, -100, 5300}));
    }
    // The first house ended in the middle of a round. A new one on the same file must give back
    // the stakes in both kinds of money, and turn the exchanged 5000 into credits again.
    Three table(file);
    EXPECT_EQ(table.stands(), (Stand{0, 0, 0, 0}));
}

// One with a changed program, neither master nor dealer, asks for everything that the games ask for.
TEST(Purse, GivesAPlayerNothingThatHeSaysHimself) {
    const std::pair<const char*, const char*> reasons[] = {
        {"Tamrel", "Yangon_1"},         {"Yangon_1", "won_round"},       {"ShanKoeMee", "won_bank"},
        {"ShanKoeMee", "players_left"}, {"ShanKoeMee", "banker"},        {"disconnected_round_won", "ShanKoeMee"},
        {"Yangon_1", "dealer_left"},    {"Yangon_1", "round_cancelled"}, {"Yangon_1", "room_closed_by_admin"},
        {"", "multiple_lost"},          {"place_bet", "ShanKoeMee"},     {"bet_tamrel", "raise"},
    };
    for (bool hasDealer : {false, true}) {
        Three table;
        if (hasDealer) {
            table.asks(1, 1, "ShanKoeMee", "banker", -1000);
            for (int i : {0, 2}) table.bets(i, 100);
        } else {
            table.paysAnte(100);
        }
        const auto before = table.stands();
        for (auto [primary, secondary] : reasons) {
            SCOPED_TRACE(std::string(primary) + " " + secondary);
            // A small sum that the table could pay and one far above it. For others every request
            // is refused, whether it gives or takes.
            for (std::int64_t amount : {100, 100000}) {
                for (int other : {0, 1}) {
                    EXPECT_TRUE(table.refuses(2, other, primary, secondary, -amount));
                    EXPECT_TRUE(table.refuses(2, other, primary, secondary, amount));
                }
                // For himself a request may be answered without a refusal, but it must bring
                // nothing, which the sums below show.
                table.asks(2, 2, primary, secondary, amount);
            }
        }
        const auto after = table.stands();
        EXPECT_EQ(after[0], before[0]);
        EXPECT_EQ(after[1], before[1]);
        EXPECT_EQ(after[2], before[2]);
    }
}

// Whoever holds the bank may take what lies there.
TEST(Purse, OnlyTheRoomsDealerOpensABank) {
    Three table;
    // Told by hand instead of through sits(), to set the bank and the dealer apart from each
    // other. Without a bank at the table even a single coin does not open one.
    TableCompany company{1, "Yangon_1", table.players[0].user, {}, true, false};
    for (auto& player : table.players) company.people.push_back(player.user);
    table.backEnd.companyChanged(company);
    table.paysAnte(100);
    EXPECT_TRUE(table.refuses(2, 2, "Tamrel", "banker", -1));

    company.hasBank = true;
    company.dealer = table.players[1].user;
    table.backEnd.companyChanged(company);
    EXPECT_TRUE(table.refuses(2, 2, "ShanKoeMee", "banker", -1));
    // The note names the room the bank is meant for. The dealer sits in Yangon_1, so a request for
    // another room is refused, though he is the dealer.
    EXPECT_TRUE(table.asks(1, 1, "ShanKoeMee", "banker", -1000, "Yangon_7").contains("refused")) << "he was there";
    EXPECT_FALSE(table.asks(1, 1, "ShanKoeMee", "banker", -1000, "Yangon_1").contains("refused"));
}

// A master counts points for those at his table, no more than the round was worth, and nothing else.
TEST(Purse, AMasterChangesNobodysRecords) {
    Three table;
    table.paysAnte(100);
    const auto adds = [&](const char* key, int amount) {
        return table.players[0].signedPost("/players/" + table.players[1].id + "/custom_data/value",
                                           {{"custom_data_key", key}, {"amount", amount}});
    };
    EXPECT_EQ(adds("cur_day", 3)["refused"], 403);
    // 100'000 is cut to 6, which is what a round with antes of 100 is worth here. The 40 gift
    // points are added as they are, and any other key, such as "cur_day", is refused.
    adds("rank_points", 100'000);
    adds("gift_points", 40);
    EXPECT_EQ(table.players[1].get("/players/me")["custom_data"], Json({{"rank_points", 6}, {"gift_points", 40}}));
}

// Nor do players themselves: all read the lists.
TEST(Purse, NobodyMakesPointsOfHisOwn) {
    Three table;
    auto& player = table.players[1];
    const auto has = [&] { return player.get("/players/me")["custom_data"].value("rank_points", 0); };
    const auto adds = [&] {
        player.signedPost("/players/me/custom_data/value",
                          {{"custom_data_key", "rank_points"}, {"amount", 9'000'000'000'000'000'000}});
    };
    // Without a round there is nothing to count, so even a sum near the limit of 64 bits adds 0.
    // After the antes the same request adds 6.
    adds();
    EXPECT_EQ(has(), 0);
    table.paysAnte(100);
    adds();
    EXPECT_EQ(has(), 6);
    // Setting the value outright must not be a way around the limit, so 9 changes nothing.
    player.signedPost("/players/me/custom_data/value/update", {{"custom_data_key", "rank_points"}, {"value", 9}});
    EXPECT_EQ(has(), 6);
}

TEST(Purse, WhatIsSaidAtATableStaysThere) {
    Three table;
    // The line and the query below name the room and the game in opposite fields, and both must
    // lead to the same table. Its name is in small letters here, so case must not matter either.
    const Json line{{"game", "mm"}, {"room_name", "Tamrel"}, {"type", "yangon_1"}, {"message", "Well played"}};
    EXPECT_FALSE(table.players[0].post("/chat_messages", line).contains("refused"));
    Caller stranger(table.backEnd, "stranger");
    EXPECT_EQ(stranger.post("/chat_messages", line)["refused"], 403);
    const std::string history = "/chat_messages?type=Tamrel&room_name=yangon_1&country_code=mm";
    EXPECT_EQ(table.players[1].get(history).size(), 1u);
    EXPECT_EQ(stranger.get(history).size(), 0u);
}

TEST(Purse, ARoundBringsKeysOnce) {
    Three table;
    // Asks for keys as a game does that has found some. The room's name has no number, so the
    // back-end has to know from the company where he sits.
    const auto finds = [&](std::int64_t keys) {
        return table.players[1].signedPost("/players/me/value", {{"reason_primary", "Tamrel"},
                                                                 {"reason_secondary", "Yangon"},
                                                                 {"note", "no_commision"},
                                                                 {"type", "keys"},
                                                                 {"amount", keys}});
    };
    EXPECT_TRUE(finds(7).contains("refused"));
    for (int round = 1; round <= 2; ++round) {
        table.paysAnte(100);
        // More than a round can bring is refused whole, not cut down, and the round's keys can
        // still be fetched with the next request.
        EXPECT_TRUE(finds(8).contains("refused"));
        EXPECT_EQ(finds(3)["keys"], 3 * round);
        EXPECT_TRUE(finds(3).contains("refused"));
        table.backEnd.awarded(1, table.players[1].user, 300);
        table.asks(1, 1, "Yangon_1", "won_round", 270);
        // The round has paid its keys already, and winning the pot does not open it again. Only
        // the next antes do.
        EXPECT_TRUE(finds(3).contains("refused"));
    }
    table.paysAnte(100);  // his request is late: he sits at another table by now
    table.sits({0, 2});
    const auto& user = table.players[1].user;
    table.backEnd.companyChanged({2, "Yangon_2", user, {user}, true, false});
    // He took part in the third round, so its keys are still his at the new table: 6 + 3 = 9.
    EXPECT_EQ(finds(3)["keys"], 9);
}
