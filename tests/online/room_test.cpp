/*
 * Plays several room clients against one room service in a single thread, with a clock that the
 * tests move by hand. A request has no effect elsewhere until the carrier takes it to the service
 * and the receivers poll, so the tests ask first, then settle, then compare what the clients hold.
 * Some requests are packed by hand and given to the carrier under a client's line number, and some
 * tests swap the service's callbacks for their own.
 */
#include <gtest/gtest.h>

#include "online/rooms/RoomClient.h"
#include "online/rooms/RoomService.h"
#include "online/rooms/messages.h"
#include "online/wire.h"
#include "tests/online/Carrier.h"
#include "tests/online/Regulars.h"

namespace {

// Several clients on one service, in one thread.
class Hall {
public:
    // Client i speaks over carrier line i, and the service knows his account as "user i", so a
    // hall of four or more has one moderator, client 3, and a smaller one has none.
    explicit Hall(int people) {
        service.standingOf = [](auto& account) {
            return RoomService::Standing{"player of " + account, account == "user 3" ? "moderator" : "player"};
        };
        for (int i = 0; i < people; ++i) {
            auto& p = *clients.emplace_back(std::make_unique<RoomClient>());
            p.newLink = [this, i] { return carrier.line(i); };
            p.connect(std::to_string(i), "v1.0");
        }
        settle();
    }
    void settle() {  // takes a second
        for (int half = 0; half < 2; ++half) {
            // Polling may send something and carrying may bring answers that call for another
            // poll, so both repeat until nothing is left to carry.
            do
                for (auto& c : clients) c->poll();
            while (carrier.carryAll());
            carrier.deliver(service.passes(now += 0.5));
        }
        // Reads what the last half second brought. What a client sends in reply to this poll waits
        // for the next settle.
        for (auto& c : clients) c->poll();
    }
    RoomClient& operator[](int i) { return *clients[i]; }

    Client phone;
    double now = 0;
    RoomService service;
    // The order of these members matters: the carrier needs the service built before it, and the
    // clients, declared last, are destroyed first, while the carrier their links came from still
    // stands.
    Carrier carrier{service};
    std::vector<std::unique_ptr<RoomClient>> clients;
};

}  // namespace

TEST(Rooms, EveryCopyIsEqualInTheEnd) {
    // Each seed is a whole game of its own, and std::mt19937 gives the same numbers for the same
    // seed everywhere, so the seed printed on a failure is enough to play it again.
    for (unsigned seed = 0; seed < 300; ++seed) {
        std::mt19937 random(seed);
        Hall hall(5);
        hall[0].create("table", {});
        hall.settle();
        for (int step = 0; step < 200; ++step) {
            auto& c = hall[static_cast<int>(random() % 5)];
            // A client reads his mail here in about one step of four, so he often acts on a copy
            // that is behind.
            if (random() % 4 == 0) c.poll();
            actAtRandom(c, "table", random);
            for (int i = 0; i < 2; ++i) hall.carrier.carry(static_cast<int>(random() % 5));
        }
        hall.settle();
        const RoomClient* first = nullptr;
        for (auto& c : hall.clients) {
            // Who has left holds no copy to compare. If nobody is left in the room, the seed
            // passes without a comparison.
            if (!c->inRoom()) continue;
            if (!first) first = c.get();
            ASSERT_EQ(copyOf(*first), copyOf(*c)) << "seed " << seed;
        }
    }
}

TEST(Rooms, ValuesKeepTheirKinds) {
    Hall hall(2);
    // Pairs such as int 7 and std::int64_t 7, or 0.5f and 0.5, are equal as numbers and differ
    // only in kind, so a wire format that merged them would be found out here.
    const Properties all{{"bool", true},
                         {"int", 7},
                         {"long", std::int64_t(7)},
                         {"float", 0.5f},
                         {"double", 0.5},
                         {"text", "သုံး"},
                         {"bools", std::vector<bool>{true, false}},
                         {"ints", std::vector<int>{1, -2}},
                         {"texts", std::vector<std::string>{"", "a"}},
                         {"point", Vec3(1, 2, 3)},
                         {"points", std::vector<Vec3>{{1, 2, 3}, {}}},
                         {"player", PlayerId{1}},
                         {"view", ViewId{2}}};
    hall[0].create("table", {.properties = all});
    hall.settle();
    hall[1].joinRandom({{"long", 7}}, 6);
    hall.settle();
    EXPECT_FALSE(hall[1].inRoom()) << "an int32 is no int64";
    hall[1].joinRandom({{"long", std::int64_t(7)}}, 6);
    hall.settle();
    ASSERT_TRUE(hall[1].inRoom());
    EXPECT_EQ(hall[1].properties(), all);
    hall[1].write(hall[0].me(), all);
    hall.settle();
    EXPECT_EQ(hall[0].me()->properties, all);
}

TEST(Rooms, AreFoundByWhatTheLobbyAndTheirDoorsSay) {
    Hall hall(4);
    hall[3].joinLobby();
    hall.settle();
    hall[0].create("table", {.limit = 2, .properties = {{"bet", 5}, {"secret", 1}}, .inLobby = {"bet"}});
    hall[1].create("table", {});  // the name is taken
    hall.settle();
    const auto listed = [&] { return hall[3].roomList(); };
    EXPECT_EQ(listed(), (std::vector<RoomInfo>{{"table", 1, 2, true, {{"bet", 5}}}}));
    EXPECT_FALSE(hall[1].inRoom());

    // The fields expected and limit are what client 1 asks for, open and visible are what the
    // master sets, and the last two tell whether client 1 should get in by chance or by name.
    struct Try {
        const char* what;
        Properties expected;
        int limit;
        bool open, visible, randomly, byName;
    };
    // Each further row changes one thing against the first. A wrong bet or size spoils only the
    // random join, hiding the room does the same, and closing it stops both ways in.
    for (auto& t : std::vector<Try>{{"as it is", {{"bet", 5}}, 2, true, true, true, true},
                                    {"another bet", {{"bet", 6}}, 2, true, true, false, true},
                                    {"another size", {{"bet", 5}}, 3, true, true, false, true},
                                    {"closed", {{"bet", 5}}, 2, false, true, false, false},
                                    {"hidden", {{"bet", 5}}, 2, true, false, false, true}}) {
        hall[0].setOpen(t.open);
        hall[0].setVisible(t.visible);
        hall[1].joinRandom(t.expected, t.limit);
        hall.settle();
        EXPECT_EQ(hall[1].inRoom(), t.randomly) << t.what;
        // This also runs when the random join found nothing, so leaving without a room has to be
        // harmless.
        hall[1].leave();
        hall[1].join("table");
        hall.settle();
        EXPECT_EQ(hall[1].inRoom(), t.byName) << t.what;
        EXPECT_EQ(listed().size(), t.visible ? 1 : 0) << t.what;
        if (hall[1].inRoom()) {
            hall[2].join("table");
            hall.settle();
            EXPECT_FALSE(hall[2].inRoom()) << "full";
        }
        hall[1].leave();
        hall.settle();
    }
    hall[3].askFriends({"user 0", "user 2", "nobody"});
    hall.settle();
    auto& friends = hall[3].friendList();
    ASSERT_EQ(friends.size(), 3u);
    EXPECT_EQ(friends[0].room, "table");
    EXPECT_TRUE(friends[1].online && friends[1].room.empty());
    EXPECT_FALSE(friends[2].online);
    hall[3].askFriends(std::vector<std::string>(5000, "user 0"));
    hall.settle();
    EXPECT_EQ(friends.size(), 500u) << "who has very many friends may still play";
    hall[0].leave();
    hall.settle();
    EXPECT_TRUE(listed().empty());
}

TEST(Rooms, TellTheLobbyOnceASecondWhatTheyChange) {
    struct Watcher : RoomListener {
        void onRoomList() override { ++heard; }
        int heard = 0;
    } watcher;
    Hall hall(2);
    hall[0].create("table", {.properties = {{"bet", 0}}, .inLobby = {"bet"}});
    hall[1].joinLobby();
    hall.settle();
    watcher.heard = 0;
    // All 200 writes go out before any time passes. The two calls of settle are two seconds, so
    // two lists are the most that may come, and the last must carry the final value, 200.
    for (int i = 1; i <= 200; ++i) hall[0].write({{"bet", i}});
    hall.settle();
    hall.settle();
    EXPECT_LE(watcher.heard, 2);
    EXPECT_EQ(hall[1].roomList()[0].properties.at("bet"), Value(200));
}

// He holds his line, and the round waits for him.
TEST(Rooms, ASilentMasterIsReplacedByWhoSits) {
    Hall hall(3);
    hall[0].create("table", {});
    for (int i : {1, 2}) {
        hall.settle();
        hall[i].join("table");
    }
    // Only client 2 takes a seat, so he must become master although client 1 came earlier.
    hall[2].write(hall[2].me(), {{"slot_index", 0}});
    for (int i = 0; i < 30; ++i) {
        // The last write leaves at i = 9. At i = 25 some 15 seconds have passed since then and he
        // is still master; after the loop and one more settle it is about 21, and he is not.
        if (i < 10) hall[0].write({{"slots", std::vector<bool>(6)}});
        EXPECT_TRUE(i != 25 || hall[0].isMaster()) << "he did something then";
        hall.settle();
    }
    hall.settle();
    EXPECT_EQ(hall[1].master()->userId, "user 2");
}

// One person may keep as many tables as he likes, each with a master who says that he sits there, and gives no seats or
// begins no round.
TEST(Rooms, WhoWaitedInVainAtTwoTablesOpensHisOwn) {
    for (const bool bGivesSeats : {false, true}) {
        Hall hall(5);
        for (int i = 0; i < 4; ++i) {
            hall[i].create("table " + std::to_string(i), {});
            hall[i].write(hall[i].me(), {{"slot_index", 0}});
        }
        // Two waits in vain are enough: the first two random joins find a table, the third finds
        // none, though four are open.
        for (const bool bSent : {true, true, false}) {
            hall[4].joinRandom({}, 6);
            // Without a seat 12 seconds count as a wait in vain, with a seat 32. The masters write
            // every second, so that none of them is replaced for his silence meanwhile.
            for (int i = 0; i < (bGivesSeats ? 32 : 12); ++i) {
                for (int master = 0; master < 4; ++master) hall[master].write({{"second", i}});
                hall.settle();
                if (i == 0 && bSent && bGivesSeats) hall[4].write(hall[4].me(), {{"slot_index", 1}});
            }
            EXPECT_EQ(hall[4].inRoom(), bSent) << bGivesSeats;
            if (bSent) hall[4].leave();
            hall.settle();
        }
        hall[4].create("his own", {});  // where nobody comes
        hall.settle();
        hall[4].leave();
        hall[4].joinRandom({}, 6);
        hall.settle();
        EXPECT_TRUE(hall[4].inRoom());
    }
}

TEST(Rooms, WhoHasPlayedComesBack) {
    Hall hall(2);
    hall[0].create("table", {});
    hall[0].write(hall[0].me(), {{"slot_index", 0}});
    for (int times = 0; times < 3; ++times) {
        hall[1].joinRandom({}, 6);
        hall.settle();
        hall[1].write(hall[1].me(), {{"slot_index", 1}});
        // This is as long as the wait that counted as vain in the test above, but here money moves
        // afterwards, and so the third join must still succeed.
        for (int i = 0; i < 32; ++i) hall.settle();
        // The sum grows, 100, 200, 300, so each round really changes the properties, and the bank
        // and paid_user 0 rise together by the same 100.
        const auto paid = Value(std::int64_t(100 * (times + 1)));
        hall[0].write({{"bank_money", paid}, {"paid_user 0", paid}});
        hall.settle();
        EXPECT_TRUE(hall[1].inRoom());
        hall[1].leave();
        hall.settle();
    }
}

TEST(Rooms, BelongToTheirMaster) {
    Hall hall(4);
    hall[0].create("table", {});
    for (int i = 0; i < 4; ++i) {
        hall.settle();
        if (i > 0) hall[i].join("table");
    }
    hall.settle();
    // Hands the carrier a packed request as if client who had sent it, without asking his
    // RoomClient, so the service alone decides.
    const auto says = [&](int who, const room::Deed& deed) {
        hall.carrier.says(who, wire::pack(room::Request(deed)));
        hall.settle();
    };
    EXPECT_EQ(hall[1].playerOf("user 3")->playerId, "player of user 3");
    says(1, room::SetOpen{false});
    says(1, room::SetVisible{false});
    says(3, room::SetVisible{false});
    EXPECT_TRUE(hall[2].open() && hall[2].visible());
    says(3, room::SetOpen{false});
    EXPECT_FALSE(hall[2].open()) << "a moderator may";
    // Without this the joins below would fail at the closed door and prove nothing about who was
    // removed.
    hall[0].setOpen(true);

    hall.carrier.says(1, wire::pack(room::Request(room::Remove{hall[2].me()->id})));
    hall.settle();
    EXPECT_TRUE(hall[2].inRoom());
    hall[0].remove(hall[0].playerOf("user 2"));
    hall[1].leave();
    hall.settle();
    for (int i : {1, 2}) {
        hall[i].join("table");
        hall.settle();
        EXPECT_EQ(hall[i].inRoom(), i == 1) << "who was removed stays outside";
    }
    hall[2].joinRandom({}, 6);
    hall.settle();
    EXPECT_FALSE(hall[2].inRoom());
}

// Else what he pays at one table would come back to him from the other.
TEST(Rooms, NobodySitsInTwo) {
    Hall hall(1);
    hall[0].create("table", {});
    // He goes into hall.clients so that settle polls him, too. The reference stays good when the
    // vector grows, because it points to the client and not to the unique_ptr.
    auto& again = *hall.clients.emplace_back(std::make_unique<RoomClient>());
    again.newLink = [&] { return hall.carrier.line(1); };
    again.connect("0", "v1.0");  // the same account on another phone
    hall.settle();
    EXPECT_TRUE(hall[0].inRoom());
    again.create("another", {});
    hall.settle();
    EXPECT_TRUE(again.inRoom());
    EXPECT_FALSE(hall[0].inRoom());
}

TEST(Rooms, KeepTheirPasswordsToThemselves) {
    struct Guest : RoomListener {
        void onWrongPassword() override { ++refused; }
        int refused = 0;
    } guest;
    Hall hall(3);
    hall[0].create("table", {}, "mango");
    hall.settle();
    hall[1].joinRandom({}, 6);
    hall.settle();
    // The check comes before each try, so it judges the try before, and the first one judges the
    // random join. Two refusals are right at the end: the empty word and melon.
    for (auto* tried : {"", "melon", "mango"}) {
        EXPECT_FALSE(hall[1].inRoom());
        hall[1].join("table", tried);
        hall.settle();
    }
    EXPECT_TRUE(hall[1].inRoom());
    EXPECT_EQ(guest.refused, 2);

    for (int guess = 0; guess < 10; ++guess) {
        hall[2].join("table", std::to_string(guess));
        hall.settle();
    }
    hall[2].join("table", "mango");
    hall.settle();
    EXPECT_FALSE(hall[2].inRoom()) << "who goes on guessing stays outside";
}

TEST(Rooms, StandWhenTheBackEndFails) {
    Hall hall(2);
    hall[0].create("table", {});
    hall.settle();
    // The clients of the hall have connected before this, so only a later sign-in meets the
    // exception.
    hall.service.userOf = [](auto&) -> std::string { throw std::runtime_error("database disk image is malformed"); };
    RoomClient late;
    late.newLink = [&] { return hall.carrier.line(9); };
    late.connect("9", "v1.0");
    hall.settle();
    late.poll();
    EXPECT_EQ(late.state(), RoomClient::State::Disconnected);
    hall[1].join("table");
    hall.settle();
    EXPECT_TRUE(hall[1].inRoom());
}

TEST(Rooms, LetPlayersWriteOnlyWhatIsTheirs) {
    Hall hall(4);  // the master, the dealer, and two others
    hall[0].create("table", {.properties = {{"game_type", "ShanKoeMee"}, {"bank_money", std::int64_t(100)}}});
    for (int i = 1; i < 4; ++i) {
        hall.settle();
        hall[i].join("table");
    }
    hall.settle();
    const auto text = [](const char* json) { return Value(std::string(json)); };
    const auto money = [](int amount) { return Value(std::int64_t(amount)); };
    // The rows run in order on one table, and each allowed write is the ground for the next rows,
    // so moving a row changes what the others mean.
    struct Case {
        int who;
        Properties written;
        bool allowed;
    };
    // In the last rows the bank stands at 1000. Raising it to 1300 with 300 paid is right. Then
    // 600 paid with the bank still at 1300 is refused, as both must move by the same sum. Going to
    // 900 and -100 moves both by 400, but paid would fall below zero. Back to 1000 and 0 takes out
    // just what he had put in.
    for (auto& c : std::vector<Case>{
             {2, {{"cur_dealer", "user 3"}}, false},
             {1, {{"cur_dealer", "user 1"}, {"bank_money", money(1000)}}, true},
             {2, {{"cur_dealer", "user 2"}}, false},
             {2, {{"bank_money", money(0)}}, false},
             {2, {{"pause_table", text(R"({"user 2":true})")}}, true},
             {3, {{"pause_table", text(R"({"user 2":true,"user 3":false})")}}, true},
             {3, {{"pause_table", text(R"({"user 2":false,"user 3":false})")}}, false},
             {3, {{"cur_card_index", 1}}, true},
             {3, {{"cur_card_index", 9}}, false},
             {3, {{"round_completed", true}}, false},
             {1, {{"round_completed", true}}, true},
             {3, {{"round_completed", true}}, true},  // as it is
             {0, {{"round_completed", false}}, true},
             {0, {{"game_type", "Tamrel"}, {"cur_dealer", ""}}, true},
             {2, {{"cur_dealer", "user 2"}}, false},
             {2, {{"bank_money", money(1300)}, {"paid_user 2", money(300)}}, true},
             {2, {{"bank_money", money(1300)}, {"paid_user 2", money(600)}}, false},
             {2, {{"paid_user 2", money(600)}}, false},
             {2, {{"bank_money", money(900)}, {"paid_user 2", money(-100)}}, false},
             {2, {{"bank_money", money(1000)}, {"paid_user 2", money(0)}}, true},
         }) {
        const Properties before = hall[c.who].properties();
        hall[c.who].write(c.written);
        hall.settle();
        Properties after = before;
        // A refused write must leave no trace in any of the four copies, not even in the writer's
        // own.
        if (c.allowed) merge(after, c.written);
        for (int i = 0; i < 4; ++i) EXPECT_EQ(hall[i].properties(), after) << c.who << c.written.begin()->first;
    }
    hall[0].write({{"cur_dealer", "user 1"}});
    const auto writes = [&](int who, const char* key) {
        hall[who].write(hall[who].playerOf("user 3"), {{key, 1}});
        hall.settle();
        return hall[0].playerOf("user 3")->properties.contains(key);
    };
    EXPECT_FALSE(writes(2, "scores"));
    EXPECT_TRUE(writes(1, "scores"));
    // The refused try must come before the allowed one, because writes looks only for the key,
    // which stays once somebody was allowed to write it.
    EXPECT_FALSE(writes(1, "won_money"));
    EXPECT_TRUE(writes(0, "won_money"));
}

// Else he would be put out by his next write, and whoever follows him, too.
TEST(Rooms, NobodyFillsATableUntilItsMasterHasNoPlace) {
    const auto text = [](int kilobytes) { return std::string(static_cast<std::size_t>(kilobytes) * 1024, 'a'); };
    Hall hall(3);
    hall[0].create("table", {});
    for (int i : {1, 2}) {
        hall.settle();
        hall[i].join("table");
    }
    hall.settle();
    // Four texts of 62 KB make 248 KB: two on the table from client 1, two on client 2 himself.
    // The master's later pieces of 5 KB must still find a place, and it is client 2 who has to go.
    hall[1].write({{"slots", text(62)}});
    hall[1].write({{"pause_table", R"({"user 1":")" + text(62) + "\"}"}});
    for (auto* key : {"one", "two"}) hall[2].write(hall[2].me(), {{key, text(62)}});
    hall.settle();
    for (auto& player : std::vector(hall[0].players())) hall[0].write(player, {{"cards", text(5)}});
    hall[0].write({{"cards", text(5)}});
    hall.settle();
    EXPECT_TRUE(hall[0].inRoom() && hall[1].inRoom());
    EXPECT_FALSE(hall[2].inRoom());
}

// Who says that he pays pays, and what the master gives him he does not write himself.
TEST(Rooms, MoneyIsNotWhatSomebodySays) {
    Hall hall(2);
    std::int64_t held = 0;
    // Plays the cashier: amounts up to 500 are taken and added to held, larger ones are refused
    // and add nothing.
    hall.service.laid = [&](auto, auto&, std::int64_t amount) {
        held += amount > 500 ? 0 : amount;
        return amount <= 500;
    };
    hall.service.lying = [&](auto) { return held; };
    hall[0].create("table", {});
    hall.settle();
    hall[1].join("table");
    hall.settle();

    const auto five = Value(std::int64_t(500));
    const Properties paid{{"bank_money", five}, {"paid_user 1", five}, {"purse", five}};
    // The second amount is far above what laid accepts, so all three values must stay at 500.
    for (std::int64_t amount : {500LL, 900'000'000'000'400LL}) {
        hall[1].write({{"bank_money", amount}, {"paid_user 1", amount}});
        hall.settle();
        EXPECT_EQ(hall[0].properties(), paid);
    }
    hall[0].write({{"bank_money", std::int64_t(9000)}, {"purse", std::int64_t(9000)}});
    hall.settle();
    EXPECT_EQ(hall[1].properties().at("purse"), five);

    const auto won = [&] { return hall[0].players()[1]->properties.contains("won_money"); };
    hall[1].write(hall[1].me(), {{"won_money", five}});
    hall.settle();
    EXPECT_FALSE(won());
    hall[0].write(hall[0].players()[1], {{"won_money", five}});
    hall.settle();
    EXPECT_TRUE(won());
    hall[1].write(hall[1].me(), {{"won_money", Value()}});
    hall.settle();
    EXPECT_FALSE(won());
}

// Who writes what stands there already changes nothing: a hand that he has won is not won again.
TEST(Rooms, AHandIsSettledByMasterOrDealer) {
    Hall hall(3);
    int settled = 0;
    hall.service.awarded = [&](auto, auto&, auto, auto&) { ++settled; };
    hall[0].create("table", {.properties = {{"game_type", "ShanKoeMee"}, {"cur_dealer", "user 1"}}});
    for (int i : {1, 2}) {
        hall.settle();
        hall[i].join("table");
    }
    hall.settle();
    // All three write the same 600: first the master, then the guest whose hand it is, then the
    // dealer. The total of 2 leaves one of them uncounted.
    for (int who : {0, 2, 1}) {
        hall[who].write({{"hand_user 2", std::int64_t(600)}});
        hall.settle();
    }
    EXPECT_EQ(settled, 2);
}
