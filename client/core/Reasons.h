#pragma once
#include <string>

#include "engine/storage/json.h"

// The body of a request that moves money or points: why, in three texts, and what.
inline Json withReasons(const std::string& reason_primary, const std::string& reason_secondary, const std::string& note,
                        const Json& what = Json::object()) {
    Json body = {{"reason_primary", reason_primary}, {"reason_secondary", reason_secondary}, {"note", note}};
    body.update(what);
    return body;
}
