#pragma once
#include "online/backend/BackEnd.h"
#include "online/backend/Books.h"

struct BackEnd::Inside {
    Inside(const std::string& databaseFile, Books::Time now);
    std::string userOf(const std::string& token);
    std::string signingKey();  // what stands before the player's id

    Books books;
};
