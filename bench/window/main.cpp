// The program that a player starts, seen from outside: ./test --window
// Two people open it and sign in. The first window, which carries the house, is closed while bots bet against a bank,
// and at the next start everybody has back what lay there. Folder, ports and displays are the story's own.
#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <deque>
#include <iostream>
#include <random>
#include <thread>

#include "bench/program/Screen.h"
#include "client/House.h"
#include "client/core/OV_Auth.h"
#include "client/core/OV_Config.h"
#include "engine/engine.h"
#include "engine/interface/placement.h"
#include "engine/storage/files.h"
#include "engine/storage/folders.h"
#include "online/backend/Logins.h"
#include "online/backend/Purse.h"
#include "online/rooms/RoomClient.h"
#include "tests/support/taps.h"

namespace fs = std::filesystem;
using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

namespace {

constexpr auto patience = 170s;  // for the whole story

// A start of ./play, on a screen of its own.
struct Start {
    Start(std::string name, std::vector<std::string> words)
        : name(std::move(name)), game(std::move(words), {"DISPLAY=" + screen.name()}) {}
    const std::string name;
    const Screen screen;
    Process game;
    bool closed = false;
};

// What lies on a table against a dealer, and what the books have besides at that moment.
struct Stakes {
    std::string table, name;
    std::int64_t bank = 0, bets = 0;
    std::map<std::string, std::int64_t> ofPlayer;
    std::int64_t ofHouse = 0, lastLine = 0;  // of the ledger
};

template <class... V>
std::int64_t numberIn(Books& books, std::string_view question, const V&... values) {
    auto row = books.base(question, values...);
    return row.next() ? row.number(0) : 0;
}

Stakes stakesIn(Books& books) {
    for (auto& purse : Purse::all(books)) {
        Stakes stakes{purse.room, purse.name, purse.bank(), purse.unclaimed() - purse.bank()};
        if (purse.dealer.empty() || stakes.bank == 0 || stakes.bets == 0) continue;
        for (auto& [player, claim] : purse.claims) stakes.ofPlayer[player] = claim.owed + claim.bet;
        stakes.ofPlayer[purse.dealer] += stakes.bank;
        stakes.ofHouse = Purse::house(books, "credits");
        stakes.lastLine = numberIn(books, "SELECT max(line) FROM ledger");
        return stakes;
    }
    return {};
}

// The first of three, below those that the system hands out.
int freePorts() {
    std::random_device chance;
    for (int tries = 1;; ++tries) try {
            const int first = 20000 + static_cast<int>(chance() % 10000);
            for (int i = 0; i < 3; ++i) Port("127.0.0.1", first + i);
            return first;
        } catch (const std::system_error&) {
            if (tries == 100) throw;
        }
}

class Story {
public:
    Story();
    void tell();

private:
    Start& opens(const std::string& name, std::vector<std::string> words);
    void signsIn(Start&, const std::string& profile);
    void closes(Start&);
    Stakes betsLie();
    void areBack(const Stakes&);

    void waitsFor(const std::string& what, const std::function<bool()>& isThere);
    Books books();
    void says(const std::string& what) const;

    const Clock::time_point begun_ = Clock::now();
    const Scratch data_;
    const fs::path home_ = data_.path() / "tamrel";
    std::deque<Start> starts_;
    Start* house_ = nullptr;  // the one that carries it
    Client visitor_;          // a game without a window, which comes in through the doors
    Clock::time_point frame_ = Clock::now();
};

Story::Story() {
    const auto deployment = data_.path() / "deployment.json";
    if (!writeFile(deployment, Json{{"Port", freePorts()}}.dump())) throw std::runtime_error("The disk is full.");
    setenv("DEPLOYMENT", deployment.c_str(), 1);
    setenv("XDG_DATA_HOME", data_.path().c_str(), 1);
    // Nothing is seen or heard on the desktop of whoever runs this.
    setenv("SDL_VIDEODRIVER", "x11", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
}

void Story::tell() {
    auto& first = opens("first window", {"--game", "ShanKoeMee"});
    house_ = &first;
    GameOptions game{.folder = data_.path() / "visitor", .deviceId = "visitor", .durable = false};
    connectTo(game, "localhost");
    startGame(std::move(game));
    signsIn(first, "1");

    auto& second = opens("second window", {"--profile", "2"});
    signsIn(second, "2");

    const Stakes stakes = betsLie();
    closes(first);
    closes(second);

    house_ = &opens("next start", {});
    areBack(stakes);
    closes(*house_);
}

// ---- what happens

Start& Story::opens(const std::string& name, std::vector<std::string> words) {
    words.insert(words.begin(), shippedPath("play"));
    auto& start = starts_.emplace_back(name, std::move(words));
    waitsFor("a picture of the " + name, [&] { return start.screen.showsPicture(); });
    says("The " + name + " shows a picture.");
    return start;
}

// The button lies where the visitor has his.
void Story::signsIn(Start& start, const std::string& profile) {
    Vec2 button;
    waitsFor("the sign-in of a visitor", [&] { return whyNot("btnLoginGuest", 0, button).empty(); });
    auto nextClick = Clock::now();
    waitsFor("the guest of the " + start.name + " in the books", [&] {
        auto now = books();
        if (!Logins{now}.userOf("guest", OV_Config::KnownAs(readFile(home_ / profile / "device"))).empty()) return true;
        if (Clock::now() < nextClick) return false;
        start.screen.click(button.x / referenceScreen.x, 1 - button.y / referenceScreen.y);
        nextClick = Clock::now() + 2s;  // quicker ones count for what lay there before the button came
        return false;
    });
    says("Its player has signed in at the house.");
}

// A house that still served as it is taken down would see its bots go first and its doors last. So the visitor comes to
// their table: then the dealer is sure to leave somebody behind. He comes late, as bots make room at a countdown.
Stakes Story::betsLie() {
    OV_Auth::LoginAsGuest().letGo();
    waitsFor("the visitor in the lobby", [] { return rooms().state() == RoomClient::State::InLobby; });
    Stakes stakes;
    const auto lie = [&] {
        auto now = books();
        stakes = stakesIn(now);
        return stakes.bets > 0;
    };
    waitsFor("the end of a round that runs already", [&] { return !lie(); });  // its hands may be settled any moment
    waitsFor("bets against a bank", lie);
    rooms().join(stakes.name);
    waitsFor("the visitor at the table", [] { return rooms().inRoom(); });
    says(fmt::format("Bets of {} lie against a bank of {}.", stakes.bets, stakes.bank));
    return stakes;
}

void Story::closes(Start& start) {
    start.screen.closeWindow();
    start.closed = true;
    waitsFor("the end of the " + start.name, [&] { return start.game.status().has_value(); });
    says("The " + start.name + " is closed, and has ended with 0.");
}

void Story::areBack(const Stakes& stakes) {
    waitsFor("the old table to be cleared", [&] {
        auto now = books();
        return std::ranges::count(Purse::all(now), stakes.table, &Purse::room) == 0;
    });
    auto now = books();
    if (const auto gained = Purse::house(now, "credits") - stakes.ofHouse)
        throw std::runtime_error(fmt::format("The house has gained {} by the closing of its window.", gained));
    for (auto& [player, lay] : stakes.ofPlayer) {
        const auto back = numberIn(now, "SELECT sum(amount) FROM ledger WHERE line > ? AND round = ? AND player = ?",
                                   stakes.lastLine, stakes.table, player);
        if (back != lay) throw std::runtime_error(fmt::format("Who had {} on the table has got back {}.", lay, back));
    }
    says("Bets and bank are back with their players, and the house has gained nothing.");
}

// ---- looking on

void Story::waitsFor(const std::string& what, const std::function<bool()>& isThere) {
    for (bool there = false; !there;) {
        std::this_thread::sleep_for(100ms);
        const auto before = std::exchange(frame_, Clock::now());
        visitor_.frame(std::chrono::duration<double>(frame_ - before).count());
        there = isThere();
        for (auto& start : starts_)
            if (const auto status = start.game.status(); status && (*status != 0 || !start.closed))
                throw std::runtime_error(
                    fmt::format("The {} has ended with {}. {}", start.name, *status, start.game.lastLine()));
        if (!there && Clock::now() > begun_ + patience)
            throw std::runtime_error(fmt::format("Waited in vain for {}, until {} s.", what, patience.count()));
    }
}

// A house lets nobody else into its books, so this is a copy. Unlike a back-end, reading it gives nothing back.
Books Story::books() {
    house_->game.standsStillFor([this] {
        for (const std::string file : {"services.db", "services.db-wal"}) {
            fs::remove(data_.path() / file);
            if (fs::exists(home_ / "house" / file)) fs::copy_file(home_ / "house" / file, data_.path() / file);
        }
    });
    return Books(data_.path() / "services.db");
}

void Story::says(const std::string& what) const {
    std::cout << fmt::format("{:5.1f} s  {}", std::chrono::duration<double>(Clock::now() - begun_).count(), what)
              << std::endl;
}

}  // namespace

int main() try { Story().tell(); } catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}
