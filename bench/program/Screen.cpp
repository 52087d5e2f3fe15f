/*
 * Starts an Xvfb server and maps the file that holds its screen, so that a picture can be judged
 * by reading memory, with no request to the server. The constructor keeps an order: the server
 * tells its display number through a pipe, and then its file is opened and mapped. The mapping is
 * shared, so showsPicture sees what has been drawn by the time it is called.
 */
#include "bench/program/Screen.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstdint>
#include <cstring>
#include <set>
#include <stdexcept>

Screen::Screen() {
    int tells[2];
    if (pipe(tells) != 0) throw std::runtime_error("no room for a screen");
    server_.emplace(std::vector<std::string>{"Xvfb", "-displayfd", std::to_string(tells[1]), "-fbdir", folder_.path(),
                                             "-screen", "0", "1280x1440x24", "-nolisten", "tcp", "-noreset"},
                    std::vector<std::string>{}, SIGTERM);
    // While this end stays open here, the loop below would wait forever for an Xvfb that has died
    // without a word.
    close(tells[1]);
    name_ = ":";
    // It tells its number as soon as it can be used, and ends when nobody listens to the whole line.
    for (char told = 0; told != '\n' && read(tells[0], &told, 1) == 1;)
        if (told != '\n') name_ += told;
    close(tells[0]);
    if (name_ == ":") throw std::runtime_error("Xvfb, of the package xvfb, does not start: " + server_->lastLine());

    const int file = open((folder_.path() / "Xvfb_screen0").c_str(), O_RDONLY);
    struct stat found {};
    fstat(file, &found);
    size_ = static_cast<std::size_t>(found.st_size);
    void* map = mmap(nullptr, size_, PROT_READ, MAP_SHARED, file, 0);
    close(file);
    if (map == MAP_FAILED) throw std::runtime_error("The screen's picture cannot be read.");
    dump_ = static_cast<const unsigned char*>(map);
}

Screen::~Screen() { munmap(const_cast<unsigned char*>(dump_), size_); }

bool Screen::showsPicture() const {
    // Numbers of the header have their highest byte first: 0, 0, 5, 0 is 1280.
    const auto header = [&](std::size_t i) {
        std::uint32_t n = 0;
        for (std::size_t k = 0; k < 4; ++k) n = n << 8 | dump_[i * 4 + k];
        return n;
    };
    // The pixels come after the header and a table of colours with 12 bytes for each entry.
    const std::size_t start = header(0) + header(19) * 12, width = header(4), height = header(5), line = header(12);
    std::set<std::uint32_t> colours;
    // One pixel in 40 each way makes 32 * 36 = 1152 looks at a screen of 1280x1440.
    for (std::size_t y = 0; y < height; y += 40)
        for (std::size_t x = 0; x < width; x += 40) {
            std::uint32_t colour;
            std::memcpy(&colour, dump_ + start + y * line + x * 4, 4);
            colours.insert(colour);
        }
    return colours.size() > 8;
}
