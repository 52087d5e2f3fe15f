// How dealt cards reach the players and the table.
#include <algorithm>

#include "client/cards/AvaterCardManager.h"
#include "client/cards/CardsManager.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/Box_PlayerConnected.h"
#include "client/table/AvaterManager.h"
#include "client/variants/PhotonCardgameManager.h"
#include "client/variants/Round.h"

// FoldHand clears both flags, so a folded player fails this test.
static bool playsOn(const Player& player) { return PlayerKey::Active(player) && PlayerKey::NextRoundIn(player); }
// Tamrel scores the cards that a player has been told; the other games what lies in his row, when it has landed there.
static bool scoresRow() { return !game().bTamrel; }
static void notice(const char* text, const std::vector<std::string>& values = {}) {
    the<Box_PlayerConnected>().Show(translated(text, values));
}
static std::string handOf(const Json& dealt, const std::string& userID) {
    auto found = dealt.find(userID);
    return found != dealt.end() && found->is_string() ? found->get<std::string>() : "";
}

static constexpr float landing = 1.5f;  // of a card on its way

// ---- a deal

void PhotonCardgameManager::CardReceivedRPC(std::string cardInfos, std::vector<std::int32_t> indexes) {
    // Set before the checks below, so it also holds on a client that takes no cards from this
    // deal.
    earlyCardsAssigned = true;
    ResetIdleTime();
    const auto& me = rooms().me();
    const auto dealt = parseJson(cardInfos);
    if (!dealt.is_object() || !playsOn(me)) return;
    auto cards = cardNames(handOf(dealt, me->userId));
    const auto held = cardNames(PlayerKey::Cards(me));
    std::erase_if(cards, [&](auto& card) { return std::ranges::count(held, card) > 0; });  // told twice
    // To a phone that slept the same cards may have been dealt again.
    const auto missing = std::max<std::ptrdiff_t>(RoomKey::CurRoundIndex() + 2 - std::ssize(held), 0);
    // In round index 0 a hand may reach two cards, in index 3 five. A player who holds one in
    // round index 0 therefore takes one more at most, and a full hand takes none.
    cards.resize(std::min(cards.size(), static_cast<std::size_t>(missing)));
    if (cards.empty()) return;

    // The hand is recorded at once and not when the cards land, so that the check against held can
    // recognise the same deal when it is told again.
    TakeIntoHand(cards);
    run(ClientDistributeCards(indexes, cards));
    notice("ID_CardReceived");
    AICardReceivedBehaviours(cards);
}

void PhotonCardgameManager::TakeIntoHand(const std::vector<std::string>& cards) {
    const auto& me = rooms().me();
    std::string names;
    for (auto& card : cards) names += card + ",";
    rooms().write(me, {PlayerKey::NumCards = PlayerKey::NumCards(me) + static_cast<std::int32_t>(cards.size())});
    PhotonUtility::AddToPlayerProperties(me, PlayerKey::Cards, names, ",");
    // Tamrel need not wait for the flight, as its score comes from the recorded hand.
    if (!scoresRow()) the<AvaterCardManager>().GetCurrentScores(GlobalVariables::gameType, true);
}

Routine PhotonCardgameManager::ClientDistributeCards(std::vector<std::int32_t> indexes,
                                                     std::vector<std::string> cardTypes) {
    // More than two cards at a time are not flown once a deal has reached this client.
    // CardReceivedRPC sets that flag before it starts this routine.
    if (cardTypes.size() > 2 && earlyCardsAssigned) co_return;
    co_await seconds(0.5);
    // Goes round the table once for each card: two cards and the seats 3, 5, 0 give flights to 3,
    // 5, 0, 3, 5, 0. Both lists are parameters by value because the routine outlives the caller's
    // variables.
    for (int i = 0; i < std::ssize(cardTypes); ++i) {
        const auto card = cardTypes[i];
        for (auto seat : indexes) {
            const auto player = PhotonUtility::GetPhotonPlayerFromSlotIndex(seat);
            // Looked up again before each flight, since a player may leave or fold during the
            // waits.
            if (!player || !PlayerKey::Active(player)) continue;
            FlyCard(seat, i, player, card, RoomKey::CurRoundIndex() + 2);
            co_await seconds(cardTime);
        }
        co_await seconds(2 * cardTime);
    }
    // Where nobody decides, the score comes with the open cards.
    if (!scoresRow() || !(game().bBanker || game().bPoker)) co_return;
    // The score is read from the row, so the last card needs time to land first.
    co_await seconds(landing);
    the<AvaterCardManager>().GetCurrentScores(GlobalVariables::gameType, true);
}

void PhotonCardgameManager::FlyCard(int seat, int position, const Player& player, const std::string& card, int most) {
    auto& table = the<CardsManager>();
    auto& rows = the<AvaterCardManager>();
    // Other players' cards are neither limited nor remembered here; the row count and
    // assignedCards concern the local seat.
    if (!isLocal(player)) return table.MovePlaceholderCard(seat, position, player, card, true);
    // Two guards: most limits the length of the row, and assignedCards stops one card from landing
    // twice when a deal and a later sync both bring it.
    if (rows.numCards >= most || std::ranges::count(assignedCards, card) > 0)
        return client().log("Already have that card :" + card);
    // Counted at take-off, so a call that comes during the flight already sees the fuller row.
    ++rows.numCards;
    table.MovePlaceholderCard(seat, position, player, card, false);
    assignedCards.push_back(card);
}

void PhotonCardgameManager::AICardReceivedBehaviours(const std::vector<std::string>& cardTypes) {
    // The computer player's count is shared, so the master alone raises it, by as many cards as it
    // has just received itself.
    if (!rooms().isMaster() || !PhotonUtility::GetAIPlayerProperties<bool>(PlayerKey::HasAI)) return;
    const auto held = static_cast<std::int64_t>(PhotonUtility::GetAIPlayerProperties<double>(PlayerKey::NumCards));
    PhotonUtility::SetAIPlayerProperties(PlayerKey::NumCards, held + std::ssize(cardTypes));
}

// ---- a drawn card

void PhotonCardgameManager::CardDrawRPC(Player player, std::string cardInfos) {
    ResetIdleTime();
    if (!player || !IsDrawing()) return;
    // Asked for twice: a hand of Shan Koe Mee has three cards at most.
    if (GlobalVariables::gameType == GameType::ShanKoeMee && Photon_Extensions::GetNumCards(player) > 2) return;
    const auto cards = cardNames(cardInfos);
    // Every client that gets the call shows the card, but only the drawing player's own client
    // records it below; otherwise it would be counted once per client.
    run(ClientDrawCards(player, cards));
    if (!isLocal(player)) return;
    rooms().write(player,
                  {PlayerKey::NumCards = PlayerKey::NumCards(player) + static_cast<std::int32_t>(cards.size())});
    PhotonUtility::AddToPlayerProperties(player, PlayerKey::Cards, cardInfos, ",");
}

Routine PhotonCardgameManager::ClientDrawCards(Player player, std::vector<std::string> cardTypes) {
    co_await seconds(0.2);
    for (int i = 0; i < std::ssize(cardTypes); ++i) {
        // Asked again for each card, as he may have folded meanwhile. The longer pause below is
        // kept even when nothing flies.
        if (playsOn(player)) {
            the<CardsManager>().MovePlaceholderCard(PlayerKey::SlotIndex(player), i, player, cardTypes[i],
                                                    !isLocal(player));
            co_await seconds(cardTime);
        }
        co_await seconds(2 * cardTime);
    }
    // Only the player who drew works out his score, once the card has landed in his row.
    if (!isLocal(player)) co_return;
    co_await seconds(landing);
    CalculateScores();
}

Routine PhotonCardgameManager::ClientDistributeBankerCards(std::vector<std::string> cardTypes) {
    co_await seconds(0.2);
    for (auto& card : cardTypes) {
        the<CardsManager>().MoveBankerPlaceholderCard(card);
        co_await seconds(cardTime);
    }
}

// ---- a seat that has missed its first cards

Routine PhotonCardgameManager::SyncFirstTimeCards() {
    if (GetNumActivePlayers() <= 1) co_return;
    co_await seconds(1.5);
    const auto& me = rooms().me();
    // Asked after the wait: if two cards have arrived by then, the ordinary deal came through and
    // nothing needs repair.
    if (the<AvaterCardManager>().GetNumCards() > 1 || !playsOn(me)) co_return;
    notice("Syncing cards!");
    const auto hand = cardNames(handOf(PhotonUtility::GetRoomTable(RoomKey::FirstTimeCards), me->userId));
    notice("Syncing cards again : {0}", {std::to_string(hand.size())});
    if (hand.empty()) {
        // The room has no hand for this player, so the dealer's client is asked to deal one. It
        // arrives through CardReceivedRPC like any other deal.
        if (view) send<&PhotonCardgameManager::SyncCardsFirstTimeRPC>(*view, GetDealerPlayer(), me);
        co_return;
    }
    // If his properties already count cards, only the picture on the table is missing, and adding
    // the hand again would double it.
    if (Photon_Extensions::GetNumCards(me) == 0) TakeIntoHand(hand);
    // FlyCard skips what already lies there: with one of the two cards in the row, only the other
    // one flies.
    for (int i = 0; i < std::ssize(hand); ++i) FlyCard(PlayerKey::SlotIndex(me), i, me, hand[i], 2);
}

// Of a player in the round who was dealt none.
void PhotonCardgameManager::SyncCardsFirstTimeRPC(Player player) {
    ResetIdleTime();
    if (!player || GetDealerPlayer() != rooms().me()) return;
    constexpr int hand = 2;
    // The shared index is moved on by two first, and the deal starts at the number that the
    // callback receives. The deck is read from the room before that, because TakeCard draws from
    // the local copy. The player is captured by value, as the callback may run after this method
    // has returned.
    ChangeRoomNumber(RoomKey::CurCardIndex, hand, [this, player](std::int64_t first) {
        SerialiseCards();
        curCardIndex = static_cast<int>(first);
        client().log("New cards : " + std::to_string(hand));  // which ones is their player's business
        // Fills up to two cards and no further, so a player who has received one in the meantime
        // gets only one more.
        DealMissingCards({PlayerKey::SlotIndex(player)}, hand);
    });
}

// Knows only the hands in this client's storedCards, which GameStartedRPC empties; for anybody
// else the answer is empty.
std::string PhotonCardgameManager::GetFirstCards(const std::string& userID) { return handOf(storedCards, userID); }

void PhotonCardgameManager::CheckFirstCardsRPC() {
    ResetIdleTime();
    the<AvaterManager>().CheckFirstCards();
}
void PhotonCardgameManager::ShowPlayerCardPointsRPC(Player player) {
    ResetIdleTime();
    the<AvaterCardManager>().ShowPlayerCardPoints(player);
}
