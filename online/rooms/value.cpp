/*
 * Helpers for property tables: merge applies a write to a table, valueAt looks up a key without
 * inserting it, and textOf renders scalars as text.
 */
#include "online/rooms/value.h"

#include <fmt/format.h>

#include <type_traits>

void merge(Properties& into, const Properties& changed) {
    for (auto& [key, value] : changed) {
        // An empty value means removal, so merging never stores one.
        if (std::holds_alternative<std::monostate>(value))
            into.erase(key);
        else
            into[key] = value;
    }
}

const Value& valueAt(const Properties& table, std::string_view key) {
    // Static, so that the reference returned for a missing key stays valid after the call.
    static const Value none;
    const auto found = table.find(key);
    return found == table.end() ? none : found->second;
}

std::string textOf(const Value& value) {
    return std::visit(
        [](const auto& held) -> std::string {
            using T = std::decay_t<decltype(held)>;
            // bool counts as arithmetic too, so its branch must precede the numbers', or true
            // would read "true".
            if constexpr (std::is_same_v<T, std::string>)
                return held;
            else if constexpr (std::is_same_v<T, bool>)
                return held ? "True" : "False";
            else if constexpr (std::is_arithmetic_v<T>)
                return fmt::format("{}", held);
            else
                return {};
        },
        value);
}
