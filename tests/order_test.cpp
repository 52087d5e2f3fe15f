/*
 * Ranks the folders by the order in which the guide lists them, then reads the headers in the
 * client's folders and checks that each include of a client folder points to the same rank or a
 * lower number.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <regex>

#include "engine/storage/folders.h"

// A header of client/ includes only folders that stand above its own in docs/architecture.md.
TEST(Headers, StandInTheOrderOfTheGuide) {
    const std::filesystem::path client = layoutFolder();
    std::map<std::string, int> rank;
    std::ifstream guide(client.parent_path() / "docs/architecture.md");
    const std::regex room("^- `([a-z]+)`: "), include("^#include \"client/([a-z]+)/");
    std::smatch found;
    // The size is taken before the entry is added, so the first folder gets 0, and a name listed
    // twice keeps its first rank.
    for (std::string line; std::getline(guide, line);)
        if (std::regex_search(line, found, room)) rank.emplace(found[1], rank.size());
    ASSERT_GT(rank.size(), 10U);

    for (auto& entry : std::filesystem::recursive_directory_iterator(client)) {
        const auto folder = entry.path().parent_path().filename().string();
        if (entry.path().extension() != ".h" || entry.path().parent_path() == client) continue;
        EXPECT_TRUE(rank.contains(folder)) << folder << " is not in the guide";
        std::ifstream header(entry.path());
        for (std::string line; std::getline(header, line);) {
            if (!std::regex_search(line, found, include)) continue;
            EXPECT_LE(rank[found[1]], rank[folder]) << entry.path().filename() << ": " << line;
        }
    }
}
