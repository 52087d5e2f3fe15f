/*
 * Times a frame of a scrolling list with 50, 1000 or 20000 rows of uneven height, and reports how
 * many child objects the list has at the end, to be compared between the lengths.
 */
#include <benchmark/benchmark.h>

#include "engine/engine.h"
#include "engine/interface/list.h"

// A finger moves a chat of so many lines, every seventh of them a whole letter.
static void FrameOfAMovingChat(benchmark::State& state) {
    static const std::string letter = " မင်္ဂလာပါ ဒီနေ့ ကစားပွဲက သိပ်ပျော်ဖို့ကောင်းတယ် နောက်တစ်ပွဲ ထပ်ကစားကြမယ်နော် သူငယ်ချင်းတို့";
    Client client;
    auto& chat = *buildText(client.root, "<ListView row='Paragraph'/>").get<ListView>();
    chat.bind = [](SceneObject& row, std::size_t i) {
        auto& text = row.get<Label>()->text;
        text = std::to_string(i);
        for (int lines = i % 7 == 0 ? 10 : 0; lines > 0; --lines) text += letter;
    };
    chat.reset(static_cast<std::size_t>(state.range(0)));
    int frames = 0;
    for (auto _ : state) {
        // Turns round at every hundredth frame: 99 frames by 25, then 100 by -25, and so on.
        chat.moveBy(++frames / 100 % 2 ? -25 : 25);
        client.frame(1. / 60);
    }
    state.counters["rows"] = static_cast<double>(chat.object().childCount());
}
BENCHMARK(FrameOfAMovingChat)->Arg(50)->Arg(1000)->Arg(20000)->Unit(benchmark::kMicrosecond);
