#include "online/rooms/value.h"

void merge(Properties& into, const Properties& changed) {
    for (auto& [key, value] : changed) {
        if (std::holds_alternative<std::monostate>(value))
            into.erase(key);
        else
            into[key] = value;
    }
}
