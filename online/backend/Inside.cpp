#include "online/backend/Inside.h"

#include "online/backend/Call.h"
#include "online/backend/Catalogue.h"

void endTheFuture(Books& books) {
    using namespace std::chrono;
    if (books.now < sys_days(2025y / January / 1)) return;  // this clock has lost its battery, and shows no date at all
    const std::string now = books.timeText();
    books.base.run("UPDATE attempts SET at = ?1 WHERE at > ?1", now);
    // These are its last lines: nobody has to read the others.
    books.base.run(
        "UPDATE ledger SET at = ?1 WHERE line >"
        " coalesce((SELECT line FROM ledger WHERE at <= ?1 ORDER BY line DESC LIMIT 1), 0)",
        now);
    // Lists begin with the newest. When a letter was written stays: it may be this clock that is wrong, and what is old
    // is forgotten. For the same reason no session gets older.
    if (books.base("SELECT 1 FROM open_sessions WHERE used > ?", now).next())
        books.base.run(
            "UPDATE records SET data = json_set(data, '$.updated_at', ?1) WHERE json_extract(data, '$.updated_at') > "
            "?1",
            now);
}

BackEnd::Inside::Inside(const std::string& databaseFile, Books::Time now) : books(databaseFile) {
    books.now = now;
    Database::Change change(books.base);
    for (auto* key : {"app_secret", "content_key"})
        if (books.remembered(key).empty()) books.remember(key, randomText(16));
    stock(books);
    tables.emplace(books);
    endTheFuture(books);
    broom.emplace(books);
    change.keep();
}

void BackEnd::Inside::goesOn(Books::Time now) {
    const bool wasAhead = now < books.now - std::chrono::hours(1);
    books.now = now;
    if (wasAhead) endTheFuture(books);
}

std::string BackEnd::Inside::userOf(const std::string& token) {
    static constexpr std::chrono::hours lasts{24 * 30}, noted{1};  // without use; a use within the hour changes nothing
    const std::string key = fingerprint(token);
    auto row = books.base("SELECT user, used FROM open_sessions WHERE token = ? AND used > ?", key,
                          books.text(books.now - lasts));
    if (!row.next()) return "";
    if (row.text(1) < books.text(books.now - noted))
        books.base.run("UPDATE open_sessions SET used = ? WHERE token = ?", books.timeText(), key);
    return row.text(0);
}

std::string BackEnd::Inside::signingKey() { return books.remembered("app_secret") + books.remembered("content_key"); }
