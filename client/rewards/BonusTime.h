#pragma once
#include <optional>
#include <string>

#include "client/core/OV_Resource.h"

// When the player last took a bonus: a date of his custom data, so that it holds on every device.
struct BonusTime {
    const char* key;

    // None: never. A time in the future was written while a clock was wrong; it becomes now, once and for all.
    std::optional<DateTime> Last() const;
    void Save(DateTime) const;
};

// Whether this day of the player's calendar has passed. One beyond tomorrow was written while a clock was wrong.
bool isOver(std::chrono::sys_days day);
std::chrono::seconds untilTomorrow();

// A reminder on this phone: an id, in the language that people write, or a plain text.
void remindLater(std::chrono::seconds delay, const std::string& textID);
