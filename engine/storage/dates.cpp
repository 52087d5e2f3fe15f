#include "engine/storage/dates.h"

#include <ctime>

using namespace std::chrono;
using Parts = std::tm*(const std::time_t*, std::tm*);

static std::tm partsOf(system_clock::time_point time, Parts* parts) {
    const std::time_t whole = system_clock::to_time_t(floor<seconds>(time));
    std::tm all{};
    parts(&whole, &all);
    return all;
}
static std::string written(const std::tm& parts, const char* form) {
    char text[100];
    return {text, std::strftime(text, sizeof text, form, &parts)};
}

std::string utcText(system_clock::time_point time, const char* form) { return written(partsOf(time, gmtime_r), form); }
std::string localText(system_clock::time_point time, const char* form) {
    return written(partsOf(time, localtime_r), form);
}

sys_days localDay(system_clock::time_point time) {
    const std::tm parts = partsOf(time, localtime_r);
    return year(parts.tm_year + 1900) / (parts.tm_mon + 1) / parts.tm_mday;
}

// In some places clocks jump at midnight: then a day begins at one, or has two midnights.
system_clock::time_point beginOf(sys_days day) {
    static constexpr hours easternmost{14};
    system_clock::time_point time = day - easternmost;
    while (localDay(time) < day) time += minutes(15);  // all zones lie so far apart
    return time;
}
