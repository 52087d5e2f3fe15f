/*
 * Fills the box that names the winner of a round with the sum, his cards and what the round meant
 * for the local player. Show stores the winner before anything else, because ShowCards and
 * ShowOwnResult both read that member. Texts and icons come from the room's keys and the global
 * state, and the hand is evaluated anew from the winner's properties. Four seconds later the box
 * hides itself.
 */
#include "client/table/Box_Winner.h"

#include <algorithm>

#include "client/cards/PokerHand.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/rewards/TreasureChest.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/table/AvaterManager.h"
#include "client/table/HandLabel.h"
#include "client/text/FontSelector.h"
#include "client/text/MMText.h"
#include "client/text/MyUtility.h"
#include "client/ui/UI_Image.h"

SCRIPT(Box_Winner, HUDBox, dealerCards, playerCards, defaultSprite, imgIcon, txtWinner, txtWinnerName, txtAmount,
       txtHand, txtOwnLoss, txtGiftPoints, objDealer, objPlayer, objTournamentPoints, objRankPoints, objCoin, objGem,
       spray)

std::string Box_Winner::GetCardSprite(const std::string& cardType, int cardPoint) {
    auto suit = CardType::Club;
    parseAnyCase(cardType, suit);
    // Points come in counted from 1 but are cast from 0, so 1 becomes 0 and 13 becomes 12.
    // Anything outside 1 to 13 falls back to 0 instead of a cast out of range.
    return cardName(suit, static_cast<CardPoints>(cardPoint >= 1 && cardPoint <= 13 ? cardPoint - 1 : 0));
}

// As it stands at his seat.
static std::string nameAtTheTable(const Player& player) {
    // The seat's own name goes first; the nickname serves when no seat holds the player or its
    // name is empty.
    for (auto& seat : the<AvaterManager>().avaters)
        if (seat && seat->myPlayer() == player && !seat->Name().empty()) return seat->Name();
    return player->nickName;
}

void Box_Winner::Show(const Player& whoWon, std::int64_t ownResult) {
    if (!whoWon) return;
    Show();
    winner = whoWon;
    const auto money = PhotonNetworkManager::WithoutCommission(RoomKey::RoundMoney());
    txtWinnerName->Text(MMText::shownText(nameAtTheTable(winner)));
    txtAmount->Text(MyUtility::toShortCurrency(money));
    objCoin->setActive(GlobalVariables::bIsCoins);
    objGem->setActive(!GlobalVariables::bIsCoins);

    // A tournament id decides which of the two kinds of points is shown and counted.
    const bool contest = !GlobalVariables::tournament_id.empty();
    objTournamentPoints->setActive(contest);
    objRankPoints->setActive(!contest);
    txtGiftPoints->Text(
        "x " + std::to_string(contest ? GlobalVariables::tournamentPointsWon : GlobalVariables::rankPointsWon));
    imgIcon->Show(MyUtility::ProfileIconURL(winner), defaultSprite);
    ShowCards();
    ShowOwnResult(ownResult);
    callLater(4, [this] { Hide(); });
}

// Who has won beside the winner, from those who had bet more than he, reads it, too.
void Box_Winner::ShowOwnResult(std::int64_t result) {
    const bool won = winner == rooms().me();
    txtWinner->SetText(won ? "ID_YouAreTheWinner" : "ID_WinnerIs");
    txtOwnLoss->object().setActive(!won && result != 0);
    // The sign is dropped because the wording carries it: -5000 reads as a loss of 5000.
    const auto sum = MyUtility::toShortCurrency(std::abs(result), true, false);
    txtOwnLoss->Text(translated(result < 0 ? "ID_YourLoss" : "ID_YourGain", {sum}));
    if (!won) return;
    for (auto* coin : spray->object().below<Picture>(false)) coin->sprite = GlobalVariables::bIsCoins ? "coin" : "gem";
    spray->Open();
}

// The best five, and lit of them what makes the hand.
void Box_Winner::ShowCards() {
    // Cards of an earlier round are cleared first. Only dealerCards is filled again below.
    for (auto* row : {&dealerCards, &playerCards})
        for (auto* card : *row) card->object().setActive(false);
    objDealer->setActive(true);
    objPlayer->setActive(false);
    const auto types = cardNames(PlayerKey::CardTypes(winner)), points = cardNames(PlayerKey::CardPoints(winner));
    std::vector<CardBrief> held, best;
    // The shorter list sets the end, so a type without points is left out.
    for (std::size_t i = 0; i < std::min(types.size(), points.size()); ++i)
        held.emplace_back(GetCardSprite(types[i], OV_Utility::ParseInt(points[i])));
    std::vector<Rank> ranks, pairs;
    int total = 0;
    const auto hand = PokerHand().EvaluatePokerHands(held, best, ranks, pairs, total);
    txtHand->SetText(best.empty() ? "" : handText(nameOf(hand)));

    const auto counts = [&](const CardBrief& card) {
        if (hand == HandValue::HighCard) return best.empty() || card.rank == best.back().rank;
        // From a straight upwards every card shown is lit. Below that a rank must occur twice in
        // the best five: of K K 9 5 2 only the kings are lit.
        return hand >= HandValue::Straight || std::ranges::count(best, card.rank, &CardBrief::rank) > 1;
    };
    std::size_t place = 0;
    for (auto& card : held) {
        // A skipped card uses up no place, so the row has no gaps.
        if (!best.empty() && !std::ranges::count(best, card.cardInfoType, &CardBrief::cardInfoType)) continue;
        auto* picture = dealerCards[place++];
        if (!picture) return;
        picture->object().setActive(true);
        picture->sprite = cardName(card.cardType, card.cardPoints);
        picture->colour = counts(card) ? Colour() : Colour::of(0.45f, 0.45f, 0.45f);
    }
}
