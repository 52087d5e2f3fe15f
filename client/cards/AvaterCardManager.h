#pragma once
#include <array>

#include "client/cards/AvaterCard.h"

// The way to the local player's cards: its row at the seat, which the others see, and the large one below.
class AvaterCardManager : public Script {
public:
    static AvaterCardManager* instance() { return sceneSingleton<AvaterCardManager>(""); }

    void AssignAvaterCard(AvaterCard*);
    void AssignMyAvaterCard(AvaterCard*);
    void HideAllCards();
    void ResetCardProperties();

    void ShowCard(PlaceholderCard* placeholderCard, const std::string& strCardInfo, bool bRemote);
    void AssignCardEarly(int index, const std::string& strCardInfo);

    void ShowCardPoints(float delay, bool bRemote);  // the next card
    void ShowAllCardPoints();                        // shows the others the whole hand
    void ShowCardAnimations();
    void ShowActiveCards();
    void ShowPlayerCardPoints(const Player& /*curPlayer*/) {}  // told who shows; the row needs no more

    // ---- scores and their labels
    int GetCurrentScores(GameType gameType, bool bFinal);
    std::string GetFinalScoresString(GameType gameType, bool bFinal);
    static std::string ConvertScoreToTypeBlackjack(int scores);
    static std::string ConvertScoreToTypeShanKoeMee(int scores);
    static std::string ConvertScoreToTypeTamrel(int scores);
    static std::string ConvertScoreToTypeTexasPoker(int scores);
    void CalculateEarlyScores(GameType gameType, std::array<int, 6>& earlyScores, std::array<Player, 6>& earlyPlayers);

    // ---- questions
    int GetNumCards() const;
    int GetNumCards(const Player&) const;
    int GetThreeRowsRank(const Player&) const;
    int GetShanKoeMeeWinningPoints(const Player&) const;
    int GetPlayerCardRank(const Player&, CardType& highestCardType) const;
    std::string GetPlayerCardTypes(const Player&) const;
    std::string GetPlayerCardPoints(const Player&) const;
    bool IsCardSynced() const;
    Player CalculateWinner() const { return {}; }

    // ---- hands by the cards that their players have been told: a phone that sleeps counts nothing
    static int CalculateBuuGyeeScores(const std::string& strCardInfos);
    static int CalculateKoeMeeScores(const std::string& strCardInfos);

    // ---- player against dealer
    int CalculateShanKoeMeeScores(const std::string& strCardInfos, int& multiple, int& numCards, bool bCustomPlayer);
    int CalculateShanKoeMeeScores(const Player&, int& multiple, int& numCards);
    static int CalculateBlackjackScores(const std::string& strCardInfos);
    int CalculateMultiplePoints(const std::vector<CardBrief>& cards) const;
    // Empty card texts stand for the cards that the two hold.
    bool IsPlayerWonForShanKoeMee(const Player& dealer, const Player& player, const std::string& newDealerCards,
                                  const std::string& newPlayerCards, int& playerMultiple, int& dealerMultiple);

    // The showdown of the poker tables, the best hand first.
    std::vector<PokerHandComparer> CalculateWinnersTamrel() const;

    Ref<AvaterCard> avaterCard, myAvaterCard;
    int curPlayerCardShowIndex = 0;  // the next slot to reveal
    int curPlayerCardIndex = 0;      // cards on their way to this player or there already
    int numCards = 0;                // dealt to this player in this round
    int numAICards = 0;

private:
    Routine ShowNextCard(float delay);
    Routine ShowHand();
    Routine HighlightHand();
};

// The orders of the card games.
struct SortByCardScoresHelper {
    bool operator()(const Card* a, const Card* b) const { return a->rank < b->rank; }
};
struct SortByCardBriefScoresHelper {
    bool operator()(const CardBrief& a, const CardBrief& b) const { return a.rank < b.rank; }
};
struct SortByDescendingCardBriefScoresHelper {
    bool operator()(const CardBrief& a, const CardBrief& b) const { return a.rank > b.rank; }
};
struct SortByRankHelper {
    bool operator()(Rank a, Rank b) const { return a > b; }
};
struct SortByPokerHandComparerDescending {
    bool operator()(const PokerHandComparer& a, const PokerHandComparer& b) const {
        return a.totalHandVal > b.totalHandVal;
    }
};
