#pragma once
#include <chrono>
#include <memory>
#include <string>

#include "engine/web/web.h"

// The studio's service: accounts, money, records, the data that a fresh install needs. No sockets in here: a request
// goes in, an answer comes out. Not safe for several threads at once; its door sees to that.
class BackEnd {
public:
    struct Answer {
        int status = 200;
        std::string body;
    };

    // An empty file name keeps everything in memory.
    explicit BackEnd(const std::string& databaseFile = "");
    ~BackEnd();

    Answer answer(const WebRequest&);  // its url from "/v1" on counts, whatever the host before it

    // The user id that a session token belongs to; empty for an unknown one. Rooms and chat ask this.
    std::string userOf(const std::string& token) const;

    std::chrono::system_clock::time_point now = std::chrono::system_clock::now();  // set by whoever runs it

private:
    struct Inside;
    std::unique_ptr<Inside> inside_;
};
