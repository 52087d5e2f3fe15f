#pragma once
#include <string>

#include "engine/storage/json.h"

// Why a request moves money or points:  OV_Player::AddValues("me", {"buy", "gems", sku}, "gems", 20).letGo()
struct Reasons {
    std::string reason_primary, reason_secondary, note;
    std::string number;  // what carries one is made once, however often it is asked for

    operator Json() const {
        Json body = {{"reason_primary", reason_primary}, {"reason_secondary", reason_secondary}, {"note", note}};
        if (!number.empty()) note.empty() ? body["note"] = "once " + number : body["once"] = number;
        return body;
    }
    Json with(const Json& what) const {  // and what it moves
        Json body = *this;
        body.update(what);
        return body;
    }
};
