// What the whole program costs its machine, with its services and bots: how soon ./play shows a picture, and what it
// takes while the hub rests and while a round is played.
//     cmake --build --preset play --target tamrel program && build/play/program
#include <malloc.h>
#include <sys/resource.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <iostream>
#include <thread>

#include "bench/program/Screen.h"
#include "bench/resident.h"
#include "client/House.h"
#include "client/core/GlobalVariables.h"
#include "engine/drawing/window.h"
#include "engine/engine.h"
#include "engine/interface/input.h"
#include "engine/storage/folders.h"
#include "online/rooms/RoomClient.h"
#include "tests/support/taps.h"

using Clock = std::chrono::steady_clock;
static double since(Clock::time_point then) { return std::chrono::duration<double>(Clock::now() - then).count(); }

// ---- the first picture

static double firstPicture() {
    Screen screen;
    // The clock starts when the screen is ready, so the time that Xvfb takes is not counted.
    const auto start = Clock::now();
    // Declared after the screen, and so ended before it.
    const Process game({shippedPath("play")}, {"DISPLAY=" + screen.name()});
    while (!screen.showsPicture() && since(start) < 60) std::this_thread::sleep_for(std::chrono::milliseconds(2));
    // When no picture comes, this is a little over 60 and not an error, and it takes part in the
    // sorting like other times.
    return since(start);
}

// ---- a person in the hub and at a table

class Visitor : public Script {
public:
    Routine visits();

private:
    static bool couldTap(const char* what) {
        Vec2 where;
        return whyNot(what, 0, where).empty();
    }
    Routine taps(const char* what);  // as soon as it can
    Routine settlesIn();
    Routine measures(const char* what, double time);
};
SCRIPT(Visitor, Script)

Routine Visitor::taps(const char* what) {
    // The place is asked for again after the pause, because half a second later the button may
    // have moved. The touch begins and ends at different times, as a finger's does.
    co_await until([what] { return couldTap(what); });
    co_await seconds(0.5);
    Vec2 where;
    whyNot(what, 0, where);
    client().input->touch(Touch::Began, where);
    co_await seconds(0.1);
    client().input->touch(Touch::Ended, where);
    co_await seconds(0.4);
}

// Time in the program and in the kernel together, over all threads of this process.
static double processorTime() {
    rusage use{};
    getrusage(RUSAGE_SELF, &use);
    const auto seconds = [](timeval t) {
        return static_cast<double>(t.tv_sec) + static_cast<double>(t.tv_usec) * 1e-6;
    };
    return seconds(use.ru_utime) + seconds(use.ru_stime);
}

// Divides by the time that has really passed, as the wait may end late: 3 s of processor time in
// 20 s are 15 %. Several busy threads can bring it above 100 %. The memory is what is resident at
// the end, not a mean.
Routine Visitor::measures(const char* what, double time) {
    const double before = processorTime();
    const auto start = Clock::now();
    co_await seconds(time);
    std::printf("%-16s%6.0f MB%6.1f %% of a core\n", what, residentMegabytes(),
                100 * (processorTime() - before) / since(start));
    std::fflush(stdout);
}

// Answers what the hub asks somebody new, and puts the rest away.
Routine Visitor::settlesIn() {
    // Ends after 8 looks in a row that find nothing to do, which takes 4 s. An answer sets calm to
    // 0 and the loop then makes it 1, so 7 more quiet looks are needed after it.
    for (int calm = 0; calm < 8; ++calm) {
        co_await seconds(0.5);
        // The two questions with a known answer come first; a box that is neither of them is put
        // away with the Back key.
        if (couldTap("btnAccept")) {
            co_await taps("btnAccept");
        } else if (couldTap("inputFieldNickname")) {
            co_await taps("inputFieldNickname");
            client().input->type("Mya Mya");
            co_await taps("btnSubmit");
        } else if (GlobalVariables::bShowingPopupBox) {
            client().input->press(Key::Back);
        } else {
            continue;
        }
        calm = 0;
    }
}

Routine Visitor::visits() {
    co_await taps("btnLoginGuest");
    co_await until([] { return couldTap("btnTamrel") || GlobalVariables::bShowingPopupBox; });
    co_await settlesIn();
    co_await seconds(5);
    co_await measures("the idle hub", 20);
    co_await taps("btnTamrel");
    co_await taps("btnItem");
    // Waits for company, as being alone in the room is not yet a table in play.
    co_await until([] { return rooms().inRoom() && rooms().players().size() > 1; });
    co_await seconds(20);
    const double end = client().now() + 60;
    // Runs beside the loop below, which keeps answering for the same 60 s; waiting for it here
    // would leave him silent at the table.
    run(measures("a table in play", 60));
    while (client().now() < end) {
        // The wait also ends with the time, or it could last forever when he is not asked again.
        co_await until([end] { return couldTap("btnAccept") || client().now() >= end; });
        if (client().now() < end) co_await taps("btnAccept");
    }
    // Leaves the measurement time to print its line before the program ends.
    co_await seconds(1);
    client().quit();
}

int main() try {
    // A fixed threshold also stops glibc from raising it by itself, so blocks above this size go
    // back to the system when they are freed.
    mallopt(M_MMAP_THRESHOLD, 128 * 1024);  // as the game itself
    // Declared before the house and the client, so the folder is deleted after both are gone.
    const Scratch data;
    const std::string folder = data.path();
    setenv("XDG_DATA_HOME", folder.c_str(), 1);

    Process help({shippedPath("play"), "--help"});  // builds what is not built yet
    while (!help.status()) std::this_thread::sleep_for(std::chrono::milliseconds(10));
    // The answer to --help ends with status 2; another status counts as a failed build.
    if (help.status() != 2) throw std::runtime_error("./play does not build.");
    double times[5];
    for (double& time : times) time = firstPicture();
    // The middle one of five is told, so one slow start does not shift it: 1.2, 1.3, 1.4, 1.5 and
    // 6.0 give 1.4.
    std::sort(std::begin(times), std::end(times));
    std::printf("%-16s%6.2f s after ./play\n", "the first picture", times[2]);
    std::fflush(stdout);

    Screen screen;
    // Has to be set before the Window below is made, which opens on this display.
    setenv("DISPLAY", screen.name().c_str(), 1);
    std::filesystem::create_directories(folder + "/house");
    House house(folder + "/house");
    house.offerCompany(6);
    Client me;
    GameOptions game;
    game.folder = folder + "/me";
    game.deviceId = "somebody";
    house.connect(game, 1);
    startGame(std::move(game));
    auto& visitor = me.root.addChild("visitor").add<Visitor>();
    visitor.run(visitor.visits());
    Window(me, "Tamrel").run();
} catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
}
