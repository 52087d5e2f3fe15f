#pragma once
// What clients and the chat service say to each other. The order of the lists at the end is part of the protocol.
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <tuple>
#include <variant>
#include <vector>

using ChatTexts = std::map<std::string, std::string>;  // a message: texts by their keys

namespace chat {

// The house says something here, without a message, when others have changed the account's money or left it a notice.
// Nobody subscribes to it, so nobody else is heard here.
constexpr std::string_view news = "news";

// ---- from a client

struct SignIn {                            // first on every line
    std::string application, token, name;  // only those of the same application share channels
    static auto parts(auto& m) { return std::tie(m.application, m.token, m.name); }
};
struct Subscribe {
    std::vector<std::string> channels;
    std::int32_t history = 0;  // the number of earlier messages wanted
    static auto parts(auto& m) { return std::tie(m.channels, m.history); }
};
struct Unsubscribe {
    std::vector<std::string> channels;
    static auto parts(auto& m) { return std::tie(m.channels); }
};
struct Publish {
    std::string channel;
    ChatTexts message;
    static auto parts(auto& m) { return std::tie(m.channel, m.message); }
};
struct Whisper {
    std::string account;
    ChatTexts message;
    static auto parts(auto& m) { return std::tie(m.account, m.message); }
};
struct SetStatus {
    std::int32_t status = 0;
    std::string message;
    static auto parts(auto& m) { return std::tie(m.status, m.message); }
};

// ---- from the service

struct Welcome {
    static auto parts(auto&) { return std::tie(); }
};
struct Refused {  // the line is closed after it
    std::string why;
    static auto parts(auto& m) { return std::tie(m.why); }
};
struct Subscribed {
    std::vector<std::string> channels;
    std::vector<bool> accepted;  // as many
    static auto parts(auto& m) { return std::tie(m.channels, m.accepted); }
};
struct Unsubscribed {
    std::vector<std::string> channels;
    static auto parts(auto& m) { return std::tie(m.channels); }
};
struct Said {
    std::string channel;
    std::vector<std::string> senders;
    std::vector<ChatTexts> messages;  // as many
    static auto parts(auto& m) { return std::tie(m.channel, m.senders, m.messages); }
};
struct Whispered {
    std::string sender;
    ChatTexts message;
    static auto parts(auto& m) { return std::tie(m.sender, m.message); }
};
struct Status {
    std::string user;
    std::int32_t status = 0;
    std::string message;
    static auto parts(auto& m) { return std::tie(m.user, m.status, m.message); }
};

using Request = std::variant<SignIn, Subscribe, Unsubscribe, Publish, Whisper, SetStatus>;
using Event = std::variant<Welcome, Refused, Subscribed, Unsubscribed, Said, Whispered, Status>;

}  // namespace chat
