// Remote calls and networked objects, between clients on threads of their own.
#include <gtest/gtest.h>

#include "engine/engine.h"
#include "online/rooms/RoomClient.h"
#include "tests/support/Stage.h"

// Writes down each call that arrives, with the caller in front, so a test can compare both content
// and order.
class TableProbe : public Script {
public:
    // Reads the caller of the call now running, so it belongs inside a call. SlowRPC writes its
    // second line without it, because a second has passed by then.
    void note(const std::string& what) { heard.push_back(rooms().caller->userId + " " + what); }
    void AmountRPC(std::int64_t amount, const std::string& text) { note(text + std::to_string(amount)); }
    void NothingRPC() { note("nothing"); }
    void PlayerRPC(Player who, std::vector<int> cards) {
        note((who ? who->userId : "none") + " has " + std::to_string(cards.size()));
    }
    // Tells a missing object and one without an owner alike.
    void SeatRPC(NetObjectView* seat) { note(seat && seat->owner ? "seat of " + seat->owner->userId : "no seat"); }
    void BadRPC() { throw std::runtime_error("bad"); }
    void Private() { note("private"); }
    Routine SlowRPC(int n) {
        note("starts");
        co_await seconds(1);
        heard.push_back("ends " + std::to_string(n));
    }
    std::vector<std::string> heard;
};
// Private is registered like the others but does not end in RPC, so a test can show that being
// registered is not enough to be called from elsewhere.
SCRIPT(TableProbe, Script, AmountRPC, NothingRPC, PlayerRPC, SeatRPC, BadRPC, Private, SlowRPC)

class SeatProbe : public NetObjectView {};
SCRIPT(SeatProbe, NetObjectView)

namespace {

// One client on a thread of its own. client() and rooms() mean those of the thread they are called
// on, so whatever touches them goes through does(), including the static helpers below.
class Guest {
public:
    Guest(Stage& stage, const std::string& token)
        : stage_(stage), number_(stage.nextClient()), thread_(stage.enter(number_)) {
        does([&] {
            client_ = std::make_unique<Client>();
            // Everybody builds the same table with the number 1, so a call on view 1 finds its
            // counterpart at each client.
            buildText(client_->root, "<TableProbe name='table' with='NetObjectView' number='1'/>");
            rooms().newLink = [this] { return stage_.services.roomLink(number_); };
            rooms().connect(token, "v1.0");
        });
        stage.advance(0.2);
    }
    ~Guest() {
        // The client is destroyed on its own thread, and before that thread leaves the stage.
        does([&] { client_.reset(); });
        stage_.leave(number_);
    }
    void does(const std::function<void()>& what) {
        // Waits for the end, so the work may capture local variables by reference.
        thread_.start(what);
        thread_.finish();
    }
    // Lets messages arrive first and then empties the list, so the next call returns only what is
    // new.
    std::vector<std::string> hears() {
        stage_.advance(0.2);
        std::vector<std::string> all;
        does([&] { all = std::exchange(probe().heard, {}); });
        return all;
    }
    static TableProbe& probe() { return *client().root.find("table")->get<TableProbe>(); }
    static NetObjectView& table() { return *rooms().view({1}); }

private:
    Stage& stage_;
    int number_;
    ClientThread& thread_;
    std::unique_ptr<Client> client_;
};

struct Party {
    Stage stage;
    // A member only so that it runs at the right moment: after the stage exists and before the
    // guests, who sign in within their constructors. The token itself becomes the user id.
    bool known = (
        stage.services.rooms.userOf = [](auto& token) { return token; }, true);
    Guest aung{stage, "aung"}, ma{stage, "ma"}, su{stage, "su"};
    Party() {
        // aung creates the room and is its master. The others join one after the other, with time
        // between, so ma always comes before su.
        aung.does([] { rooms().create("table", {}); });
        stage.advance(0.2);
        for (auto* g : {&ma, &su}) {
            g->does([] { rooms().join("table"); });
            stage.advance(0.2);
        }
    }
};

using Lines = std::vector<std::string>;

}  // namespace

TEST(RemoteCalls, ReachTheirTargetsWithTheirArguments) {
    Party p;
    p.ma.does([] {
        // The amount does not fit into 32 bits. Targets::all also runs the method at the sender,
        // at once, which the next line relies on.
        send<&TableProbe::AmountRPC>(Guest::table(), Targets::all, 5'000'000'000, "all ");
        EXPECT_EQ(Guest::probe().heard, Lines{"ma all 5000000000"}) << "within the call";
        send<&TableProbe::PlayerRPC>(Guest::table(), Targets::others, rooms().me(), std::vector<int>{1, 2});
        // The master is aung, so he alone hears of the empty hand. The null player must arrive as
        // null and reads "none".
        send<&TableProbe::PlayerRPC>(Guest::table(), Targets::master, nullptr, std::vector<int>{});
        send<&TableProbe::SlowRPC>(Guest::table(), rooms().playerOf("su"), 7);
    });
    EXPECT_EQ(p.aung.hears(), (Lines{"ma all 5000000000", "ma ma has 2", "ma none has 0"}));
    EXPECT_EQ(p.su.hears(), (Lines{"ma all 5000000000", "ma ma has 2", "ma starts"}));
    EXPECT_EQ(p.ma.hears(), Lines{"ma all 5000000000"});
    // The call to su waits one second after it starts, so its end shows up only now.
    p.stage.advance(1);
    EXPECT_EQ(p.su.hears(), Lines{"ends 7"});

    Guest late(p.stage, "late");
    late.does([] { rooms().join("table"); });
    // Calls made before he came are not repeated for him.
    EXPECT_EQ(late.hears(), Lines{});
}

TEST(RemoteCalls, InventedOnesDoNoHarm) {
    Party p;
    p.ma.does([] {
        auto& table = Guest::table();
        // One call each that must not get through: a name without RPC, a name nobody has, an
        // argument of the wrong kind, a whole number in place of the slow call's int, and a method
        // that throws.
        rooms().call(table, Targets::others, "Private", {});
        rooms().call(table, Targets::others, "UnknownRPC", {1});
        rooms().call(table, Targets::others, "PlayerRPC", {std::string("x")});
        rooms().call(table, Targets::others, "SlowRPC", {std::int64_t(1)});
        rooms().call(table, Targets::others, "BadRPC", {});
        // For one call the table takes a number that no object has. It gets its own back before
        // the last call, which must arrive and so proves that the line has survived the others.
        table.number = 2;
        rooms().call(table, Targets::others, "NothingRPC", {});
        table.number = 1;
        rooms().call(table, Targets::others, "NothingRPC", {});
    });
    EXPECT_EQ(p.aung.hears(), Lines{"ma nothing"});
}

TEST(RemoteCalls, ObjectsAreThereForEverybodyUntilTheirOwnerLeaves) {
    Party p;
    p.ma.does([] {
        auto& seat = rooms().spawn("SeatProbe", {10, 20, 0});
        EXPECT_TRUE(seat.isMine());
        rooms().spawn("TableProbe", {});  // has no view: here alone
        // The object itself is the argument; each receiver gets his own copy of it, with the owner
        // known.
        send<&TableProbe::SeatRPC>(Guest::table(), Targets::others, &seat);
    });
    EXPECT_EQ(p.aung.hears(), Lines{"ma seat of ma"});
    Guest late(p.stage, "late");
    late.does([] { rooms().join("table"); });
    p.stage.advance(0.2);
    const auto seats = [] { return client().root.below<SeatProbe>(); };
    // ASSERT_EQ leaves only this lambda, which is enough to keep the lines below from reading an
    // empty list.
    late.does([&] {
        ASSERT_EQ(seats().size(), 1u);
        EXPECT_EQ(seats()[0]->owner, rooms().playerOf("ma"));
        EXPECT_EQ(seats()[0]->object().rect.position, (Vec2{10, 20}));
        // ma owns the seat, so the request changes nothing, and aung still has it further down.
        rooms().destroy(*seats()[0]);  // not his
    });
    p.stage.advance(0.2);
    p.aung.does([&] { EXPECT_EQ(seats().size(), 1u); });
    // Client 2 is ma, the second guest to take a number.
    p.stage.services.cut(2);
    p.stage.advance(9);
    // With the owner gone the seat goes too, even for the one who came late.
    for (auto* g : {&p.aung, &late}) g->does([&] { EXPECT_EQ(seats().size(), 0u); });
    p.ma.does([&] {
        EXPECT_EQ(rooms().state(), RoomClient::State::Disconnected);
        EXPECT_EQ(seats().size(), 0u);
    });
}

TEST(RemoteCalls, TheMasterCanHandOverAndPutOut) {
    Party p;
    p.aung.does([] {
        auto ma = rooms().playerOf("ma");
        rooms().handOver(ma);
        // Sent right after the handover and already meant for the new master: ma hears it, not
        // aung.
        send<&TableProbe::SeatRPC>(Guest::table(), Targets::master, nullptr);
        // ma must still be in the room below, where he puts aung out in turn.
        rooms().remove(ma);  // no longer his right
    });
    EXPECT_EQ(p.ma.hears(), Lines{"aung no seat"});
    p.ma.does([] {
        EXPECT_TRUE(rooms().isMaster());
        rooms().remove(rooms().playerOf("aung"));
    });
    p.stage.advance(0.2);
    // Put out of the room only; his line to the service stays.
    p.aung.does([] { EXPECT_EQ(rooms().state(), RoomClient::State::Connected); });
    p.ma.does([] { rooms().leave(); });
    p.stage.advance(0.2);
    // su is the last one left, so the room is his.
    p.su.does([] { EXPECT_TRUE(rooms().isMaster()); });
}
