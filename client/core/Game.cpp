#include "client/core/Game.h"

#include <algorithm>

#include "client/core/GlobalVariables.h"

// In the order of the members; what is left out is false.
static constexpr Game games[] = {
    {GameType::Tamrel, "PhotonTamrelManager", "tamrel", 5, 15, 15, 30, 1, true, true},
    {GameType::Tamrel_AllIns, "PhotonTamrelManager", "tamrel", 5, 50, 5, 0, 1, true, true},
    {GameType::TexasPoker, "PhotonTexasPokerManager", "texas_poker", 6, 15, 15, 30, 2, true},
    {GameType::BuuGyi, "PhotonBuGyeeGameManager", "buu_gyee", 6, 3, 3, 0, 3},
    {GameType::KoeMee, "PhotonKoeMeeGameManager", "koe_mee", 6, 3, 3, 0, 3},
    {GameType::ShanKoeMee, "PhotonShanKoeMeeManager", "shan_koe_mee", 6, 3, 3, 0, 3, false, false, true},
    {GameType::Blackjack, "PhotonBlackjackManager", "blackjack", 6, 3, 3, 0, 5, false, false, true},
    {GameType::DiceTraditional, "PhotonDiceGameManager", "dice_traditional", 6, 3, 0, 0, 0, false, false, false, true},
    {GameType::DiceInternational, "PhotonDiceGameManager", "dice_traditional", 6, 3, 0, 0, 0, false, false, false,
     true},
};

const Game& game(GameType type) {
    const auto found = std::ranges::find(games, type, &Game::type);
    return found == std::end(games) ? games[0] : *found;
}
const Game& game() { return game(GlobalVariables::gameType); }
