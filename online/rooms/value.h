#pragma once
// What properties and remote calls carry. Kinds are kept from end to end: an int32 is no int64.
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <tuple>
#include <variant>
#include <vector>

#include "engine/scene/values.h"

struct PlayerId {  // a participant of the room; 0: none
    std::int32_t number = 0;
    auto operator<=>(const PlayerId&) const = default;
    static auto parts(auto& id) { return std::tie(id.number); }
};
struct ViewId {  // a networked object; 0: none
    std::int32_t number = 0;
    auto operator<=>(const ViewId&) const = default;
    static auto parts(auto& id) { return std::tie(id.number); }
};

using Value =
    std::variant<std::monostate, bool, std::int32_t, std::int64_t, float, double, std::string, std::vector<bool>,
                 std::vector<std::int32_t>, std::vector<std::string>, Vec3, std::vector<Vec3>, PlayerId, ViewId>;
using Values = std::vector<Value>;
using Properties = std::map<std::string, Value, std::less<>>;  // in a write, an empty value removes its key

void merge(Properties& into, const Properties& changed);
const Value& valueAt(const Properties&, std::string_view key);  // an empty one: nothing stands there
std::string textOf(const Value&);                               // "True", "500"; of lists and the like: none

struct RoomOptions {
    bool visible = true, open = true;
    int limit = 6;
    Properties properties;
    std::vector<std::string> inLobby;  // the properties that the room list shows
    static auto parts(auto& o) { return std::tie(o.visible, o.open, o.limit, o.properties, o.inLobby); }
};

struct RoomInfo {  // a line of the lobby's room list
    std::string name;
    int players = 0, limit = 0;
    bool open = true;
    Properties properties;
    bool operator==(const RoomInfo&) const = default;
    static auto parts(auto& i) { return std::tie(i.name, i.players, i.limit, i.open, i.properties); }
};

struct FriendInfo {
    std::string userId;
    bool online = false;
    std::string room;  // empty: in none
    static auto parts(auto& f) { return std::tie(f.userId, f.online, f.room); }
};
