/*
 * Draws pictures at 300 by 300, encodes them as PNG and keeps each for the life of the process.
 */
#include "online/backend/Pictures.h"

#include <map>
#include <mutex>

#include "engine/drawing/image.h"
#include "engine/drawing/pictures.h"

static constexpr int pictureSize = 300;

static std::string draw(const std::string& name) {
    const Surface drawn = drawPicture(name, pictureSize, pictureSize, 1);
    if (!drawn) return {};
    std::vector<std::uint32_t> pixels;
    for (int y = 0; y < drawn->h; ++y) pixels.insert(pixels.end(), row(*drawn, y), row(*drawn, y) + drawn->w);
    std::string file = Image(drawn->w, drawn->h, std::move(pixels)).png();
    file.shrink_to_fit();
    return file;
}

const std::string& pictureFile(const std::string& name) {
    static const std::string none;
    static std::mutex lock;
    static std::map<std::string, std::string> files;
    // Unknown names are turned away before they can fill the map.
    if (!hasPicture(name)) return none;
    {
        std::lock_guard hold(lock);
        if (auto known = files.find(name); known != files.end()) return known->second;
    }
    std::string drawn = draw(name);
    std::lock_guard hold(lock);
    // Two threads may have drawn the same picture; the first stays. Map entries do not move, so
    // the reference outlives the lock.
    return files.try_emplace(name, std::move(drawn)).first->second;
}
