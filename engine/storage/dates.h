#pragma once
#include <chrono>
#include <string>

// What is stored or sent is UTC. What a person reads is his own, and so is the day that he calls today. Forms are those
// of strftime.
std::string utcText(std::chrono::system_clock::time_point, const char* form);
std::string localText(std::chrono::system_clock::time_point, const char* form);

// A day as it stands on the person's wall; he may travel, or his clock may jump at any hour.
std::chrono::sys_days localDay(std::chrono::system_clock::time_point);
std::chrono::system_clock::time_point beginOf(std::chrono::sys_days localDay);
