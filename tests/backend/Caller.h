#pragma once
#include "engine/storage/json.h"
#include "online/backend/BackEnd.h"

// Somebody who speaks to the back-end without a client.
class Caller {
public:
    Caller(BackEnd& backEnd, std::string device);  // signed in as a guest

    Json get(const std::string& path);  // what is refused reads as its status and text: {"refused": 400, "text": ...}
    Json post(const std::string& path, Json body = Json::object());
    Json signedPost(const std::string& path, Json body, std::string signedPath = {});
    // POST .../value for oneself or another
    Json add(const std::string& player, const std::string& type, std::int64_t amount);

    std::string id, user, token, device;

private:
    Json ask(WebRequest);
    BackEnd& backEnd_;
    std::string key_;
};
