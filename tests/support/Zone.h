#pragma once
#include <stdlib.h>
#include <time.h>

#include <string>

// While it lives, everybody is in this zone: "EST5EDT,M3.2.0,M11.1.0" is that of New York. Names need files that a
// machine may lack.
class Zone {
public:
    explicit Zone(const std::string& zone) : before_(getenv("TZ")) { set(zone); }
    ~Zone() { set(before_); }
    Zone(const Zone&) = delete;

private:
    static void set(const std::string& zone) {
        setenv("TZ", zone.c_str(), 1);
        tzset();
    }
    std::string before_;
};
