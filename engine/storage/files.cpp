/*
 * Reads and replaces whole files. A write fills a temporary file in the same folder, flushes it
 * and then renames it over the target, so the path holds either the old content or the new. A
 * database is put aside together with its side files.
 */
#include "engine/storage/files.h"

#include <fcntl.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/scene/client.h"

std::string readFile(const std::string& path) {
    std::ostringstream content;
    content << std::ifstream(path, std::ios::binary).rdbuf();
    return std::move(content).str();
}

bool writeFile(const std::string& path, std::string_view content) {
    std::string unfinished = path + ".XXXXXX";
    const int file = mkstemp(unfinished.data());
    if (file < 0) return false;
    bool good = true;
    while (good && !content.empty()) {
        // One write may take fewer bytes than it is given; the rest goes round again.
        const auto written = write(file, content.data(), content.size());
        good = written > 0;
        if (good) content.remove_prefix(static_cast<std::size_t>(written));
    }
    good = fsync(file) == 0 && good;
    // close() stands before && so that the descriptor is released after a failed write, too.
    good = close(file) == 0 && good;
    good = good && rename(unfinished.c_str(), path.c_str()) == 0;
    if (!good) unlink(unfinished.c_str());
    return good;
}

void putAside(const std::string& path) {
    client().log("A damaged file was put aside: " + path + ".damaged");
    for (const char* part : {"", "-wal", "-shm", "-journal"}) {  // of a database
        std::error_code missing;                                 // most of them are
        std::filesystem::rename(path + part, path + ".damaged" + part, missing);
    }
}
