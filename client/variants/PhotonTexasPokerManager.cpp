/*
 * Deals and shows the common cards of a table on top of the betting rounds of PhotonTamrelManager.
 * The room properties hold the progress: CurRoundIndex names the round, CurCardIndex the place in
 * the pack and BankerCardIndex how many common cards have been dealt.
 * ResumeDistributeCardsForNextRound reads them, deals what the next round lacks, tells the players
 * through BankerCardReceivedRPC and writes the counters back before betting opens.
 */
#include "client/variants/PhotonTexasPokerManager.h"

#include "client/cards/CardsTexasManager.h"
#include "client/variants/Round.h"

SCRIPT(PhotonTexasPokerManager, PhotonTamrelManager, BankerCardReceivedRPC)

void PhotonTexasPokerManager::Started() {
    PhotonTamrelManager::Started();
    the<CardsTexasManager>().Clear();
}

// Whoever has slept over the end of the last round still sees its cards.
void PhotonTexasPokerManager::GameStartedRPC(Player startingPlayer) {
    the<CardsTexasManager>().HideCardPoints();
    PhotonTamrelManager::GameStartedRPC(startingPlayer);
}

void PhotonTexasPokerManager::ResetRoomProperties(bool bResetSlots) {
    PhotonTamrelManager::ResetRoomProperties(bResetSlots);
    rooms().write({RoomKey::CurRoundIndex = 0, RoomKey::BankerCardIndex = 0});
}

std::vector<CardInfoType> PhotonTexasPokerManager::Shuffle() { return PhotonCardgameManager::Shuffle(); }

// How many cards lie on the table in a betting round.
static int communityCards(int roundIndex) { return roundIndex < 2 ? 0 : roundIndex + 1; }

Routine PhotonTexasPokerManager::ResumeDistributeCardsForNextRound() {
    const int deal = NewDeal();
    curRoundIndex = RoomKey::CurRoundIndex();
    if (curRoundIndex >= 4) {
        SendGameRoundFinishedRPC();
        co_return;
    }
    SerialiseCards();
    curCardIndex = RoomKey::CurCardIndex();
    std::string cards;
    int dealt = RoomKey::BankerCardIndex();
    // After round 1 dealt goes from 0 to 3, after round 2 from 3 to 4. It also counts a card that
    // came back empty, so such a place is not dealt again.
    for (; dealt < communityCards(curRoundIndex + 1); ++dealt) {
        const auto card = TakeCard();
        if (!card.empty()) cards += (cards.empty() ? "" : ",") + card;
    }
    if (!cards.empty()) tellAll<&PhotonTexasPokerManager::BankerCardReceivedRPC>(cards);
    rooms().write({RoomKey::CurCardIndex = curCardIndex, RoomKey::BankerCardIndex = dealt});
    co_await seconds(2);
    // Two seconds have passed since the cards were announced, so the number from NewDeal is
    // checked again before betting opens.
    if (StillDeals(deal)) OpenBetting(LeaderAfterDealer(), curRoundIndex + 1);
}

// The dealer, or who comes after him when he has folded.
Player PhotonTexasPokerManager::LeaderAfterDealer() {
    const auto dealer = GetDealerPlayer();
    const auto plays = [](const Player& player) {
        return player && PlayerKey::Active(player) && !PlayerKey::Folded(player);
    };
    if (plays(dealer)) return dealer;
    for (auto seat : GetnextDealerIndexes(dealer))
        if (const auto player = GetPhotonPlayerFromSlot(seat); plays(player)) return player;
    return rooms().master();
}

void PhotonTexasPokerManager::BankerCardReceivedRPC(std::string cardInfos) {
    ResetIdleTime();
    run(ClientDistributeBankerCards(cardNames(cardInfos)));
}

// Who sits down in the middle of a round has heard of none of the cards that lie there.
void PhotonTexasPokerManager::AvaterAssignedRPC(std::string userID) {
    PhotonTamrelManager::AvaterAssignedRPC(userID);
    const auto player = GetPhotonPlayerFromUserID(userID);
    // The view is needed to send at all, and the local player needs no message to himself.
    if (!view || !player || isLocal(player) || !Round::runs()) return;
    std::string cards;
    for (auto* card : the<CardsTexasManager>().cards)
        if (card->present()) cards.append(nameOf(card->cardInfoType)).append(",");
    if (!cards.empty()) send<&PhotonTexasPokerManager::BankerCardReceivedRPC>(*view, player, cards);
}
