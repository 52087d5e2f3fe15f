/*
 * Tries are rows of name and time: counting takes those later than the start of the wanted span,
 * and each new one first clears away those older than a day.
 */
#include "online/backend/Attempts.h"

int Attempts::count(const std::string& what, std::chrono::seconds within) const {
    auto row =
        books.base("SELECT count(*) FROM attempts WHERE what = ? AND at > ?", what, books.text(books.now - within));
    return row.next() ? static_cast<int>(row.number(0)) : 0;
}

void Attempts::add(const std::string& what) const {
    books.base.run("DELETE FROM attempts WHERE at < ?", books.text(books.now - std::chrono::hours(24)));
    books.base.run("INSERT INTO attempts VALUES (?, ?)", what, books.timeText());
}
