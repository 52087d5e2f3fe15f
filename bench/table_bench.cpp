#include <benchmark/benchmark.h>

#include "tests/support/Table.h"

// Six phones with every screen loaded, at one table with its services: how much faster than the clock on the wall.
static void TableOfSix(benchmark::State& state) {
    Table table(6);
    table.sits(0, 5);
    constexpr double length = 20;
    for (auto _ : state) table.waits(length);
    state.counters["times"] =
        benchmark::Counter(length, benchmark::Counter::kIsIterationInvariantRate, benchmark::Counter::kIs1000);
}
BENCHMARK(TableOfSix)->Unit(benchmark::kMillisecond)->UseRealTime();
