#include <gtest/gtest.h>

#include <deque>
#include <numeric>
#include <random>

#include "online/rooms/RoomClient.h"
#include "online/rooms/RoomService.h"

namespace {

// Several clients on one service, in one thread: messages wait until they are carried.
class Hall {
public:
    struct Line : RoomLink {
        std::deque<std::string> up, down;
        bool cut = false;
        void send(std::string m) override { up.push_back(std::move(m)); }
        bool receive(std::string& m) override {
            if (down.empty()) return false;
            m = std::move(down.front());
            down.pop_front();
            return true;
        }
        bool lost() const override { return cut; }
        int roundTrip() const override { return 0; }
    };

    explicit Hall(int people) {
        service.userOf = [](const std::string& token) { return token == "stranger" ? "" : "user " + token; };
        for (int i = 0; i < people; ++i) {
            auto& p = *clients.emplace_back(std::make_unique<RoomClient>());
            p.newLink = [this, i] {
                auto line = std::make_unique<Line>();
                lines[i] = line.get();
                return line;
            };
            p.connect(std::to_string(i), "v1.0");
        }
        settle();
    }
    // The service reads one message of this client.
    bool carry(int from) {
        auto* line = lines[from];
        if (!line || line->up.empty()) return false;
        auto message = std::move(line->up.front());
        line->up.pop_front();
        deliver(service.receive(from, message));
        return true;
    }
    void deliver(std::vector<RoomService::Answer> answers) {
        for (auto& a : answers)
            if (auto* line = lines[a.to]) line->down.push_back(std::move(a.message));
        for (int peer : service.refused()) lines[peer]->cut = true;
    }
    void settle() {
        for (bool more = true; more;) {
            more = false;
            for (auto& [i, line] : lines) more |= carry(i);
            for (auto& c : clients) c->poll();
        }
    }
    RoomClient& operator[](int i) { return *clients[i]; }

    Client phone;
    RoomService service;
    std::map<int, Line*> lines;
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
                    hall.carry(pick(5));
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
