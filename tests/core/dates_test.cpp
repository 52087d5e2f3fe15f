/*
 * Checks the conversions between UTC and a person's own calendar, with a Zone object setting the
 * time zone for its scope. Days are tested at both edges, in zones whose clocks change and in
 * those farthest from UTC.
 */
#include "engine/storage/dates.h"

#include <gtest/gtest.h>

#include "tests/support/Zone.h"

using namespace std::chrono;

// Days of 23 and 25 hours, one that begins at one, and one with two midnights.
TEST(Dates, ADayLastsFromMidnightToMidnight) {
    const struct {
        const char* zone;
        year_month_day day;
        // Zones east of Greenwich begin their day before UTC does: 6 hours 30 minutes ahead gives
        // -390.
        minutes begins;  // in UTC
        int length;
    } days[] = {
        {"<+0630>-6:30", 2026y / 3 / 8, minutes(-390), 24},
        {"EST5EDT,M3.2.0,M11.1.0", 2026y / 3 / 8, hours(5), 23},
        {"EST5EDT,M3.2.0,M11.1.0", 2026y / 11 / 1, hours(4), 25},
        {"<-04>4<-03>,M9.1.6/24,M4.1.6/24", 2026y / 9 / 6, hours(4), 23},
        {"<-01>1<+00>,M3.5.0/0,M10.5.0/1", 2026y / 10 / 25, hours(0), 25},
        {"<+14>-14", 2026y / 12 / 31, hours(-14), 24},
        {"<-12>12", 2026y / 1 / 1, hours(12), 24},
    };
    for (auto& [zone, date, begins, length] : days) {
        SCOPED_TRACE(zone);
        const Zone here(zone);
        // Held as a count of days, so that adding one also works across the end of a month or
        // year.
        const sys_days day = date;
        const auto begin = beginOf(day), end = beginOf(day + std::chrono::days(1));
        EXPECT_EQ(begin, day + begins);
        EXPECT_EQ(end - begin, hours(length));
        EXPECT_EQ(localDay(begin), day);
        // The end is not part of the day: its last second is one before the next beginning.
        EXPECT_EQ(localDay(end - seconds(1)), day);
        EXPECT_EQ(localDay(begin - seconds(1)), day - std::chrono::days(1));
    }
}

TEST(Dates, APersonReadsHisOwn) {
    const auto time = sys_days(2026y / 12 / 31) + hours(20) + minutes(5) + milliseconds(900);
    // 20:05 plus 6:30 is 02:35 on the next day and year; less five hours it is 15:05.
    for (auto& [zone, read] :
         {std::pair("<+0630>-6:30", "2027-01-01 02:35"), {"EST5EDT,M3.2.0,M11.1.0", "2026-12-31 15:05"}}) {
        const Zone here(zone);
        EXPECT_EQ(localText(time, "%F %H:%M"), read);
        EXPECT_EQ(utcText(time, "%FT%T"), "2026-12-31T20:05:00");
    }
    // Before 1970 the count is negative, so fractions must be rounded down; cutting towards zero
    // would give 23:00:01.
    EXPECT_EQ(utcText(sys_days(1969y / 12 / 31) + hours(23) + milliseconds(1), "%FT%T"), "1969-12-31T23:00:00");
}
