#pragma once
#include "client/cards/Card.h"
#include "client/cards/PlaceholderCard.h"
#include "client/cards/PokerHand.h"
#include "client/cards/TexasPointType.h"
#include "online/rooms/RoomClient.h"

class Avater;
enum class GameType : int;

// The card row of one seat. It exists on every client: the owner's drives it and repeats each step to the others.
// The local player has a second, larger row that is driven as a remote one and never sends.
class AvaterCard : public Script {
public:
    void created() override;
    void started() override;

    // ---- cards in and out
    void Show(PlaceholderCard* placeholderCard, const std::string& strCardType, bool bRemote);
    void ShowHeld();  // all at once, to who sits down in the middle of a round
    void AssignCard(int index, const std::string& strCardType);
    void Hide(bool bInstant);
    void ResetCardIndex() { curIndex = 0; }

    // ---- faces. The others keep a seat's first cards face down until the reveal is forced.
    void ShowCardPoints(int index, bool bRemote, bool bForce);
    void HideCardPoints(bool bRemote);
    void ShowCardAnimations(bool /*bRemote*/) {}  // told of a reveal; there is nothing to play
    Routine ShowAnimatedCards(GameType gameType, int index);
    HandValue GetCurrentHandValue() const;
    void ShowActiveCards(HandValue);  // greys what takes no part in the hand
    void CalculateActiveCards(bool bRemote);
    void ShowFolded();

    // ---- what lies in the row
    std::vector<Card*> presentCards() const;
    std::vector<CardBrief> HeldCards() const;
    std::vector<CardBrief> CommunityCards() const;  // of a Texas poker table
    int GetNumActiveCards() const;
    int GetActualNumCards() const { return GetNumActiveCards(); }
    std::string GetPlayerCardTypes() const;
    std::string GetPlayerCardPoints() const;
    void SyncCardTypes();

    // ---- what a player holds, by its published cards
    std::vector<CardBrief> RetrievePlayerCards(const Player&) const;
    int GetNumActiveCards(const Player&) const;
    int GetHighestRankForTheCard(const Player&, CardType& cardType) const;
    int GetThreeRowsRank(const Player&) const;
    int GetShanKoeMeeWinningPoints(const Player&) const;

    // ---- scores; each is published for the row's own player
    int CalculateScoresforBuuGyee();
    int CalculateScoresforKoeMee();
    int CalculateScoresforTamrel(bool bFinal, HandValue& curHandVal);
    int CalculateScoresforShanKoeMee();
    int CalculateScoresforBlackjack();
    int CalculateScoresTexasPoker(bool bFinal);
    bool IsBlackjack(int& scores) const;
    // The players still in the round, the best hand first.
    std::vector<PokerHandComparer> CalculateWinnersTamrel() const;

    static bool isStraight(const std::vector<Card*>&, Card*& highestCard);
    static bool hasPair(const std::vector<Card*>&);
    static bool isPair(const std::vector<Card*>&);
    static bool isTwoPair(const std::vector<Card*>&);
    static bool hasThreeOfKind(const std::vector<Card*>&);
    static bool isThreeOfKind(const std::vector<Card*>&);
    static bool isFourOfKind(const std::vector<Card*>&);
    static bool isFullHouse(const std::vector<Card*>&);
    static bool isFlush(const std::vector<Card*>&);
    static bool hasStraightFlush(const std::vector<Card*>&, Card*& highestCard);
    static bool isStraightFlush(const std::vector<Card*>&, Card*& highestCard);
    static bool isRoyalFlush(const std::vector<Card*>&, Card*& highestCard);

    // ---- from the owner
    void ShowRPC(std::string strCardType);
    void ShowCardPointsRPC(std::int32_t index, bool bForce);
    void HideCardPointsRPC();
    void CalculateActiveCardsRPC(std::int32_t iHandValue);

    Own<Avater> myAvater{this};  // none for the large row
    Refs<Card> cards;
    std::vector<Ref<PlaceholderCard>> placeholderCards;  // what delivered the card of each slot
    Player myPlayer;                                     // set by the seat
    int curIndex = 0;                                    // the next slot to fill
    TexasPointType flushRank = TexasPointType::None, pointTypeTemp = TexasPointType::None;

private:
    std::vector<Vec2> places;  // of the cards of a full row
    NetObjectView* view() const { return object().get<NetObjectView>(); }
    bool isLocal() const { return myPlayer && myPlayer == rooms().me(); }
    std::string PlayerCards(const Player&) const;
    void HideRest(bool bInstant);  // what lies behind the cards of this hand
    Routine HideOneByOne();
    static Properties CardTexts(const std::vector<CardBrief>&);  // how a hand is published
    void Publish(const Properties&) const;
    void ShowBestFive();
    void ShowTen();
    void MakeRoom();
    int PublishedScores() const;
    static void PublishBestFive(std::vector<CardBrief> held, Properties& published);
};
