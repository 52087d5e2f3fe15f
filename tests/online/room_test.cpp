#include <gtest/gtest.h>

#include <numeric>
#include <random>

#include "online/rooms/RoomClient.h"
#include "online/rooms/RoomService.h"
#include "tests/online/Carrier.h"

namespace {

// Several clients on one service, in one thread.
class Hall {
public:
    explicit Hall(int people) {
        for (int i = 0; i < people; ++i) {
            auto& p = *clients.emplace_back(std::make_unique<RoomClient>());
            p.newLink = [this, i] { return carrier.line(i); };
            p.connect(std::to_string(i), "v1.0");
        }
        settle();
    }
    void settle() {
        while (carrier.carryAll())
            for (auto& c : clients) c->poll();
    }
    RoomClient& operator[](int i) { return *clients[i]; }

    Client phone;
    RoomService service;
    Carrier carrier{service};
    std::vector<std::unique_ptr<RoomClient>> clients;
};

// What a client knows of its room, in one text.
Properties copyOf(const RoomClient& c) {
    Properties all = c.properties();
    for (auto& p : c.players())
        for (auto& [key, value] : p->properties) all[p->userId + " " + key] = value;
    all["the master"] = c.master() ? c.master()->userId : "";
    all["the people"] = std::accumulate(c.players().begin(), c.players().end(), std::string(),
                                        [](std::string s, auto& p) { return s + p->userId + ","; });
    return all;
}

}  // namespace

TEST(Rooms, EveryCopyIsEqualInTheEnd) {
    for (unsigned seed = 0; seed < 300; ++seed) {
        std::mt19937 random(seed);
        auto pick = [&](int below) { return static_cast<int>(random() % below); };
        Hall hall(5);
        hall[0].create("table", {});
        hall.settle();
        for (int step = 0; step < 200; ++step) {
            const int who = pick(5);
            auto& c = hall[who];
            auto someone = [&] { return c.players()[pick(c.players().size())]; };
            const Properties change{{"key " + std::to_string(pick(3)), pick(4) ? Value(step) : Value()}};
            switch (pick(10)) {
                case 0:
                    if (c.state() != RoomClient::State::Joining) c.inRoom() ? c.leave() : c.join("table");
                    break;
                case 1:
                case 2:
                    c.write(change);
                    break;
                case 3: {
                    auto expected = c.properties().find(change.begin()->first);
                    c.write(change,
                            {{change.begin()->first, expected == c.properties().end() ? Value() : expected->second}});
                    break;
                }
                case 4:
                    c.write(c.me(), change);
                    break;
                case 5:
                    if (c.inRoom()) c.write(someone(), change);
                    break;
                case 6:
                    if (c.isMaster()) c.handOver(someone());
                    break;
                case 7:
                    c.poll();
                    break;
                default:
                    hall.carrier.carry(pick(5));
            }
        }
        hall.settle();
        const RoomClient* first = nullptr;
        for (auto& c : hall.clients) {
            if (!c->inRoom()) continue;
            if (!first) first = c.get();
            ASSERT_EQ(copyOf(*first), copyOf(*c)) << "seed " << seed;
        }
    }
}

TEST(Rooms, ValuesKeepTheirKinds) {
    Hall hall(2);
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

    struct Try {
        const char* what;
        Properties expected;
        int limit;
        bool open, visible, randomly, byName;
    };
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
    hall[0].leave();
    hall.settle();
    EXPECT_TRUE(listed().empty());
}
