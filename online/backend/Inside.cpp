#include "online/backend/Inside.h"

#include "online/backend/Catalogue.h"

BackEnd::Inside::Inside(const std::string& databaseFile, Books::Time now) : books(databaseFile) {
    books.now = now;
    Database::Change change(books.base);
    for (auto* key : {"app_secret", "content_key"})
        if (books.remembered(key).empty()) books.remember(key, randomText(16));
    stock(books);
    change.keep();
}

std::string BackEnd::Inside::userOf(const std::string& token) {
    auto row = books.base("SELECT user FROM sessions WHERE token = ?", fingerprint(token));
    return row.next() ? row.text(0) : "";
}

std::string BackEnd::Inside::signingKey() { return books.remembered("app_secret") + books.remembered("content_key"); }
