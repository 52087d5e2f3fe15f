#include "online/backend/Broom.h"

#include <algorithm>

using namespace std::chrono_literals;

static constexpr struct {
    std::string_view kind;
    int days;
} kept[] = {{"game_rounds", 30},       {"game_events", 30},    {"chat_messages", 30}, {"notifications", 90},
            {"private_messages", 365}, {"clan_messages", 365}, {"reports", 365}};
static constexpr int daysOfASession = 30;  // without use

static constexpr auto rest = 10s;  // between two strokes
static constexpr int stroke = 500;  // records: a millisecond or two

Broom::Broom(Books& books) : books_(books), last_(books.now) { beginsDay(); }

// By the clock of the day before, if this one is later: else one that is years ahead would take everybody's letters.
void Broom::beginsDay() {
    lived_ = {};
    today_ = std::min(books_.remembered("last start"), books_.timeText());
    books_.remember("last start", books_.timeText());
    books_.base.run("DELETE FROM open_sessions WHERE used < strftime('%Y-%m-%dT%H:%M:%S', ?, ?)", today_,
                    std::to_string(-daysOfASession) + " days");
}

void Broom::sweeps() {
    const auto passed = books_.now - last_;
    if (passed >= 0s && passed < rest) return;
    last_ = books_.now;
    Database::Change change(books_.base);
    lived_ += std::clamp<std::chrono::system_clock::duration>(passed, 0s, 1h);  // a clock that is set makes no days
    if (lived_ >= 24h) beginsDay();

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
        kind, id_, last, today_, std::to_string(-days) + " days");
    id_ = bMore ? last : "";
    if (!bMore) kind_ = (kind_ + 1) % std::size(kept);
    change.keep();
}
