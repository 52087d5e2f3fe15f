/*
 * Finds a game's fixed data by its name in any of the spellings in use. The comparison goes letter
 * by letter without building new strings, and a name that fits nothing gives the first entry of
 * the table.
 */
#include "online/rooms/games.h"

#include <algorithm>
#include <cctype>
#include <string>

#include "online/rooms/keys.h"

// In the order of the members; what is left out is false.
static constexpr Game games[] = {
    {"Tamrel", "PhotonTamrelManager", "tamrel", 5, 15, 15, 30, 1, true, true},
    {"Tamrel_AllIns", "PhotonTamrelManager", "tamrel", 5, 50, 5, 0, 1, true, true},
    {"TexasPoker", "PhotonTexasPokerManager", "texas_poker", 6, 15, 15, 30, 2, true},
    {"BuuGyi", "PhotonBuGyeeGameManager", "buu_gyee", 6, 3, 3, 0, 3},
    {"KoeMee", "PhotonKoeMeeGameManager", "koe_mee", 6, 3, 3, 0, 3},
    {"ShanKoeMee", "PhotonShanKoeMeeManager", "shan_koe_mee", 6, 3, 3, 0, 3, false, false, true},
    {"Blackjack", "PhotonBlackjackManager", "blackjack", 6, 3, 3, 0, 5, false, false, true},
    {"DiceTraditional", "PhotonDiceGameManager", "dice_traditional", 6, 3, 1, 0, 0, false, false, false, true},
    {"DiceInternational", "PhotonDiceGameManager", "dice_traditional", 6, 3, 1, 0, 0, false, false, false, true},
};

// Asked for each message at each table.
bool isSameGame(std::string_view name, std::string_view other) {
    // Takes the next letter off the text, in lower case and past any underscores; -1 at the end.
    // The cast is needed because tolower() must not get a negative char.
    const auto next = [](std::string_view& text) {
        while (text.starts_with('_')) text.remove_prefix(1);
        const int letter = text.empty() ? -1 : std::tolower(static_cast<unsigned char>(text.front()));
        text.remove_prefix(text.empty() ? 0 : 1);
        return letter;
    };
    // "ShanKoeMee" and "shan_koe_mee" agree until both give -1; if one ends sooner, its -1 differs
    // from the other's letter.
    for (int letter = 0; letter >= 0;)
        if (letter = next(name); letter != next(other)) return false;
    return true;
}

const Game& gameNamed(std::string_view name) {
    // The first match counts: "dice_traditional" stands in two entries and gives DiceTraditional.
    for (auto& game : games)
        if (isSameGame(name, game.type) || isSameGame(name, game.name)) return game;
    return games[0];
}
const Game& gameOf(const Properties& room) {
    // A number here is no string, so it leads to the first entry.
    auto* name = std::get_if<std::string>(&valueAt(room, key::GameType));
    return gameNamed(name ? *name : "");
}
