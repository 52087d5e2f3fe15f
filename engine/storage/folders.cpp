#include "engine/storage/folders.h"

#include <filesystem>
#include <stdexcept>

// The game runs from its checkout: the nearest folder above the program that has the assets.
static const std::filesystem::path& home() {
    static const std::filesystem::path found = [] {
        for (auto p = std::filesystem::canonical("/proc/self/exe"); p.has_relative_path();) {
            p = p.parent_path();
            if (std::filesystem::exists(p / "assets/templates.xml")) return p;
        }
        throw std::runtime_error("The game's assets are missing.");
    }();
    return found;
}

std::string assetPath(std::string_view name) { return home() / "assets" / name; }
std::string shippedPath(std::string_view name) { return home() / name; }
std::string layoutFolder() { return home() / "client"; }
