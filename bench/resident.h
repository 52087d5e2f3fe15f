/*
 * Turns the resident pages that Linux counts in /proc/self/statm into megabytes of 2^20 bytes.
 */
#pragma once
#include <unistd.h>

#include <fstream>

inline double residentMegabytes() {
    std::ifstream statistics("/proc/self/statm");
    double all = 0, resident = 0;
    statistics >> all >> resident;
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / (1 << 20);
}
