/*
 * Lets room clients act like people at a table and lists what each one knows, so that the copies
 * can be compared. All choices come from the generator passed in.
 */
#pragma once
#include <numeric>
#include <random>

#include "online/rooms/RoomClient.h"

// What a client knows of its room.
inline Properties copyOf(const RoomClient& c) {
    // A player's keys get his id in front, as in "user 1 key 2", so they cannot overwrite the
    // room's own "key 2".
    Properties all = c.properties();
    for (auto& p : c.players())
        for (auto& [key, value] : p->properties) all[p->userId + " " + key] = value;
    all["the master"] = c.master() ? c.master()->userId : "";
    // Joined in the client's own order, so a different order counts as a difference too.
    all["the people"] = std::accumulate(c.players().begin(), c.players().end(), std::string(),
                                        [](std::string s, auto& p) { return s + p->userId + ","; });
    return all;
}

// One thing that people at a table do: come, go, write the same keys and others, hand the table over.
inline void actAtRandom(RoomClient& c, const std::string& table, std::mt19937& random) {
    const auto pick = [&](std::size_t below) { return static_cast<int>(random() % below); };
    const auto someone = [&] { return c.players()[pick(c.players().size())]; };
    const auto key = "key " + std::to_string(pick(3));
    // One time in four the value is empty.
    const Properties change{{key, pick(4) ? Value(pick(1000)) : Value()}};
    // While the join is undecided only the client's own properties are written.
    if (c.state() == RoomClient::State::Joining) return c.write(c.me(), change);
    if (!c.inRoom()) return c.join(table);
    switch (pick(8)) {
        case 0:
            return c.leave();
        case 1:
        case 2:
            return c.write(change);
        case 3:
            // Names the value that this client knows as the one expected, which may be out of date
            // by then.
            return c.write(change, {{key, valueAt(c.properties(), key)}});
        case 4:
            return c.write(c.me(), change);
        case 5:
            return c.write(someone(), change);
        case 6:
            return c.handOver(someone());
        default:
            return;
    }
}
