// What happens to people in the middle of their rounds.
#include <algorithm>

#include "bench/rounds/Rounds.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/table/Box_Pause.h"

// Draws the mishaps of a game at random and files them in events_, each with its due time, the
// person it befalls and an action on his Guest. disturbs and disturbsPause choose what comes and
// to whom; the functions behind them spread one mishap over one or more events, such as a loss and
// its repair. Except in empties, planning changes nothing but events_ and chance_, so closesTable
// and usesTablet look at the person again when their action runs. All choices come from chance_,
// so one draw more or fewer changes what follows for the same seed.
const std::vector<std::pair<std::string, bool Rounds::Troubles::*>> Rounds::Troubles::names{
    {"leaving", &Troubles::leaving},   {"lines", &Troubles::lines},       {"pauses", &Troubles::pauses},
    {"freezes", &Troubles::freezes},   {"payments", &Troubles::payments}, {"closing", &Troubles::closing},
    {"emptying", &Troubles::emptying}, {"house", &Troubles::house},       {"devices", &Troubles::devices}};

// Delays count from the moment of the call: 23.7 planned at 100 is due at 123.7. Events stand in
// the order of planning, not of their due times.
void Rounds::happens(double in, int who, const std::string& what, std::function<void(Guest&)> happens) {
    events_.push_back({stage_.now() + in, who, what, std::move(happens)});
}

static void leaveTable() { PhotonNetworkManager::LeaveTable(); }
static void quit() { Box_Pause::instance()->Quit(); }  // a dealer, too, whatever becomes of his bank

// A call plans one kind of mishap at most. With emptying, closing or house switched off, no number
// is drawn for it; the cases of the switch are drawn regardless, and a function whose trouble is
// off returns without an event. Cases 9 to 13 are quiet.
void Rounds::disturbs() {
    if (emptyingSince_ > 0) return;  // the last one's way out is planned
    if (troubles_.emptying && oneOf(12) == 0) return empties();
    if (troubles_.closing && oneOf(12) == 0) return closesTable(oneOf(600) * 0.1);
    if (troubles_.house && oneOf(15) == 0) return restartsHouse(oneOf(600) * 0.1);
    const int who = oneOf(people);
    if (guest(who).sight.room.empty() || guest(who).away) return;
    // From 0 to 59.9 s in steps of a tenth.
    const double in = oneOf(600) * 0.1;
    switch (oneOf(14)) {
        case 0:
        case 1:
        case 2:
            leaves(who, in);
            // The second leaving follows the first by 6 to 15 s: with in at 20, it is due between
            // 26 and 35.
            if (oneOf(3) == 0) leaves(who, in + 6 + oneOf(10));  // has only looked in again
            return;
        case 3:
        case 4:
            return losesLine(who, in, oneOf(2) ? 1 + oneOf(5) : 12 + oneOf(10));
        case 5:
        case 6:
            return putsAside(who, in, oneOf(2) ? 1 + oneOf(15) : 21 + oneOf(10));
        case 7:
            return freezes(who, in, 2 + oneOf(15));
        case 8:
            return usesTablet(who, in);
        default:
            return;
    }
}

// Over the payout, and until the next round has its stakes.
void Rounds::disturbsPause() {
    if (emptyingSince_ > 0) return;
    const int who = oneOf(people);
    // The role is read while planning, so he may have lost it by the time the event is due.
    const auto isOne = [&](bool Guest::Sight::*role) { return guest(who).sight.*role && !guest(who).away; };
    switch (oneOf(8)) {
        case 0:
            return freezes(who, oneOf(100) * 0.1, 3 + oneOf(14));
        case 1:
            if (isOne(&Guest::Sight::master)) losesLine(who, oneOf(100) * 0.1, 15);
            return;
        case 2:
            if (isOne(&Guest::Sight::deals)) leaves(who, oneOf(100) * 0.1);
            return;
        default:
            return;
    }
}

void Rounds::leaves(int who, double in) {
    if (!troubles_.leaving) return;
    switch (oneOf(3)) {
        case 0:
            return happens(in, who, "leaves", [](Guest& g) { g.phone.does(leaveTable); });
        case 1:
            return happens(in, who, "wants to leave after the round", [](Guest& g) { g.phone.does(quit); });
        default:
            return happens(in, who, "closes the game", [](Guest& g) {
                g.phone.restarts();
                g.plays();
            });
    }
}

// The first event sets either deaf or away, and the last clears both, so it need not know which it
// was. With in at 10 and a silence of 15, the line goes at 10, is back at 25, and the flags fall
// at 26.
void Rounds::losesLine(int who, double in, double silence) {
    if (!troubles_.lines) return;
    const bool bPlaysOn = oneOf(2);  // until his phone notices
    happens(in, who, bPlaysOn ? "loses the connection and plays on" : "loses the connection", [=](Guest& g) {
        (bPlaysOn ? g.deaf : g.away) = true;
        g.phone.losesConnection();
    });
    happens(in + silence, who, "has it again", [](Guest& g) { g.phone.losesConnection(false); });
    happens(in + silence + 1, who, "goes on", [](Guest& g) { g.away = g.deaf = false; });
}

void Rounds::putsAside(int who, double in, double absence) {
    if (!troubles_.pauses) return;
    happens(in, who, "puts the game aside", [](Guest& g) {
        g.away = true;
        g.phone.sleeps();
    });
    happens(in + absence, who, "takes it up again", [](Guest& g) {
        g.phone.wakes();
        g.away = false;
    });
}

void Rounds::freezes(int who, double in, double absence) {
    if (!troubles_.freezes) return;
    happens(in, who, "puts the phone away", [](Guest& g) {
        g.away = true;
        g.phone.sleeps();
        g.phone.freezes();
    });
    // Undone in the reverse order: the phone thaws before it wakes, and away lasts a second
    // longer.
    happens(in + absence, who, "takes it up again", [](Guest& g) {
        g.phone.freezes(false);
        g.phone.wakes();
    });
    happens(in + absence + 1, who, "goes on", [](Guest& g) { g.away = false; });
}

void Rounds::closesTable(double in) {
    happens(in, 0, "closes the table", [this](Guest& g) {
        // Person 0 is chosen without a look at where he is, so it is checked here, and closed_
        // counts only the tries that pass.
        if (g.away || !g.sight.seated) return;
        ++closed_;
        g.phone.does([] { Box_Pause::instance()->onCloseRoom(); });
    });
}

void Rounds::restartsHouse(double in) {
    happens(in, 0, "sees the house end", [this](Guest&) {
        ++restarts_;
        // The guests' lines go down before the house does, and the referee listens anew after the
        // restart. The second event brings the lines back 1 to 20 s after the first.
        for (auto& g : guests_) g.phone.losesConnection();
        stage_.restartsHouse();
        referee_.listens();
    });
    happens(in + 1 + oneOf(20), 0, "sees it again", [this](Guest&) {
        for (auto& g : guests_) g.phone.losesConnection(false);
    });
}

// The same account on a second device, which sits down, too, or stays in the hub.
void Rounds::usesTablet(int who, double in) {
    if (!troubles_.devices || tablet_) return;
    const bool bSitsDown = oneOf(2);
    happens(in, who, bSitsDown ? "sits down with a tablet" : "looks at the hub with a tablet", [=, this](Guest& g) {
        // Several tablets can be planned before the first is taken out, and the owner may be away
        // or going home by now.
        if (tablet_ || g.away || g.goesHome) return;
        if (bSitsDown) g.phone.sleeps();
        g.away = bSitsDown;
        tablet_ = std::make_unique<Guest>(stage_, game_, who, chance_());
        tablet_->isSecond = true;
        tablet_->onlyLooks = !bSitsDown;
        // Filed from within a running action, so whoever works through events_ must expect the
        // vector to grow and its elements to move. The 10 to 59 s count from this moment, not from
        // the planning.
        happens(10 + oneOf(50), who, "puts the tablet away", [=, this](Guest& owner) {
            tablet_.reset();
            if (bSitsDown) owner.phone.wakes();
            owner.away = false;
        });
    });
}

// Once emptyingSince_ is set, disturbs and disturbsPause plan nothing more, but events already
// filed still stand. The departures bypass leaves, so they do not depend on the leaving switch.
void Rounds::empties() {
    if (emptyingSince_ > 0) return;
    says("everybody is about to go");
    emptyingSince_ = emptySince_ = stage_.now();
    const int last = oneOf(people);
    for (int i = 0; i < people; ++i) {
        guest(i).goesHome = true;
        if (i != last) happens(oneOf(200) * 0.1, i, "goes", [](Guest& g) { g.phone.does(leaveTable); });
    }
    double in = 30 + oneOf(20);
    // The others go within 20 s, the last after 30 at the earliest. If it is 100 now, in is 35 and
    // he has an event due at 148, in becomes 148 - 100 + 1 = 49. The loop ends before happens is
    // called again, as adding an event could invalidate its iterators.
    for (auto& event : events_)  // what he is about to do comes first, and a tablet plays until it is put away
        if (event.who == last || tablet_) in = std::max(in, event.at - stage_.now() + 1);
    switch (oneOf(4)) {
        case 0:
            happens(in, last, "has his line cut", [](Guest& g) { g.phone.losesConnection(); });
            return happens(in + 15, last, "has it again", [](Guest& g) { g.phone.losesConnection(false); });
        case 1:
            happens(in, last, "puts the game aside", [](Guest& g) { g.phone.sleeps(); });
            return happens(in + 25, last, "takes it up again", [](Guest& g) { g.phone.wakes(); });
        case 2:
            return happens(in, last, "closes the game", [](Guest& g) {
                g.phone.restarts();
                g.plays();
            });
        default:
            return happens(in, last, "quits", [](Guest& g) { g.phone.does(quit); });
    }
}
