#pragma once
#include <optional>

#include "online/backend/BackEnd.h"
#include "online/backend/Books.h"
#include "online/backend/Broom.h"
#include "online/backend/Call.h"
#include "online/backend/Tables.h"

struct BackEnd::Inside {
    Inside(const std::string& databaseFile, Books::Time now);
    std::pair<Call, const Route&> read(const WebRequest&);  // refuses what nobody answers, or not him
    void goesOn(Books::Time now);                           // somebody may have set the clock right
    std::string userOf(const std::string& token);
    std::string signingKey();  // what stands before the player's id

    Books books;
    std::optional<Tables> tables;
    std::optional<Broom> broom;
};

// What a clock that went ahead has dated would bar people for as long. It has happened by now.
void endTheFuture(Books&);
