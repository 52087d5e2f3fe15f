#pragma once
// What properties and remote calls carry. Kinds are kept from end to end: an int32 is no int64.
#include <cstdint>
#include <map>
#include <string>
#include <variant>
#include <vector>

#include "engine/scene/values.h"

struct PlayerId {  // a participant of the room; 0: none
    std::int32_t number = 0;
    auto operator<=>(const PlayerId&) const = default;
};
struct ViewId {  // a networked object; 0: none
    std::int32_t number = 0;
    auto operator<=>(const ViewId&) const = default;
};

using Value = std::variant<std::monostate, bool, std::int32_t, std::int64_t, float, double, std::string,
                           std::vector<bool>, std::vector<std::int32_t>, std::vector<std::string>, Vec3,
                           std::vector<Vec3>, PlayerId, ViewId>;
using Values = std::vector<Value>;
using Properties = std::map<std::string, Value, std::less<>>;  // in a write, an empty value removes its key
