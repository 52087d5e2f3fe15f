#include "bench/program/Screen.h"

#include <fcntl.h>
#include <signal.h>
#include <spawn.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdint>
#include <cstring>
#include <filesystem>
#include <set>
#include <stdexcept>

Screen::Screen() : folder_(std::filesystem::temp_directory_path() / "screen-XXXXXX") {
    int tells[2];
    if (!mkdtemp(folder_.data()) || pipe(tells) != 0) throw std::runtime_error("no room for a screen");
    const std::string end = std::to_string(tells[1]);
    const char* const words[] = {"Xvfb", "-displayfd",   end.c_str(), "-fbdir", folder_.c_str(), "-screen",
                                 "0",    "1280x1440x24", "-nolisten", "tcp",    nullptr};
    const int started = posix_spawnp(&process_, words[0], nullptr, nullptr, const_cast<char**>(words), environ);
    close(tells[1]);
    name_ = ":";
    // It tells its number as soon as it can be used, and ends when nobody listens to the whole line.
    for (char told = 0; started == 0 && told != '\n' && read(tells[0], &told, 1) == 1;)
        if (told != '\n') name_ += told;
    close(tells[0]);
    if (name_ == ":") throw std::runtime_error("Xvfb does not start. It comes with the package xvfb.");

    const int file = open((folder_ + "/Xvfb_screen0").c_str(), O_RDONLY);
    struct stat found {};
    fstat(file, &found);
    size_ = static_cast<std::size_t>(found.st_size);
    void* map = mmap(nullptr, size_, PROT_READ, MAP_SHARED, file, 0);
    close(file);
    if (map == MAP_FAILED) throw std::runtime_error("The screen's picture cannot be read.");
    dump_ = static_cast<const unsigned char*>(map);
}

Screen::~Screen() {
    munmap(const_cast<unsigned char*>(dump_), size_);
    kill(process_, SIGTERM);
    waitpid(process_, nullptr, 0);
    std::filesystem::remove_all(folder_);
}

bool Screen::showsPicture() const {
    const auto header = [&](std::size_t i) {
        std::uint32_t n = 0;
        for (std::size_t k = 0; k < 4; ++k) n = n << 8 | dump_[i * 4 + k];
        return n;
    };
    const std::size_t start = header(0) + header(19) * 12, width = header(4), height = header(5), line = header(12);
    std::set<std::uint32_t> colours;
    for (std::size_t y = 0; y < height; y += 40)
        for (std::size_t x = 0; x < width; x += 40) {
            std::uint32_t colour;
            std::memcpy(&colour, dump_ + start + y * line + x * 4, 4);
            colours.insert(colour);
        }
    return colours.size() > 8;
}
