/*
 * Measures what a table's properties cost: a write that goes through a RoomService with six
 * players, and the same seat packed and unpacked by the wire format and by JSON. All three start
 * from seat(), so their times belong to the same data.
 */
#include <benchmark/benchmark.h>

#include "engine/storage/json.h"
#include "online/rooms/RoomService.h"
#include "online/rooms/messages.h"
#include "online/wire.h"

using namespace room;

static Properties seat() {
    return {{"slot_index", 3},
            {"joined_game", true},
            {"money", std::int64_t(1'250'000)},
            {"player_id", "5f1c7"},
            {"cards", std::vector{4, 17, 30}},
            {"badge_url", "https://example.com/badge.png"}};
}

// One player writes his seat, six hear of it.
static void passAWrite(benchmark::State& state) {
    RoomService service;
    service.userOf = [](auto& token) { return token; };
    // Client 0 has to create the table before the others can join it, and each signs in first.
    for (int i = 0; i < 6; ++i) {
        service.receive(i, wire::pack(Request(SignIn{std::to_string(i), "v1.0"})));
        service.receive(i, wire::pack(i == 0 ? Request(Create{{}, "table", {}}) : Request(Join{{}, "table"})));
    }
    // Packed once outside the loop, so the time is that of the service alone.
    const auto write = wire::pack(Request(Deed(Write{Write::sender, seat(), {}})));
    for (auto _ : state) benchmark::DoNotOptimize(service.receive(3, write));
}
BENCHMARK(passAWrite);

static void packAndUnpack(benchmark::State& state) {
    const auto table = seat();
    for (auto _ : state) benchmark::DoNotOptimize(wire::unpack<Properties>(wire::pack(table)));
}
BENCHMARK(packAndUnpack);

// The same table as JSON, for comparison.
static void dumpAndParse(benchmark::State& state) {
    Json table;
    for (auto& [key, value] : seat())
        std::visit(
            [&, &key = key](auto& v) {
                // Leaves out values of a type that Json cannot be assigned from.
                if constexpr (requires { table[key] = v; }) table[key] = v;
            },
            value);
    // The building of the table above is not timed, but both dump and parse are.
    for (auto _ : state) benchmark::DoNotOptimize(Json::parse(table.dump()));
}
BENCHMARK(dumpAndParse);
