/*
 * Measures a whole client together with its services in one process: what a frame costs while
 * nothing is drawn, and how long it takes from a new folder to the first drawn picture. Both
 * benchmarks go through Installation, which steps frames until a scene exists, so its user gets a
 * client that is ready.
 */
#include <benchmark/benchmark.h>
#include <stdlib.h>

#include <filesystem>

#include "bench/resident.h"
#include "client/Game.h"
#include "engine/drawing/canvas.h"
#include "engine/engine.h"
#include "online/Services.h"

namespace {

// A new installation in the scene of all screens.
class Installation {
public:
    explicit Installation(const std::string& scene = "Menu") {
        // mkdtemp writes the real name over the X's in folder_ itself, so the folder is handed to
        // the options only after it.
        if (!mkdtemp(folder_.data())) throw std::runtime_error("no folder");
        GameOptions game;
        game.folder = folder_;
        game.deviceId = "bench";
        game.web = services_.web(1);
        game.roomLink = [this] { return services_.roomLink(1); };
        game.chatLink = [this] { return services_.chatLink(1); };
        game.firstScene = scene;
        game.durable = false;
        startGame(std::move(game));
        while (!client.scene()) client.frame(1. / 60);
    }
    ~Installation() { std::filesystem::remove_all(folder_); }

    Client client;

private:
    Services services_;
    std::string folder_ = std::filesystem::temp_directory_path() / "bench-XXXXXX";
};

}  // namespace

static void FrameOfAHiddenClient(benchmark::State& state) {
    Installation game;
    for (auto _ : state) game.client.frame(1. / 60);
    state.counters["MB"] = residentMegabytes();
}
BENCHMARK(FrameOfAHiddenClient)->Unit(benchmark::kMicrosecond);

static void FirstWindow(benchmark::State& state) {
    for (auto _ : state) {
        // Built and destroyed inside the timed loop, so the start of the game and the removal of
        // its folder both count.
        Installation game("PreSplashMenu");
        Canvas canvas(702, 1248);
        canvas.draw(game.client.root);
    }
}
BENCHMARK(FirstWindow)->Unit(benchmark::kMillisecond);
