#include "online/backend/Inside.h"

#include "online/backend/Call.h"
#include "online/backend/Catalogue.h"

void endTheFuture(Books& books) {
    using namespace std::chrono;
    if (books.now < sys_days(2025y / January / 1)) return;  // this clock has lost its battery, and shows no date at all
    for (auto* statement : {"UPDATE ledger SET at = ?1 WHERE at > ?1", "UPDATE attempts SET at = ?1 WHERE at > ?1",
                            "UPDATE open_sessions SET used = ?1 WHERE used > ?1"})
        books.base.run(statement, books.timeText());
}

BackEnd::Inside::Inside(const std::string& databaseFile, Books::Time now) : books(databaseFile) {
    books.now = now;
    Database::Change change(books.base);
    for (auto* key : {"app_secret", "content_key"})
        if (books.remembered(key).empty()) books.remember(key, randomText(16));
    stock(books);
    tables.emplace(books);
    broom.emplace(books);
    endTheFuture(books);
    change.keep();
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
