#pragma once
#include <chrono>
#include <string>
#include <string_view>

// What a client logs, line by line with the date, in a file that only its owner can read. A full one goes on as
// NAME.old in place of the last such, so both together stay below a megabyte.
class LogFile {
public:
    explicit LogFile(std::string path);
    ~LogFile();
    LogFile(const LogFile&) = delete;
    void write(std::chrono::system_clock::time_point, std::string_view line);

private:
    void open();

    std::string path_;
    int file_ = -1;  // none on a disk that takes nothing: there is nobody to tell
    std::size_t size_ = 0;
};
