/*
 * Steers the two rows that show the local player's cards, the one at the seat and the large one,
 * and turns hands into scores, labels and a winner. Cards enter both rows together, are turned up
 * through a shared slot counter, and are then scored by the seat's row, which publishes the result
 * as it counts. Either row may be unset, so it is tested before use, and the routines test again
 * after a wait. The counters run on until ResetCardProperties sets them back, so it has to come
 * before a new hand. The match against a dealer works from card texts and published cards, not
 * from what lies in the rows.
 */
#include "client/cards/AvaterCardManager.h"

#include <algorithm>

#include "client/cards/CardsManager.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"

SCRIPT(AvaterCardManager, Script)

void AvaterCardManager::AssignAvaterCard(AvaterCard* row) { avaterCard = row; }
void AvaterCardManager::AssignMyAvaterCard(AvaterCard* row) { myAvaterCard = row; }

void AvaterCardManager::HideAllCards() {
    if (avaterCard) {
        avaterCard->HideCardPoints(false);
        if (myAvaterCard) myAvaterCard->HideCardPoints(true);
    }
    // Runs even when no row is set, so the counters and the CardsManager start afresh in either
    // case.
    ResetCardProperties();
}

void AvaterCardManager::ResetCardProperties() {
    the<CardsManager>().ResetCards();
    curPlayerCardShowIndex = curPlayerCardIndex = numCards = numAICards = 0;
    // Each row keeps its own next slot to fill. Left as it was, the first card of a new hand would
    // go behind the slots of the last one.
    if (avaterCard) avaterCard->ResetCardIndex();
    if (myAvaterCard) myAvaterCard->ResetCardIndex();
}

// ---- cards in

static bool isEmpty(const std::string& strCardInfo) {
    // An empty text is logged and then dropped by the callers before either row is touched, so
    // both rows stay in step.
    if (strCardInfo.empty()) client().log("Card type can't be empty");
    return strCardInfo.empty();
}

void AvaterCardManager::ShowCard(PlaceholderCard* placeholderCard, const std::string& strCardInfo, bool bRemote) {
    if (isEmpty(strCardInfo)) return;
    // The large row is told it is remote whatever the caller passes. Only the seat's row gets the
    // caller's flag and may repeat the step to the others.
    if (myAvaterCard) myAvaterCard->Show(placeholderCard, strCardInfo, true);
    if (avaterCard) avaterCard->Show(placeholderCard, strCardInfo, bRemote);
}

void AvaterCardManager::AssignCardEarly(int index, const std::string& strCardInfo) {
    if (isEmpty(strCardInfo)) return;
    if (myAvaterCard) myAvaterCard->AssignCard(index, strCardInfo);
    if (avaterCard) avaterCard->AssignCard(index, strCardInfo);
}

// ---- reveals

void AvaterCardManager::ShowCardPoints(float delay, bool) { run(ShowNextCard(delay)); }

// The slot is read after the wait, not when the reveal is ordered. Two orders that overlap
// therefore turn up two different slots, in the order in which their waits end.
Routine AvaterCardManager::ShowNextCard(float delay) {
    co_await seconds(delay);
    // The row may have gone during the wait. The counter then stays where it is, so no slot is
    // skipped.
    if (!avaterCard) co_return;
    avaterCard->ShowCardPoints(curPlayerCardShowIndex, false, false);
    // The large row is forced, so its card turns up at once, while the seat's row is not and may
    // keep its first cards face down for the others.
    if (myAvaterCard) myAvaterCard->ShowCardPoints(curPlayerCardShowIndex, true, true);
    ++curPlayerCardShowIndex;
}

void AvaterCardManager::ShowAllCardPoints() {
    if (avaterCard) run(ShowHand());
}

// Turns up slots 0 to 4 with half a second before each, so the last one follows after 2.5 seconds.
// It forces each reveal and leaves curPlayerCardShowIndex alone, as it starts from the first slot
// whatever was shown before.
Routine AvaterCardManager::ShowHand() {
    for (int slot = 0; slot < 5; ++slot) {
        co_await seconds(0.5);
        if (avaterCard) avaterCard->ShowCardPoints(slot, false, true);
    }
}

void AvaterCardManager::ShowCardAnimations() {
    if (avaterCard) avaterCard->ShowCardAnimations(false);
}

void AvaterCardManager::ShowActiveCards() { run(HighlightHand()); }

// The second of delay comes before the row is tested, so a row that goes away in the meantime is
// simply left out.
Routine AvaterCardManager::HighlightHand() {
    co_await seconds(1);
    if (avaterCard) avaterCard->CalculateActiveCards(false);
}

// ---- scores and their labels

int AvaterCardManager::GetCurrentScores(GameType gameType, bool bFinal) {
    // Without a row or its player the answer is 0, which is also a score that a real hand can
    // have.
    if (!avaterCard || !avaterCard->myPlayer) return 0;
    // Needed only because the Tamrel calculation hands back the kind of hand through a reference;
    // it is dropped here.
    auto value = HandValue::HighCard;
    switch (gameType) {
        // These calls are more than questions: they publish the score, and the one for BuuGyi also
        // hides three cards of the row. Only the poker games look at bFinal.
        case GameType::BuuGyi:
            return avaterCard->CalculateScoresforBuuGyee();
        case GameType::KoeMee:
            return avaterCard->CalculateScoresforKoeMee();
        case GameType::Tamrel:
        case GameType::Tamrel_AllIns:
            return avaterCard->CalculateScoresforTamrel(bFinal, value);
        case GameType::ShanKoeMee:
            return avaterCard->CalculateScoresforShanKoeMee();
        case GameType::Blackjack:
            return avaterCard->CalculateScoresforBlackjack();
        case GameType::TexasPoker:
            return avaterCard->CalculateScoresTexasPoker(bFinal);
        default:
            return 0;
    }
}

// Counts the hand anew for the games whose label is a number, so asking for the text publishes the
// score again.
std::string AvaterCardManager::GetFinalScoresString(GameType gameType, bool) {
    if (!avaterCard || !avaterCard->myPlayer) return {};
    switch (gameType) {
        case GameType::BuuGyi:
            return std::to_string(avaterCard->CalculateScoresforBuuGyee());
        case GameType::KoeMee:
            return std::to_string(avaterCard->CalculateScoresforKoeMee());
        case GameType::Tamrel:
        case GameType::Tamrel_AllIns:
        case GameType::TexasPoker:
            // Nothing is counted for the poker games. The text is the HandValue that was last
            // published, for Tamrel by CalculateScoresforTamrel, so the scoring has to come first.
            return PlayerKey::HandValue(rooms().me());
        case GameType::ShanKoeMee: {
            // Has to come before Multiple is read, because this calculation is what publishes it.
            const int scores = avaterCard->CalculateScoresforShanKoeMee();
            const bool bThreeAlike = PlayerKey::Multiple(rooms().me()) == 5;  // for which its points do not count
            return bThreeAlike ? "5x" : std::to_string(scores);
        }
        case GameType::Blackjack: {
            const auto label = ConvertScoreToTypeBlackjack(avaterCard->CalculateScoresforBlackjack());
            client().log("Scores String : " + label);
            return label;
        }
        default:
            return {};
    }
}

// The special values come from blackjackScores: 0 is a hand above 21, 97 five cards within 21, 98
// an Ace with a ten, and 99 two Aces. Other scores are shown as plain numbers.
std::string AvaterCardManager::ConvertScoreToTypeBlackjack(int scores) {
    switch (scores) {
        case 0:
            return "Dead";
        case 21:
            return "*Twenty One*";
        case 97:
            return "Paut!";
        case 98:
            return "Blackjack";
        case 99:
            return "San Pan";
        default:
            return std::to_string(scores);
    }
}

std::string AvaterCardManager::ConvertScoreToTypeShanKoeMee(int scores) {
    return scores == 99 ? "3 In a row" : std::to_string(scores);
}

namespace {
// Labels of consecutive values: one text each for the ranks from `lowest` to the Ace, or the text alone.
struct Labels {
    const char* text;
    // 0 marks a text without a rank, which takes up a single score.
    int lowest = 0;
};
}  // namespace

// Walks the table and takes the size of each block off the score until the rest falls inside one.
// In the Tamrel table a 10 loses 1 for "None", 7 for "High Card" and 1 for the bare "One Pair";
// the remaining 1 gives rank 8 + 1, so "One Pair(9)". Scores below 0 or past the last block give
// "N/A".
static std::string label(std::initializer_list<Labels> table, int scores) {
    static constexpr const char* pictures[] = {"Jack", "Queen", "King", "Ace"};
    if (scores < 0) return "N/A";
    for (auto& block : table) {
        // The Ace is rank 14, so a block from 8 covers 7 scores and one from 2 covers 13.
        const int size = block.lowest ? 15 - block.lowest : 1;
        if (scores >= size) {
            scores -= size;
            continue;
        }
        if (!block.lowest) return block.text;
        const int rank = block.lowest + scores;
        return std::string(block.text) + "(" + (rank < 11 ? std::to_string(rank) : pictures[rank - 11]) + ")";
    }
    return "N/A";
}

std::string AvaterCardManager::ConvertScoreToTypeTamrel(int scores) {
    // The order of the rows is the order of the scores, from 0 up to 60. A row added, moved or
    // given another lowest rank shifts the label of every score above it. A full house lies below
    // the flushes here, the other way round than in the Texas table.
    return label({{"None"},
                  {"High Card", 8},
                  {"One Pair"},
                  {"One Pair", 8},
                  {"Two Pairs", 8},
                  {"Three Of a Kind"},
                  {"Three Of a Kind", 8},
                  {"Straight (Small)"},
                  {"Straight (Big)"},
                  {"Straight (Royal)"},
                  {"Full House", 8},
                  {"Flush(Club)"},
                  {"Flush(Diamond)"},
                  {"Flush(Heart)"},
                  {"Flush(Spade)"},
                  {"Four Of a Kind"},
                  {"Four Of a Kind", 8},
                  {"Straight Flush", 11},
                  {"Royal Flush(Club)"},
                  {"Royal Flush(Diamond)"},
                  {"Royal Flush(Heart)"},
                  {"Royal Flush(Spade)"}},
                 scores);
}

std::string AvaterCardManager::ConvertScoreToTypeTexasPoker(int scores) {
    // Ranks start at 2 here, so blocks are longer: 20 less 1, 13 and 1 leaves 5, which reads "One
    // Pair(7)". The last three rows share one text, so 113 to 115 look the same.
    return label({{"None"},
                  {"High Card", 2},
                  {"One Pair"},
                  {"One Pair", 2},
                  {"Two Pairs", 2},
                  {"Three Of a Kind"},
                  {"Three Of a Kind", 2},
                  {"Straight", 2},
                  {"Royal Straight"},
                  {"Flush(Club)"},
                  {"Flush(Diamond)"},
                  {"Flush(Heart)"},
                  {"Flush(Spade)"},
                  {"Full House", 2},
                  {"Four Kinds"},
                  {"Four Of a Kind", 2},
                  {"Straight Flush", 2},
                  {"Royal Flush"},
                  {"Royal Flush"},
                  {"Royal Flush"}},
                 scores);
}

void AvaterCardManager::CalculateEarlyScores(GameType, std::array<int, 6>& earlyScores,
                                             std::array<Player, 6>& earlyPlayers) {
    // Entry i of both arrays belongs to seat i. The scores are those the players have published;
    // nothing is counted here.
    for (std::size_t seat = 0; seat < 6; ++seat) {
        earlyPlayers[seat] = PhotonUtility::GetPhotonPlayerFromSlotIndex(static_cast<std::int32_t>(seat));
        earlyScores[seat] = PlayerKey::Scores(earlyPlayers[seat]);
    }
}

// ---- questions

int AvaterCardManager::GetNumCards() const { return avaterCard ? avaterCard->GetNumActiveCards() : 0; }

int AvaterCardManager::GetNumCards(const Player& player) const {
    return avaterCard && player ? avaterCard->GetNumActiveCards(player) : 0;
}

int AvaterCardManager::GetThreeRowsRank(const Player& player) const {
    return avaterCard && player ? avaterCard->GetThreeRowsRank(player) : 0;
}

int AvaterCardManager::GetShanKoeMeeWinningPoints(const Player& player) const {
    // Falls back to 1, where the neighbouring questions answer 0.
    return avaterCard && player ? avaterCard->GetShanKoeMeeWinningPoints(player) : 1;
}

int AvaterCardManager::GetPlayerCardRank(const Player& player, CardType& highestCardType) const {
    // Set before the test, so the caller's variable holds a value even when there is no row or
    // player to ask.
    highestCardType = CardType::Club;
    return avaterCard && player ? avaterCard->GetHighestRankForTheCard(player, highestCardType) : 0;
}

std::string AvaterCardManager::GetPlayerCardTypes(const Player& player) const {
    return avaterCard && player ? avaterCard->GetPlayerCardTypes() : "";
}

std::string AvaterCardManager::GetPlayerCardPoints(const Player& player) const {
    return avaterCard && player ? avaterCard->GetPlayerCardPoints() : "";
}

// Compares the cards lying in the row with those published for the local player. Without a row
// both counts are 0, which passes as synced.
bool AvaterCardManager::IsCardSynced() const { return GetNumCards() >= GetNumCards(rooms().me()); }

// ---- player against dealer

int AvaterCardManager::CalculateShanKoeMeeScores(const std::string& strCardInfos, int& multiple, int& numCards,
                                                 bool bCustomPlayer) {
    // The parameter hides the member of the same name, so the round's own count is not touched.
    numCards = 0;
    int sum = 0, firstRank = 0, ofFirstRank = 0, inSuit = 0;
    auto runSuit = CardType::None;
    for (auto& name : cardNames(strCardInfos)) {
        // Names without an underscore are passed over and do not count as cards.
        if (name.find('_') == std::string::npos) continue;
        int rank = 0;
        const auto suit = CardsManager::GetCardTypeAndPoints(name, rank);
        if (numCards++ == 0) {
            firstRank = rank;
            runSuit = suit;
        }
        // Counts cards of the first card's suit and falls to 0 at another one. Club, club, diamond
        // runs 1, 2, 0, which the clamp below lifts to 1, so three cards give 3 only when all
        // share a suit.
        inSuit = suit == runSuit ? inSuit + 1 : 0;
        if (rank == firstRank) ++ofFirstRank;
        // An Ace counts 1 here, and ranks above 10 count 10.
        sum += rank == 14 ? 1 : std::clamp(rank, 1, 10);
    }
    multiple = std::clamp(inSuit, 1, 5);
    if (ofFirstRank == 3) {
        multiple = 5;
        // Lifts three alike above ordinary hands: three sevens make 87, and as at most 30 comes
        // off below, 57 remains, against 0 to 9 for other hands of up to three cards.
        sum = firstRank + 80;
    }
    const int scores = sum - std::min(sum / 10, 3) * 10;
    // Only this branch writes, and to the local player. Pass true for bCustomPlayer when weighing
    // someone else's hand.
    if (!bCustomPlayer) rooms().write(rooms().me(), {PlayerKey::Scores = scores, PlayerKey::Multiple = multiple});
    return scores;
}

int AvaterCardManager::CalculateShanKoeMeeScores(const Player& player, int& multiple, int& numCards) {
    const auto held = PlayerKey::Cards(player);
    return CalculateShanKoeMeeScores(held, multiple, numCards, true);
}

int AvaterCardManager::CalculateMultiplePoints(const std::vector<CardBrief>& cards) const {
    std::vector<CardBrief> held;
    std::ranges::copy_if(cards, std::back_inserter(held), [](auto& card) { return card.points != -1; });
    const auto alike = [&](auto respect) {
        // held[0] is read only while a card is being looked at, so an empty hand counts 0 and ends
        // with a multiple of 1.
        return std::ranges::count_if(held, [&](auto& card) { return card.*respect == held[0].*respect; });
    };
    if (alike(&CardBrief::points) == 3) return 5;
    const auto count = std::ssize(held);
    // Two cards of one suit give 2, three give 3, and mixed suits 1.
    return (count == 2 || count == 3) && alike(&CardBrief::cardType) == count ? static_cast<int>(count) : 1;
}

// Both multiples are filled in before the hands are compared, so the caller can use them whoever
// wins. A complete tie goes to the dealer.
bool AvaterCardManager::IsPlayerWonForShanKoeMee(const Player& dealer, const Player& player,
                                                 const std::string& newDealerCards, const std::string& newPlayerCards,
                                                 int& playerMultiple, int& dealerMultiple) {
    CardType dealerSuit, playerSuit;
    const int dealerRank = GetPlayerCardRank(dealer, dealerSuit), playerRank = GetPlayerCardRank(player, playerSuit);
    const auto hand = [](const std::string& given, const Player& holder) {
        if (!given.empty()) return given;
        return PlayerKey::Cards(holder);
    };
    int dealerCards = 0, playerCards = 0;
    const int dealerScores = CalculateShanKoeMeeScores(hand(newDealerCards, dealer), dealerMultiple, dealerCards, true);
    const int playerScores = CalculateShanKoeMeeScores(hand(newPlayerCards, player), playerMultiple, playerCards, true);
    const auto natural = [](int scores) { return scores == 8 || scores == 9; };

    // Against a dealer with a multiple of 5, the player needs an 8 or 9 from two cards, or a 5 of
    // his own with at least the same rank.
    if (dealerMultiple == 5) {
        if (playerCards == 2 && natural(playerScores)) return true;
        return playerMultiple == 5 && playerRank >= dealerRank;
    }
    if (playerMultiple == 5) return true;
    // A lower score can still win: the player's 8 from two cards beats a dealer's 9 from three.
    // The next line keeps the same rule for the dealer.
    if (dealerScores > playerScores) return natural(playerScores) && playerCards < 3 && dealerCards > 2;
    if (playerScores > dealerScores) return !(natural(dealerScores) && dealerCards <= 2 && playerCards >= 3);
    // With equal scores fewer cards win, then the higher rank, then the higher suit, which relies
    // on the order of the CardType values.
    if (playerCards != dealerCards) return playerCards < dealerCards;
    if (playerRank != dealerRank) return playerRank > dealerRank;
    return playerSuit > dealerSuit;
}

std::vector<PokerHandComparer> AvaterCardManager::CalculateWinnersTamrel() const {
    return avaterCard ? avaterCard->CalculateWinnersTamrel() : std::vector<PokerHandComparer>();
}
