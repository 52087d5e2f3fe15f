#pragma once
#include <map>

#include "online/backend/BackEnd.h"
#include "online/backend/Books.h"
#include "online/backend/Tables.h"

struct BackEnd::Inside {
    Inside(const std::string& databaseFile, Books::Time now);
    std::string userOf(const std::string& token);
    std::string signingKey();  // what stands before the player's id
    // The game's own drawing of this name, as a PNG file.
    const std::string& picture(const std::string& file);

    Books books;
    std::optional<Tables> tables;

private:
    std::map<std::string, std::string> pictures_;
};
