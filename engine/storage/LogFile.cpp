/*
 * Appends dated lines to a file and moves it aside once it has grown too large. The size is
 * counted along in memory, starting from what the file held when it was opened.
 */
#include "engine/storage/LogFile.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstdio>
#include <utility>

#include "engine/storage/dates.h"

static constexpr std::size_t largest = 500'000, longestLine = 4000;

LogFile::LogFile(std::string path) : path_(std::move(path)) { open(); }
LogFile::~LogFile() {
    if (file_ >= 0) close(file_);
}

void LogFile::open() {
    file_ = ::open(path_.c_str(), O_WRONLY | O_APPEND | O_CREAT | O_CLOEXEC, 0600);
    struct stat found {};
    size_ = file_ >= 0 && fstat(file_, &found) == 0 ? static_cast<std::size_t>(found.st_size) : 0;
}

void LogFile::write(std::chrono::system_clock::time_point time, std::string_view line) {
    // Tested before writing, so the line that crosses the limit still goes into the old file.
    if (file_ >= 0 && size_ > largest) {
        close(file_);
        std::rename(path_.c_str(), (path_ + ".old").c_str());
        open();
    }
    if (file_ < 0) return;
    // One line each, whatever names and replies stand in it.
    std::string text(line.substr(0, longestLine));
    for (char& c : text)
        if (static_cast<unsigned char>(c) < ' ') c = ' ';
    text = utcText(time, "%F %T ") + text + "\n";
    const auto written = ::write(file_, text.data(), text.size());
    if (written > 0) size_ += static_cast<std::size_t>(written);
}
