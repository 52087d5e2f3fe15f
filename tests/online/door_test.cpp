// The services as other machines reach them.
#include <gtest/gtest.h>

#include "engine/storage/json.h"
#include "online/Door.h"
#include "online/Services.h"
#include "online/TcpLink.h"
#include "online/backend/Accounts.h"
#include "online/chat/messages.h"
#include "online/rooms/messages.h"
#include "online/wire.h"
#include "tests/online/Regulars.h"
#include "tests/online/Stranger.h"
#include "tests/support/FullDisk.h"

using namespace std::chrono_literals;

namespace {

// The services behind a real port of this machine, with clients that call it over TCP. The clients
// are polled on the test's own thread, so they make progress only inside waits or when a test
// polls them itself.
class Inn {
public:
    explicit Inn(int people, int haste = 1)  // so many times may they say as much as people do
        : door(
              "127.0.0.1", 0, [this](auto ring) { return services.roomLink(++lines, ring); }, 1000 * haste) {
        // Haste raises this limit and the one given to the door alike. Raising just one would
        // leave the other to cut off a busy test.
        services.causedInASecond *= static_cast<std::size_t>(haste);
        // In place before anybody calls. The token "0" becomes "user 0", the name used for a ban
        // further down.
        services.rooms.userOf = [](auto& token) { return "user " + token; };
        services.serve();
        for (int i = 0; i < people; ++i) {
            auto& c = *clients.emplace_back(std::make_unique<RoomClient>());
            // The door was given port 0 and so got a free one; it is asked for the number here.
            c.newLink = [this] { return std::make_unique<TcpLink>("127.0.0.1", door.port()); };
            c.connect(std::to_string(i), "v1.0");
        }
        waits([&] { return std::all_of(clients.begin(), clients.end(), [](auto& c) { return c->connected(); }); });
    }
    // Polls all clients and then tries the condition, again and again. After ten seconds it
    // throws, so a test fails instead of hanging.
    void waits(const std::function<bool()>& test) {
        const auto end = std::chrono::steady_clock::now() + 10s;
        for (;; std::this_thread::sleep_for(1ms)) {
            for (auto& c : clients) c->poll();
            if (test()) return;
            if (std::chrono::steady_clock::now() > end) throw std::runtime_error("waited in vain");
        }
    }
    RoomClient& operator[](int i) { return *clients[i]; }

    Client phone;
    Services services;
    int lines = 0;
    // Stands after the services and the counter, which its hook uses, and is therefore destroyed
    // before them. The clients below go first of all.
    Door door;
    std::vector<std::unique_ptr<RoomClient>> clients;
};

}  // namespace

TEST(Door, EveryCopyIsEqualInTheEnd) {
    Inn inn(4, 1000);
    for (int run = 0; run < 300; ++run) {
        // The seed is the run, so the number in a failure message leads back to the same choices.
        // The timing on the line may still differ.
        std::mt19937 random(run);
        const auto table = "table " + std::to_string(run);
        inn[0].create(table, {});
        inn.waits([&] { return inn[0].inRoom(); });
        for (int step = 0; step < 200; ++step) {
            auto& c = inn[static_cast<int>(random() % 4)];
            // Only the client about to act catches up. The others fall behind and act on old
            // copies, which is what makes their changes collide.
            c.poll();
            actAtRandom(c, table, random);
        }
        // Whoever is in the room says goodbye; when all have heard all, nothing is on its way any more.
        std::vector<RoomClient*> inside;
        // A join still undecided could add somebody after the list is made, so each has to end one
        // way or the other.
        inn.waits([&] {
            return std::none_of(inn.clients.begin(), inn.clients.end(),
                                [](auto& c) { return c->state() == RoomClient::State::Joining; });
        });
        for (auto& c : inn.clients)
            if (c->inRoom()) inside.push_back(c.get());
        // The run's own number is the value, so a goodbye left from an earlier run cannot pass for
        // this one.
        for (auto* c : inside) c->write(c->me(), {{"goodbye", run}});
        inn.waits([&] {
            for (auto* c : inside) {
                // Somebody still missing, or still listed after he left, means that this copy is
                // not finished.
                if (c->players().size() != inside.size()) return false;
                for (auto& p : c->players())
                    if (p->properties["goodbye"] != Value(run)) return false;
            }
            return true;
        });
        // All are compared with the first. If nobody is inside, the loop does not run and nothing
        // is read from the empty list.
        for (auto* c : inside) ASSERT_EQ(copyOf(*inside[0]), copyOf(*c)) << "run " << run;
        for (auto* c : inside) c->leave();
    }
}

TEST(Door, BadCallersHarmOnlyThemselves) {
    Inn inn(2);
    inn[0].create("table", {});
    inn.waits([&] { return inn[0].inRoom(); });
    inn[1].join("table");
    inn.waits([&] { return inn[1].inRoom(); });

    // Packing a message as a string puts its length in front. Those are the four bytes that
    // substr(4) takes off again below, before a spoilt message gets a fitting length of its own.
    const auto framed = [](const std::string& message) { return wire::pack(message); };
    const auto signIn = framed(wire::pack(room::Request(room::SignIn{"bad", "v1.0"})));
    const auto join = framed(wire::pack(room::Request(room::Join{{1, "bad", {}}, "table"})));
    const auto call = framed(wire::pack(room::Request(room::Deed(room::Call{{}, {1}, "xRPC", {}}))));
    std::string flood = signIn + join;
    // With a haste of 1 the door was given 1000, and here come 3000 calls at once.
    for (int i = 0; i < 3000; ++i) flood += call;
    std::string restless = signIn;
    // Each round is a create and a leave, so 200 requests that are all well formed. Only their
    // number is out of place.
    for (int i = 0; i < 100; ++i)
        restless += framed(wire::pack(room::Request(room::Create{{1, "bad", {}}, "bad", {}}))) +
                    framed(wire::pack(room::Request(room::Leave{})));

    struct Case {
        const char* what;
        std::string bytes;
    };
    // Where bytes are zero the size is given as well, since a plain literal would end at the first
    // of them.
    for (auto& bad : std::vector<Case>{
             {"not signed in", join},
             {"signed in twice", signIn + signIn},
             {"an unknown message", signIn + framed("\xff")},
             {"a message cut off", signIn + framed(join.substr(4, 9))},
             {"bytes left over", signIn + framed(join.substr(4) + "x")},
             {"an invented count", signIn + framed(std::string("\1\0\0\xff\xff\xff\x7f", 7))},
             {"an oversized message", std::string("\0\0\0\x10", 4)},
             {"a flood", flood},
             {"somebody who comes and goes", restless},
             {"somebody who only lives", std::string(4, '\0')},
         }) {
        Stranger caller(inn.door.port(), bad.bytes);
        // Returns once he is cut off or after seven silent seconds. The two regular clients are
        // not polled meanwhile.
        caller.hears();
        EXPECT_TRUE(caller.isCutOff) << bad.what << " is still welcome";

        // A change made after each caller must still reach the other client. The count of two
        // shows that the caller, who may have joined this very table, is out of it again.
        inn[0].write({{"after", bad.what}});
        inn.waits([&] { return inn[1].properties() == inn[0].properties() && inn[1].players().size() == 2; });
    }
}

TEST(Door, WhoIsSentAwayHearsWhyAlthoughHeGoesOnTalking) {
    struct Guest : RoomListener {
        void onDisconnected(const std::string& reason) override { why = reason; }
        std::string why;
    } guest;
    Inn inn(1);
    {
        // The services are at work at the same time, so the lock is held while the back-end is
        // touched from here.
        std::lock_guard hold(inn.services.lock);
        inn.services.backEnd.banned("user 0");
    }
    // Goes on sending for 100 ms without reading. If a TCP socket is closed with input still
    // unread, the reset can wipe out what the other side has not yet read, and the reason would be
    // lost with it.
    for (int i = 0; i < 5; ++i, std::this_thread::sleep_for(20ms)) inn[0].create("table", {});
    inn.waits([&] { return !inn[0].connected(); });
    EXPECT_EQ(guest.why, "banned");
}

TEST(Door, MeasuresTheRoundTripAndSeesADeadService) {
    // Both are held by pointer so that the door can be taken away while the link stays.
    auto inn = std::make_unique<Services>();
    inn->serve();
    auto door = std::make_unique<Door>("127.0.0.1", 0, [&](auto ring) { return inn->roomLink(1, ring); });
    TcpLink link("127.0.0.1", door->port());
    std::string message;
    // Keeps the link reading for the given time; what it hears does not matter.
    const auto after = [&](auto time) {
        for (const auto end = std::chrono::steady_clock::now() + time; std::chrono::steady_clock::now() < end;
             std::this_thread::sleep_for(1ms))
            link.receive(message);
    };
    after(200ms);
    EXPECT_FALSE(link.lost());
    EXPECT_LT(link.roundTrip(), 100);
    // Only the door goes, and the services stay. The link must notice that within 200 ms.
    door.reset();
    after(200ms);
    EXPECT_TRUE(link.lost());
    EXPECT_THROW(Door("no address", 0, nullptr), std::invalid_argument);
}

// Goes through the same address as a guest's phone. The same device leads to the same player, so
// tests call it again to look up his id or his credits.
static Json signIn(Services& services, const char* device) {
    const Json body{{"guest_device_id", device}};
    return Json::parse(services.answer({"POST", "http://x/v1/auth/guest", {}, body.dump()}).body);
}

TEST(Services, ABanEndsAllLinesOfThePlayer) {
    Services services;
    const std::string bad = signIn(services, "bad")["token"], good = signIn(services, "good")["token"];
    // Two lines for the player to be banned, one of each kind, and one for somebody at the same
    // table.
    const auto table = services.roomLink(1), chat = services.chatLink(1), other = services.roomLink(2);
    const auto says = [&](auto& line, const auto& what) {
        line->send(wire::pack(what));
        // Nothing serves in the background here, so each message is handed on by hand.
        services.deliver();
    };
    says(table, room::Request(room::SignIn{bad, "v1.0"}));
    says(table, room::Request(room::Create{{}, "table", {}}));
    says(other, room::Request(room::SignIn{good, "v1.0"}));
    says(other, room::Request(room::Join{{}, "table"}));
    says(chat, chat::Request(chat::SignIn{"game", bad, "bad"}));

    const Json ban{{"banned", true}, {"num_hours", 24}, {"banned_reason", "words"}};
    services.answer({"POST", "http://x/v1/players/me/ban", {{"x-auth-token", bad}}, ban.dump()});
    // Reads one message per round from the first line that has any, until all three are empty.
    // Only then are the lines asked whether they are lost.
    for (std::string message; table->receive(message) || chat->receive(message) || other->receive(message);) {}
    EXPECT_TRUE(table->lost() && chat->lost());
    EXPECT_FALSE(other->lost());
}

TEST(Services, AFullDiskTakesNobodysStake) {
    const std::string file = testing::TempDir() + "full_disk_test.db";
    // A database left by an earlier run would bring its players and credits along, and the amount
    // at the end would not fit. SQLite keeps two more files beside it.
    for (auto* end : {"", "-wal", "-shm"}) std::remove((file + end).c_str());
    Services services(file);
    std::string lines;
    services.backEnd.log = [&](const std::string& line) { lines += line; };
    // Signs the named guest in and opens a table for him. He sits there as long as the returned
    // line lives.
    const auto sits = [&](const char* name) {
        auto line = services.roomLink(1);
        line->send(wire::pack(room::Request(room::SignIn{signIn(services, name)["token"], "v1.0"})));
        line->send(wire::pack(room::Request(room::Create{{}, name, {}})));
        services.deliver();
        return line;
    };
    auto line = sits("player");
    Accounts(services.backEnd).layOnTable(signIn(services, "player")["player"]["_id"], "credits", 500);
    {
        // The disk is full just while the player's line goes and his leaving is dealt with, so
        // that cannot be written.
        const FullDisk disk;
        line.reset();
        services.deliver();
    }
    EXPECT_TRUE(lines.starts_with("Who sits at table 1 cannot be written")) << lines;
    // Two minutes pass on the back-end's clock, and then another guest sits down, with room on the
    // disk again.
    services.backEnd.now += 2min;
    const auto other = sits("other");
    // The 500 laid on the table are part of this sum: the failed write has cost the player
    // nothing.
    EXPECT_EQ(signIn(services, "player")["player"]["credits"], 50500);
}
