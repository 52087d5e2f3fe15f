/*
 * Fills one row of the summary with a player's name, scores and trophy.
 */
#include "client/table/DiceScoreItem.h"

#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/text/FontSelector.h"

SCRIPT(DiceScoreItem, PoolObject, objTrophies, txtName, txtScores)

void DiceScoreItem::Initialise(int rank, const Player& player) {
    int place = 0;
    // Places count from 1: rank 2 lights the second trophy alone, a rank beyond the list none.
    for (auto* trophy : objTrophies) trophy->setActive(++place == rank);
    txtName->Text(player->nickName);
    const int scores = PhotonUtility::ParseInt(player->properties, PlayerKey::Scores);
    txtScores->Text(std::to_string(scores));
}
