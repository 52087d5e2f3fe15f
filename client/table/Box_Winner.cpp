#include "client/table/Box_Winner.h"

#include <algorithm>

#include "client/cards/CardBrief.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/text/FontSelector.h"
#include "client/text/MyUtility.h"
#include "client/ui/UI_Image.h"

SCRIPT(Box_Winner, HUDBox, dealerCards, playerCards, defaultSprite, imgIcon, txtWinner, txtWinnerName, txtAmount,
       txtGiftPoints, objDealer, objPlayer, objTournamentPoints, objRankPoints)

std::string Box_Winner::GetCardSprite(const std::string& cardType, int cardPoint) {
    auto suit = CardType::Club;
    parseAnyCase(cardType, suit);
    return cardName(suit, static_cast<CardPoints>(cardPoint >= 1 && cardPoint <= 13 ? cardPoint - 1 : 0));
}

void Box_Winner::Show(const Player& whoWon) {
    if (!whoWon) return;
    Show();
    winner = whoWon;
    const auto money = PhotonUtility::GetRoomProperties<std::int64_t>(PhotonEnums::Room::RoundMoney);
    const auto say = [](FontSelector* label, const std::string& text) {
        if (label) label->SetText(text, false);
    };
    say(txtWinnerName, winner->nickName);
    say(txtAmount, MyUtility::toShortCurrency(money));

    const bool contest = !GlobalVariables::tournament_id.empty();
    if (objTournamentPoints) objTournamentPoints->setActive(contest);
    if (objRankPoints) objRankPoints->setActive(!contest);
    say(txtGiftPoints,
        "x " + std::to_string(contest ? GlobalVariables::tournamentPointsWon : GlobalVariables::rankPointsWon));
    if (imgIcon) {
        imgIcon->AssignDefault(defaultSprite);
        imgIcon->LoadImage(MyUtility::ProfileIconURL(winner));
    }
    ShowCards();

    const auto& me = rooms().me();
    if (winner == me) {
        const auto& second = GlobalVariables::nextHighestHandPlayer;
        PhotonUtility::AddGameEvent(winner, second ? second : me, money, true, "game_round");
        say(txtWinner, "You're the winner");
    } else {
        const auto lost = GlobalVariables::playerBetMoney + GlobalVariables::curBetAmount;
        PhotonUtility::AddGameEvent(me, winner, lost, false, "game_round");
        say(txtWinner, "WINNER IS");
    }
    callLater(4, [this] { Hide(); });
}

void Box_Winner::ShowCards() {
    for (auto* row : {&dealerCards, &playerCards})
        for (auto* card : *row) card->object().setActive(false);
    if (objDealer) objDealer->setActive(true);
    if (objPlayer) objPlayer->setActive(false);
    const auto list = [&](const char* key) {
        return cardNames(PhotonUtility::GetPlayerProperties<std::string>(winner, key));
    };
    const auto types = list(PhotonEnums::Player::CardTypes), points = list(PhotonEnums::Player::CardPoints);
    for (std::size_t i = 0; i < std::min(types.size(), points.size()); ++i)
        if (auto* card = dealerCards[i]) {
            card->object().setActive(true);
            card->sprite = GetCardSprite(types[i], OV_Utility::ParseInt(points[i]));
        }
}
