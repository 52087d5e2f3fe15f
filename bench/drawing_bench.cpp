/*
 * Times the drawing of one busy card table in four situations: a first picture on a new canvas, a
 * frame in which the benchmark changes nothing, a fade of the whole group, and cards that move
 * while a timer fills. All build their objects from the text of busyTable. All but the first draw
 * once before the timed loop, which keeps the cost of a first picture out of their figures.
 */
#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <cmath>

#include "engine/drawing/canvas.h"
#include "engine/engine.h"

static constexpr int width = 702, height = 1248;  // of the window on a common screen

// Six people, thirty cards, forty chips.
static std::string busyTable() {
    std::string s = "<Area name='table' with='CanvasGroup'><Felt/>";
    // Two columns of three seats: seat 3 gets x 380 and y 3 / 2 * 500 - 500 = 0, written "+380+0".
    // The forced sign is also what parts the two numbers.
    for (int i = 0; i < 6; ++i)
        s += fmt::format(
            "<Picture sprite='seat' rect='center 250x320 {:+}{:+}'><Picture sprite='face{}' round='true' rect='top "
            "140x140 "
            "+0+20'/><Picture name='timer' sprite='timer' round='true' rect='top 160x160 +0+10'/><Area with='Label' "
            "text='Player {}' rect='bottom *x60 +0+70'/><Area with='Label' text='{}' rect='bottom *x60 "
            "+0+10'/></Picture>",
            i % 2 ? 380 : -380, i / 2 * 500 - 500, i, i, 125000 * i);
    // Five cards in a row, every third face down: card 7 is an ace at +0+100, turned by 49 % 40 =
    // 9.
    for (int i = 0; i < 30; ++i)
        s += fmt::format("<Picture name='card' sprite='{}' rect='center 96x134 {:+}{:+}' rotation='{}'/>",
                         i % 3 ? "Heart_Ace" : "CardBack", i % 5 * 100 - 200, i / 5 * 100, i * 7 % 40);
    // Eight chips in a row, and the rows overlap: chip 17 lies at -60-128.
    for (int i = 0; i < 40; ++i)
        s += fmt::format("<Picture sprite='chip5K' rect='center 60x60 {:+}{:+}'/>", i % 8 * 20 - 80, -100 - i / 8 * 14);
    return s + "</Area>";
}

static void FirstPictureOfATable(benchmark::State& state) {
    Client client;
    buildText(client.root, busyTable().c_str());
    for (auto _ : state) {
        // The objects stay from round to round and only the canvas is new, so nothing that a
        // canvas keeps can help the next picture.
        Canvas canvas(width, height);
        canvas.draw(client.root);
    }
}
BENCHMARK(FirstPictureOfATable)->Unit(benchmark::kMillisecond);

static void IdleTable(benchmark::State& state) {
    Client client;
    buildText(client.root, busyTable().c_str());
    Canvas canvas(width, height);
    canvas.draw(client.root);
    for (auto _ : state) {
        client.frame(1. / 60);
        canvas.draw(client.root);
    }
}
BENCHMARK(IdleTable)->Unit(benchmark::kMicrosecond);

static void TheWholeTableFades(benchmark::State& state) {
    Client client;
    auto& group = *buildText(client.root, busyTable().c_str()).get<CanvasGroup>();
    Canvas canvas(width, height);
    canvas.draw(client.root);
    float step = 0;
    for (auto _ : state) {
        // Swings between about 0.17 and 0.83, so the group is never quite hidden nor quite opaque.
        group.alpha = 0.5f + std::sin(step += 0.1f) / 3;
        canvas.draw(client.root);
    }
}
BENCHMARK(TheWholeTableFades)->Unit(benchmark::kMicrosecond);

static void CardsFlyAndATimerRuns(benchmark::State& state) {
    Client client;
    auto& table = buildText(client.root, busyTable().c_str());
    std::vector<SceneObject*> cards;
    // Looks at direct children only and takes the first ones up to the argument; 30 takes every
    // card. The table goes on owning them.
    for (auto& o : table.children())
        if (o->name == "card" && static_cast<int>(cards.size()) < state.range(0)) cards.push_back(o.get());
    auto& timer = *table.find("timer")->get<Picture>();
    Canvas canvas(width, height);
    canvas.draw(client.root);
    float step = 0;
    for (auto _ : state) {
        step += 0.1f;
        for (auto* card : cards) {
            // The steps add up to a swing of about 80 units, so the cards do not wander off the
            // canvas.
            card->rect.position.x += std::sin(step) * 4;
            card->rotation += 5;
        }
        timer.fill = 0.5f + std::sin(step) / 2;
        client.frame(1. / 60);
        canvas.draw(client.root);
    }
}
BENCHMARK(CardsFlyAndATimerRuns)->Arg(1)->Arg(6)->Arg(30)->Unit(benchmark::kMicrosecond);
