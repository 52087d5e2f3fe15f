#pragma once
// What clients and the room service say to each other. The order of the lists at the end is part of the protocol.
#include "online/rooms/value.h"

namespace room {

// ---- from a client

// First on every line. Who plays by other rules, about who pays a hand for example, is refused with these words:
// `rules` counts them.
inline constexpr const char* otherRules = "another version of the game";
struct SignIn {
    std::string token, gameVersion;
    std::int32_t rules = 3;
    static auto parts(auto& m) { return std::tie(m.token, m.gameVersion, m.rules); }
};
struct WatchLobby {
    static auto parts(auto&) { return std::tie(); }
};
struct AskFriends {
    std::vector<std::string> userIds;
    static auto parts(auto& m) { return std::tie(m.userIds); }
};

struct Newcomer {
    std::int32_t attempt = 0;  // comes back with the answer, which may find the client elsewhere
    std::string nickName;
    Properties properties;
    static auto parts(auto& n) { return std::tie(n.attempt, n.nickName, n.properties); }
};
struct Create {
    Newcomer who;
    std::string name;
    RoomOptions options;
    std::string password;  // empty: whoever finds the room may come in
    static auto parts(auto& m) { return std::tie(m.who, m.name, m.options, m.password); }
};
struct Join {
    Newcomer who;
    std::string name, password;
    static auto parts(auto& m) { return std::tie(m.who, m.name, m.password); }
};
struct JoinRandom {
    Newcomer who;
    Properties expected;
    std::int32_t limit = 0;
    static auto parts(auto& m) { return std::tie(m.who, m.expected, m.limit); }
};
struct Leave {
    static auto parts(auto&) { return std::tie(); }
};

// ---- from a client, and passed on to the others with its sender's number

struct Write {
    static constexpr PlayerId sender{-1};
    PlayerId whose;  // 0: the room's; `sender`, also before its number is known; or another participant's
    Properties changed, expected;
    static auto parts(auto& m) { return std::tie(m.whose, m.changed, m.expected); }
};
struct Call {
    static constexpr PlayerId others{0}, master{-1};
    PlayerId to;
    ViewId view;
    std::string method;
    Values arguments;
    static auto parts(auto& m) { return std::tie(m.to, m.view, m.method, m.arguments); }
};
struct Spawn {
    ViewId view;
    std::string layout;
    Vec3 position;
    static auto parts(auto& m) { return std::tie(m.view, m.layout, m.position); }
};
struct Destroy {
    ViewId view;
    static auto parts(auto& m) { return std::tie(m.view); }
};
struct HandOver {
    PlayerId to;
    static auto parts(auto& m) { return std::tie(m.to); }
};
struct Remove {
    PlayerId whom;
    static auto parts(auto& m) { return std::tie(m.whom); }
};
struct SetOpen {
    bool open = true;
    static auto parts(auto& m) { return std::tie(m.open); }
};
struct SetVisible {
    bool visible = true;
    static auto parts(auto& m) { return std::tie(m.visible); }
};

// ---- from the service

struct Welcome {
    std::string userId;
    static auto parts(auto& m) { return std::tie(m.userId); }
};
struct Refused {  // the line is closed after it
    std::string why;
    static auto parts(auto& m) { return std::tie(m.why); }
};
struct Lobby {
    std::vector<RoomInfo> rooms;
    static auto parts(auto& m) { return std::tie(m.rooms); }
};
struct Listed {  // new in the list, or changed
    RoomInfo room;
    static auto parts(auto& m) { return std::tie(m.room); }
};
struct Unlisted {
    std::string name;
    static auto parts(auto& m) { return std::tie(m.name); }
};
struct Friends {
    std::vector<FriendInfo> friends;
    static auto parts(auto& m) { return std::tie(m.friends); }
};

struct Person {
    PlayerId id;
    std::string userId, playerId, role;  // as the back-end knows them
    std::string nickName;
    Properties properties;
    static auto parts(auto& p) { return std::tie(p.id, p.userId, p.playerId, p.role, p.nickName, p.properties); }
};
struct Thing {
    PlayerId owner;
    Spawn spawn;
    static auto parts(auto& t) { return std::tie(t.owner, t.spawn); }
};
struct Entered {
    std::int32_t attempt = 0;
    bool created = false;
    std::string name;
    RoomOptions options;
    PlayerId you, master;
    std::vector<Person> people;
    std::vector<Thing> things;
    static auto parts(auto& m) {
        return std::tie(m.attempt, m.created, m.name, m.options, m.you, m.master, m.people, m.things);
    }
};
struct NotEntered {
    std::int32_t attempt = 0;
    bool wrongPassword = false;
    static auto parts(auto& m) { return std::tie(m.attempt, m.wrongPassword); }
};
struct Came {
    Person person;
    static auto parts(auto& m) { return std::tie(m.person); }
};
struct Left {
    PlayerId who, master;  // the master from now on
    static auto parts(auto& m) { return std::tie(m.who, m.master); }
};
struct Removed {  // to the one who is out of the room
    static auto parts(auto&) { return std::tie(); }
};
struct Denied {  // a write that expected other values, or was not its sender's right: those that stand
    PlayerId whose;
    Properties standing;
    static auto parts(auto& m) { return std::tie(m.whose, m.standing); }
};

using Deed = std::variant<Write, Call, Spawn, Destroy, HandOver, SetOpen, SetVisible>;
struct Done {
    PlayerId by;
    Deed deed;
    static auto parts(auto& m) { return std::tie(m.by, m.deed); }
};

using Request = std::variant<SignIn, WatchLobby, AskFriends, Create, Join, JoinRandom, Leave, Remove, Deed>;
using Event = std::variant<Welcome, Refused, Lobby, Listed, Unlisted, Friends, Entered, NotEntered, Came, Left, Removed,
                           Denied, Done>;

}  // namespace room
