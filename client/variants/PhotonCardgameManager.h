#pragma once
#include <deque>

#include "client/cards/CardInfoType.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PlayerDebt.h"
#include "engine/storage/json.h"

class OV_Player;

// The rounds of all card games. It keeps the shuffled deck in the room, starts a round on every client, shows the cards
// that are dealt, and carries the decisions of the games in which a player draws or stands. Each game's own manager
// deals, asks and settles in the hooks below.
class PhotonCardgameManager : public PhotonNetworkManager {
public:
    static PhotonCardgameManager* instance() { return sceneSingleton<PhotonCardgameManager>(); }
    static constexpr int NUMBER_OF_CARDS = 52;

    void onMessageBoxOKClicked(int returnedCode);

    // ---- the deck. It stays whole; what is dealt moves "cur_card_index" on.
    virtual std::vector<CardInfoType> Shuffle();
    void SyncCardsWithServer();  // by its writer only: the dealer's client in the banker games, else the master's
    void SerialiseCards();
    std::vector<std::string> GetCardsFromServer();
    void CheckCards();
    bool IsDealer();
    bool IsDealerTurn(const Player& player);

    // ---- a round
    void StartRound() override;
    bool CanPlayNextRound() override;
    virtual Routine DistributeCards();
    void CalculateScores();
    bool HasPlayersWithThreeCards();
    void ResetRoundEndBehaviour() { bRoundEndBehaviourStarting = false; }

    // ---- seats in the order of play: the one after the given player first, he himself last
    virtual std::vector<std::int32_t> GetnextDealerIndexes(const Player& player);
    virtual std::vector<std::int32_t> MoneyRaisedPlayerIndexes(const Player& player);
    virtual std::vector<std::int32_t> GetNextPlayerIndexes();
    int GetNextActivePlayerIndex(int position, const std::vector<std::int32_t>& indexes, Player& next);

    void FoldHand() override;

    // ---- cards arrive
    virtual Routine ClientDistributeCards(std::vector<std::int32_t> indexes, std::vector<std::string> cardTypes);
    virtual Routine ClientDrawCards(Player player, std::vector<std::string> cardTypes);
    virtual Routine ClientDistributeBankerCards(std::vector<std::string> cardTypes);
    Routine SyncFirstTimeCards();  // for a seat that missed its first cards
    void AICardReceivedBehaviours(const std::vector<std::string>& cardTypes);
    std::string GetFirstCards(const std::string& userID);

    // ---- drawing and standing
    bool CanKeepCard(bool& bFinished);
    virtual void DrawCard(const Player& player);
    virtual void Check(const Player& player);
    virtual Routine DrawCardBehavior(Player player);
    virtual Routine CallThreeCards(Player player);  // the dealer's early call
    virtual Routine CallThreeCardsBehaviors(Player dealer);
    Routine ShowDicisionBoxLater();

    // ---- the bets of the banker games, counted by the dealer's client
    void CheckCardBet();
    void BetAgainstDealer(std::int64_t stake);
    void PlayerBetPlaced(const Player& player, std::int64_t amount);  // -1: folded
    void IncreaseBetCount(const Player& player, int amount);
    Routine CheckPlaceBet();
    virtual void MakePlaceBetCompleted();
    void StopWaitingForBet();  // of somebody who has gone

    // ---- the dealer, and who leaves
    virtual Routine ChangeDealerBehaviour(Player curDealer, Player nextDealer, bool bWonBank);
    virtual Routine CheckCurrentDealerStatus(Player dealer);
    virtual Routine EarlyWinnerBehavior(Player dealer, std::vector<std::string> earlyWinnerIDs);
    void onPlayerLeft(const Player& player) override;
    void onPlayerProperties(const Player& player, const Properties& changed) override;
    virtual Routine DisconnectedPlayerBehavior(Player leaver);
    Player GetNextFirstCallPlayer(const Player& leaver);
    virtual Routine ResumeDistributeCards();
    virtual Routine ResumeDistributeCardsForNextRound();

    // ---- remote calls
    virtual void GameStartedRPC(Player startingPlayer);
    void GameRoundFinishedRPC() override;
    void RestartGameRoundRPC() override;
    virtual void ResetPlaceholderCardsRPC();
    virtual void CardReceivedRPC(std::string cardInfos, std::vector<std::int32_t> indexes);
    virtual void CardDrawRPC(Player player, std::string cardInfos);
    void SyncCardsFirstTimeRPC(Player player);  // to who deals
    virtual void CheckFirstCardsRPC();
    virtual void ShowPlayerCardPointsRPC(Player player);
    void CheckRPC(Player player) override;
    virtual void GoToNextPlayerTurnRPC(Player player);
    virtual void ShowCardDecisionRPC(Player player);
    virtual void CallEarlyRPC(Player dealer);
    virtual void ShowCardBetRPC(Player dealer);
    virtual void BetPlacedRPC(Player player, std::int64_t amount);
    virtual void ChangeDealerRPC(Player curDealer, Player nextDealer, bool bWonBank);
    virtual void WarningStartedRPC(Player dealer);
    virtual void CalculateWinningMoneyRPC(Player player, Player dealer);
    virtual void EarlyWinnersRPC(Player dealer, std::vector<std::string> earlyWinnerIDs);
    void ShowChangedMasterClientRPC(Player newMasterClient) override;

    int curCardIndex = 0;                    // the next of the deck, where the deal is this client's
    Player curDealer;                        // who leads the deal or the betting round
    std::vector<CardInfoType> cardsWthType;  // the deck
    Json storedCards = Json::object();       // by user id: the first cards that this client has dealt
    std::vector<std::string> assignedCards;  // have flown to the local seat in this round
    int curRoundIndex = 0;
    int tempBet = 0;                  // bets that came while the count was written
    bool earlyCardsAssigned = false;  // a deal has reached this client
    bool bFolded = false;
    bool bPlacingBet = false, bPlaceBetCompleted = false, bStartPlaceBet = false;

protected:
    bool isLocal(const Player& player) const { return player && player == rooms().me(); }
    bool IsDrawing() const;
    Player NextDealer(int seat);           // after this one
    bool FindDealer(const Player& after);  // who can open a bank
    bool bPassedOn = false;                // by this player, since the last round
    // The next card of the deck that nobody holds; empty at its end.
    std::string TakeCard();
    // Gives everybody in the round the cards that he lacks, and answers with them by user id.
    Json DealMissingCards(const std::vector<std::int32_t>& order, int cardsEach);
    // Of two deals on one client only the newer goes on, and none once the master's role has gone.
    bool StillDeals(int deal) const;
    int NewDeal() { return ++deals; }

private:
    void AskAgain();
    void TakeIntoHand(const std::vector<std::string>& cards);
    void FlyCard(int seat, int position, const Player& player, const std::string& card, int most);
    void TakeBank();
    void PassBankOn();
    void DoubleCheckBankMoneySet();

    std::map<std::string, Properties> records;  // by user id: who leaves by choice clears his own before he goes
    Schedule::Call betCheck = 0, betEnd = 0;
    int deals = 0;
};

// The highest score first.
struct SortByScoreHelper {
    bool operator()(const Player& x, const Player& y) const;
};
// The largest debt first.
struct SortByPlayerDebtHelper {
    bool operator()(const PlayerDebt& x, const PlayerDebt& y) const { return x.debt > y.debt; }
};
