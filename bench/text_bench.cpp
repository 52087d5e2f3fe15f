#include <benchmark/benchmark.h>

#include "client/text/MMText.h"
#include "client/text/OV_CodeConverter.h"

// 2,000 characters of a message that came in Zawgyi, converted and shaped: 1 ms at most.
static void ShowMessage(benchmark::State& state) {
    std::string text;
    while (text.size() < 6000) text += "သင်္ဘောပေါ်မှာ ပန်းချီဆွဲကြသည်။ သင် ဒင်္ဂါး ၅၀၀၀ နိုင်ပါပြီ။ ";
    const std::string zawgyi = OV_CodeConverter::ConvertUnicodeToZawgyi(text);
    for (auto _ : state) benchmark::DoNotOptimize(MMText::shownText(zawgyi));
}
BENCHMARK(ShowMessage)->Unit(benchmark::kMicrosecond);
