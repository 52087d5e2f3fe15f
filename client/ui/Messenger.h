#pragma once
#include <map>
#include <string>

#include "engine/engine.h"
#include "engine/scene/event.h"

// The bus on which one part of the client announces, under a key, that something happened. Each list of argument types
// is a bus of its own:
//     Messenger<bool>::AddListener("TabButtonChanged", {this, &BottomTabBox::TabButtonChanged});
//     Messenger<bool>::Invoke("TabButtonChanged", true);
template <class... A>
class Messenger {
public:
    static void AddListener(const std::string& eventType, Callback<A...> handler) {
        eventTable[eventType] += std::move(handler);
    }
    static void RemoveListener(const std::string& eventType, const Callback<A...>& handler) {
        auto found = eventTable.find(eventType);
        if (found == eventTable.end()) return;
        found->second -= handler;
        if (found->second.empty()) eventTable.erase(found);
    }
    static void Invoke(const std::string& eventType, const A&... values) {
        auto found = eventTable.find(eventType);
        if (found == eventTable.end()) return;
        const auto event = found->second;  // a listener may remove the key itself
        event(values...);
    }
    static bool HasListener(const std::string& eventType) {
        auto found = eventTable.find(eventType);
        return found != eventTable.end() && !found->second.empty();
    }

private:
    inline static thread_local std::map<std::string, Event<A...>> eventTable;
};
