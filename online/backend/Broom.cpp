#include "online/backend/Broom.h"

#include <algorithm>

using namespace std::chrono_literals;

static constexpr struct {
    std::string_view kind;
    int days;
} kept[] = {{"game_rounds", 30},       {"game_events", 30},    {"chat_messages", 30}, {"notifications", 90},
            {"private_messages", 365}, {"clan_messages", 365}, {"reports", 365},      {"scores", 365},
            {"friend_requests", 365},  {"clan_requests", 365}};
static constexpr int daysOfASession = 30;  // without use

static constexpr auto rest = 10s;   // between two strokes
static constexpr int stroke = 500;  // records: a millisecond or two

Broom::Broom(Books& books) : books_(books), last_(books.now) { beginsDay(); }

// The earliest of the last three days on which the house was open. A clock that is ahead for some of them would
// take everybody's letters.
static std::string dayOfTheHouse(Books& books) {
    static constexpr std::size_t date = 10, days = 3;  // "2026-12-25"
    const std::string today = books.timeText().substr(0, date);
    std::string all = books.remembered("days of the house"), earliest = today;
    if (!all.ends_with(today)) all += today;
    if (all.size() > days * date) all.erase(0, date);
    books.remember("days of the house", all);
    for (std::size_t i = 0; i < all.size(); i += date) earliest = std::min(earliest, all.substr(i, date));
    return all.size() < days * date ? "" : earliest;
}

void Broom::beginsDay() {
    lived_ = {};
    today_ = dayOfTheHouse(books_);
}

void Broom::sweeps() {
    const auto passed = books_.now - last_;
    if (passed >= 0s && passed < rest) return;
    last_ = books_.now;
    Database::Change change(books_.base);
    lived_ += std::clamp<std::chrono::system_clock::duration>(passed, 0s, 1h);  // a clock that is set makes no days
    if (lived_ >= 24h) beginsDay();

    const std::string today = std::min(today_, books_.timeText());  // a clock may also be set back
    const auto& [kind, days] = kept[kind_];
    auto end = books_.base(
        "SELECT count(*), max(id) FROM (SELECT id FROM records WHERE kind = ? AND id > ? ORDER BY id LIMIT ?)", kind,
        id_, stroke);
    end.next();
    const bool bMore = end.number(0) == stroke;
    const std::string last = end.text(1);
    books_.base.run(
        "DELETE FROM records WHERE kind = ? AND id > ? AND id <= ? AND json_extract(data, '$.created_at') <"
        " strftime('%Y-%m-%dT%H:%M:%S', ?, ?)",
        kind, id_, last, today, std::to_string(-days) + " days");
    id_ = bMore ? last : "";
    if (!bMore) kind_ = (kind_ + 1) % std::size(kept);
    if (!bMore && kind_ == 0)
        books_.base.run("DELETE FROM open_sessions WHERE used < strftime('%Y-%m-%dT%H:%M:%S', ?, ?)", today,
                        std::to_string(-daysOfASession) + " days");
    change.keep();
}
