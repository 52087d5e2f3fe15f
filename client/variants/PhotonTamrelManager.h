#pragma once
#include "client/cards/PokerHand.h"
#include "client/variants/PhotonCardgameManager.h"

// Tamrel: stud poker with 28 cards, two of them dealt first and three more one by one, each followed by a round of
// betting. The master's client deals and passes the turn; every client answers for its own player and shows the end of
// the round for itself.
//
// What a player decides travels as one number: the bet that he stands at now; -2 when he folds; 0 when he has nothing
// left to bet with.
class PhotonTamrelManager : public PhotonCardgameManager {
public:
    static PhotonTamrelManager* instance() { return sceneSingleton<PhotonTamrelManager>(); }
    static constexpr std::int64_t Fold = -2;

    // ---- the deal
    std::vector<CardInfoType> Shuffle() override;
    void StartRound() override;
    Routine DistributeCards() override;
    virtual Routine DistributeCardsForNextRound();
    // What is left of a deal: the cards that somebody lacks, and the first decision after them.
    Routine ResumeDistributeCards() override;
    Routine ResumeDistributeCardsForNextRound() override;

    // ---- the turn
    void CheckTamrelRaiseFold(const Player& nextPlayer, bool bRaised);  // asks; who is away folds
    Routine GoToNextDecision(std::int64_t amount, Player decider, float delay);
    bool FoldCheck();  // ends the round when one player is left
    void GoForNextActivePlayer(const std::vector<std::int32_t>& order, int position, bool moneyRaised);
    Player GetNextActivePlayer(const std::vector<std::int32_t>& order, int& position);
    virtual Player GetPlayerWithEstimatedHighScore();

    // ---- what players owe who had too little left
    int GetNumberOfPlayersWhoStillHasMoney();
    // The local player: whoever has nothing left, or nobody to bet against, has not.
    static bool HasToDecide();
    void RecalculateRoundDebts();

    // ---- the end of a round
    Routine RoundEndBehavior() override;
    virtual Routine RoundEndEarly(Player winner);
    Player GetNextHighestHandPlayer();

    // ---- who leaves, and a master that takes over
    void onMasterChanged(const Player& master) override;
    Routine DisconnectedPlayerBehavior(Player leaver) override;
    void FoldHand() override;  // also when it is not his turn

    // ---- remote calls
    void TamrelRaiseFoldRPC(Player player, bool bRaised);
    void GoToNextDecisionRPC(std::int64_t amount, Player decider);
    void GameRoundFinishedRPC() override;
    virtual void GameRoundFinishedEarlyRPC(Player winner);

protected:
    void OpenBetting(const Player& leader, int roundIndex);
    Routine TellWhoBegins();

private:
    void Decide(std::int64_t amount, const Player& decider);
    Routine TakeOver();
    void SettleLeaver(const Player& leaver);
    bool BeginRoundEnd();
    void JoinNextRound();
    void ClearCards();
    void PayShowdown(const std::vector<PokerHandComparer>& ranked);
    Routine PayLate(int round, std::vector<PokerHandComparer> ranked);
    void TellResult(const Player& winner, std::int64_t result);
    Routine FinishRound(float delay);

    Schedule::Call guardReset = 0;
    // The last decision that this client has heard of without being the master: if that one is gone, nobody else has.
    std::int64_t heardAmount = 0;
    Player heardDecider;
};
