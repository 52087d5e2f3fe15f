#pragma once
#include <chrono>
#include <deque>
#include <functional>
#include <optional>

#include "client/core/Reasons.h"
#include "engine/engine.h"
#include "online/rooms/RoomClient.h"

class FontSelector;
struct PokerHandComparer;
struct WebRequest;

// Runs a table on this client, from before its room is joined until the player has left; the base of every game's
// table manager. It lies on one networked object with the lobby's PhotonRoomInfoManager, which adds and removes it.
//
// One client of the room, its master, runs the table for all: it grants seats, starts rounds, passes the turn and
// cleans up after leavers. Whatever is virtual here is a hook of the games.
class PhotonNetworkManager : public Script, public RoomListener {
public:
    static PhotonNetworkManager* instance() { return sceneSingleton<PhotonNetworkManager>(); }

    void created() override;
    void eachFrame() override;
    void paused(bool away) override;
    void destroyed() override;

    virtual void Awaked() {}
    virtual void Started() {}  // the table has been prepared

    // ---- the connection
    void Connect();
    void Disconnect();
    void CreateNewGame(const std::string& roomName, int maxPlayer);
    // The tables of all games stand in the lobby's scene, where RoomInfoManager opens them.
    void LoadDiceGame() {}
    void LoadBuGyeeGame() {}
    void LoadKoeMeeGame() {}
    void LoadTamrelGame() {}
    void LoadShanKoeMeeGame() {}
    void LoadBlackjackGame() {}
    void LoadTexasPokerGame() {}
    void LoadSlotGame() {}
    void LoadRouletteGame() {}
    void onMessageBoxOKClicked(int returnedCode);
    void AssignTotalBetText(FontSelector* txtBet);
    static void LogPlayerProperties(const std::string& message);
    static void LeaveTable();  // back to the lobby; goes on without this manager
    void LeaveRoom();          // the same, and out of the room at once
    void LeaveByChoice();      // the same, when the player wants to
    void TakeBankHome();       // of a dealer who leaves nobody behind

    void onConnectFailed(const std::string& why) override;
    void onDisconnected(const std::string& why) override;
    void onJoinedLobby() override;
    void onCreatedRoom() override;
    void onJoinedRoom() override;
    void onCreateFailed() override;
    void onJoinFailed() override;
    void onRandomJoinFailed() override;
    void onPlayerJoined(const Player& player) override;
    void onPlayerLeft(const Player& player) override;
    void onPlayerProperties(const Player& player, const Properties& changed) override;
    void onRoomProperties(const Properties& changed) override;
    void onMasterChanged(const Player& master) override;

    // ---- seats: asked for every second until the master grants one
    void SendRequestAssignAvater();
    void RespondAvaterAssignRequests();
    void ResetAssigningAvater();
    void ResetAssignAvater() { ResetAssigningAvater(); }
    virtual void AssignAvater();  // sits down
    void SyncSlots();
    int GetAvailableRoomSlotIndex();  // takes the first free seat; -1 when there is none
    void RemovePlayerFromSlot(int index);
    void ShowWaitingNextRound();
    virtual Player GetPhotonPlayerFromSlot(int slotIndex);
    virtual int GetNextSlotIndex(const Player& curDealer);
    virtual int GetNextSlotIndexFromIndex(int curSlotIndex);
    std::vector<Player> GetSortedPlayerList();  // by seat; those without one come first
    std::vector<Player> GetSeatedPlayers();     // by seat, without the others
    Player GetFirstPlayer();
    Player GetPhotonPlayerFromUserID(const std::string& userID);
    Player GetOtherPlayer(const Player& myPlayer);
    Player GetDealerPlayer();  // the master while there is no dealer

    // ---- rounds
    void PrepareGame();  // once the room is joined
    Routine CheckPlayers();
    void PrepareRound();
    virtual void StartRound();
    virtual void GoToNextPlayerTurn();
    virtual void StartPlayerTimer();
    virtual void StopTimer();
    void ResetIdleTime() { idleElapsedTime = 0; }  // whatever counts as activity; 20 s without any end a round
    void SendResetIdleTime();
    void SendGameRoundFinishedRPC();
    virtual Routine RoundEndBehavior();
    virtual Routine RoundEndBehaviorEarly();
    void RestartGameRound();
    void AwaitRound();                // whoever is master then begins it
    virtual bool CanPlayNextRound();  // sends away who has too little left
    virtual void AssignDealerFirstTime(bool bFirstPlayer);
    int GetNumPlayers();
    int GetNumActivePlayers();
    void MakeAllPlayersActive(bool status);
    virtual int GetHighestScores();
    std::vector<Player> CalculateWinners(int highest_scores);
    std::vector<Player> GetWinnerList();
    // ---- money into the pot. What the back-end refuses leaves the pot again, and its player folds.
    void PayIntoPot(std::int64_t amount, Reasons why);
    std::int64_t TakeStakeFromPot();                // how much the local player had there
    void TakeBackStake(const std::string& reason);  // when the round is void
    void VoidPot();                                 // what nobody was there to give away: the house returns it
    void TakeBackBank();                            // if the local player is the dealer
    virtual void FoldHand() {}                      // of the local player
    // Changes a number of the room, whatever others write there at the same time; `then` gets the value before.
    void ChangeRoomNumber(const std::string& key, std::int64_t by, std::function<void(std::int64_t before)> then = {});
    virtual void ResetRoomProperties(bool bResetSlots);
    virtual void ResetRoundProperties();
    virtual void ResetPlayerProperties(const Player& player);
    void ResetPlayerRoundProperties(const Player& player = {});  // of the local player, whoever is named
    virtual void ResetPlaceholderCards();
    void HideRoundBoxes();
    void CheckIn(const Player& player);
    void SkipPlayer(const Player& player);

    // ---- coming and going
    void CheckPlayersDelay();  // back to waiting, after the table has emptied
    Routine RestartGame();
    Routine ExitToMenu();
    void KickPlayer(const Player& playerToKick, NetObjectView* view);
    void CloseRoomAndKickPlayers();
    Routine QuitRoom();  // without the money for the bank
    // "none" only gives up the seat; with any other key everything but that key goes.
    virtual void ClearPlayerProperties(const Player& player, const std::string& excludedKey);
    void ChangeMasterClient(const std::string& previousMasterClientID);
    Player GetNextMasterclientPlayer(const Player& curMasterClient);
    void CheckRoomClose();
    Routine MakeRoomAvailable();

    // ---- money: who has won what
    int AddWinningMoney(const std::vector<PokerHandComparer>& winnerList);  // best first; the master shares out the pot
    int AddWinningMoney(const Player& player, const Player& dealer);        // Blackjack
    void AddWinningMoneyShanKoeMee(const Player& player, const Player& dealer);
    Routine SendSyncPlayerCreditsRPC(Player player);
    void SendDivideWinningMoneyMessage(const Player& curWinningPlayer);
    void RefundRemainingMoney(const std::string& player_id);  // what lies in the pot goes to the local player
    void callbackRefreshPlayerInfo(const WebRequest& request);
    // Changes the local player's money, however often it takes, and tells whether it was refused.
    void ChangeMoney(std::int64_t amount, Reasons why, std::function<void(bool bDone)> then = {});
    // Takes it, but not from somebody who has lost this table meanwhile.
    void Pay(std::int64_t amount, Reasons why, std::function<void(bool bDone)> then = {});
    void AddRoundDebtForPlayer(const Player& curPlayer, std::int64_t debt);  // of the local player, whoever is named
    void UpdateRoundDebtForPlayer(const Player& curPlayer, std::int64_t debt);
    void ResetMoneyPaid();
    Routine RefreshCreditsBehaviours(std::int64_t value, bool bAll);
    static std::int64_t WithoutCommission(std::int64_t value);  // what a winner gets of it

    // ---- money: the table's bank, and the chips that show it moving
    void UpdateBankMoney();
    Routine UpdateBankMoneyWithDelay(float delay);
    void AddBankMoney(std::int64_t entryFees);  // written by the dealer's client, at most every half second
    Routine ResetCanAddMoney();
    bool WriteBankMoney();  // what waits to be added; false when there is nothing
    void ShowBankMoney();
    virtual void AddChips(Vec3 origPos, std::int64_t amount, bool bBanker);
    virtual void AddChipsFromPlayer(const Player& player, std::int64_t amount, bool bBanker);
    virtual void RemoveChips(Vec3 posTo, std::int64_t amount, bool bFinished);  // -1: all of them

    // ---- points. An empty id stands for the local player.
    void AddTournamentScores(std::int64_t scoresToAdd, const std::string& player_id);
    void AddScoresOf(const Player& player, std::int64_t scores);  // the same for any participant
    void ReduceTournamentScores(std::int64_t scoresToReduce, const std::string& player_id);
    void AddPoints(std::int64_t pointsToAdd, std::int32_t rankPointsToAdd, const std::string& player_id);

    // ---- remote calls
    virtual void RequestAssignAvaterRPC(std::string userID);
    virtual void AssignAvaterRPC(std::string userID);
    virtual void AvaterAssignedRPC(std::string userID);
    virtual void RemoveAvaterFromSlotRPC(int slot_index);
    void PrepareRoundRPC();
    virtual void ResetIdleTimeRPC();
    virtual void StartTimerRPC(Player player);
    void StopTimerRPC(Player player);
    virtual void GameRoundFinishedRPC();
    virtual void RestartGameRoundRPC();
    virtual void PlayerCheckedInRPC(Player player);
    virtual void SkipPlayerRPC(Player player);
    virtual void CheckRPC(Player curPlayer);
    virtual void ShowPlayersCardPointsRPC(Player curDealer, std::vector<std::string> earlyWinnerIDs);
    void ShowConnectedBoxRPC(std::string name);
    void ShowDisconnectedBoxRPC(std::string name);
    virtual void KickPlayerRPC(Player playertoKick, NetObjectView* view);
    void CloseRoomRPC();
    virtual void ShowChangedMasterClientRPC(Player newMasterClient);
    virtual void RefreshCreditsRPC(std::int64_t value, bool bAll);
    void SyncPlayerCreditsRPC();
    virtual void ResetMoneyPaidRPC();
    virtual void DivideWinningMoneyRPC(Player curWinningPlayer);
    virtual void UpdateBankMoneyRPC();
    virtual void RefreshBankMoneyRPC();
    void AddBankMoneyRPC(std::int64_t entryFees);
    virtual void AddChipsRPC(Vec3 pos, int randomSeed, std::int64_t amount, bool bBanker);
    virtual void AddChipsFromPlayerRPC(Player player, int randomSeed, std::int64_t amount, bool bBanker);
    virtual void RemoveChipsRPC(Vec3 pos, std::int64_t amount, bool bFinished);
    virtual void UpdateScoresRPC(std::int64_t value);

    Own<NetObjectView> view{this};
    Refs<SceneObject> spawnPoints;                 // by seat
    Ref<FontSelector> txtTotalBet;                 // the pot or the bank
    bool bAvaterAssigned = false;                  // the local player has a seat
    bool bAssigningAvater = false;                 // the master waits for the one it granted a seat
    std::deque<std::string> avaterAssignRequests;  // user ids, for the master
    float idleElapsedTime = 0, maxIdleTime = 20;
    float roomCheckTime = 0;
    float totalAloneTime = 0;  // of a bot
    float roomElapsedTime = 0;
    float cardTime = 0.1f;  // between two dealt cards
    bool bRoundEndBehaviourStarting = false;
    std::int64_t tempBankMoney = 0;  // waits to be added to the bank
    bool bCanAddMoney = true;
    std::int64_t offlineBankMoney = -1;  // the dealer's bank as a round is settled; -1: nothing settled yet

protected:
    // Calls this method on every client of the room, here at once.
    template <auto RPC, class... A>
    void tellAll(A&&... arguments) {
        if (view) send<RPC>(*view, Targets::all, std::forward<A>(arguments)...);
    }

    int roundCount = 0;           // a late answer of the back-end belongs to its own round
    std::vector<Player> leavers;  // whose stakes still lie on the table

    // Who gets what of a pot, the best hand first.
    struct Part {
        Player whose;
        std::int64_t stake = 0, won = 0, unmatched = 0;
    };
    std::vector<Part> PartsOfPot(const std::vector<PokerHandComparer>& hands);
    // What a round has brought the local player, or cost him.
    static std::int64_t OwnResult(const std::vector<Part>& parts, bool bCommission = true);
    void EmptyPot(std::int64_t won);
    void CollectChips(std::int64_t sum, bool bAll);
    void TakeUnclaimedPot();                                // by the master, when everybody who could win it has gone
    void SharePot(const std::vector<Player>& winners);      // by the master, in equal parts
    void NextRound();                                       // after a round has ended on this client
    int VacateSeat(const Player& leaver);                   // -1: he had none
    void TellOfLeaver(const Player& leaver, int seat);      // to everybody, by the master
    void Award(const Player& winner, std::int64_t amount);  // by the master
    void AwardPot(const Player& winner);                    // all of it
    void PayWinner(const Player& winner, std::int64_t amount, bool bAll);
    void TakeWinnings(std::int64_t value, Reasons why);
    // What a hand against the dealer has won beyond its stake; less than 0: lost with it, 0: neither.
    void SettleHand(const Player& player, std::int64_t won);
    void ReadBalance();  // which the house has changed

private:
    struct Change {
        std::string key;
        std::int64_t by;
        std::function<void(std::int64_t)> then;
        std::optional<int> paidIn = {};  // the round; none: the local player pays nothing
    };
    void MakeNextChange();
    void ChangePot(std::int64_t amount);
    void StakeRefused(std::int64_t amount, int round);
    void GiveBackUnmatched(const std::vector<Part>& parts);
    void PayParts(const std::vector<Part>& parts);
    void payLeaver(const Player& leaver);
    void PayUnmatched(const Part& part);
    std::int64_t& settledBank();
    void moveBank(std::int64_t amount);
    void payFromBank(const Player& player, std::int64_t won);  // owing what the bank cannot cover
    void takeIntoBank(std::int64_t amount);                    // and pay what it owes
    void scoreInTournament(std::int64_t scores, std::int32_t rankPoints, const std::string& id);

    std::deque<Change> changes;  // of the room's numbers, one at a time
    std::string grantedUserID;   // of whom the master waits for
    Schedule::Call requests = 0, grantLock = 0;
    int waiting = 0;             // counts the waits for players: a newer one ends the one before
    double lastPausedTime = -1;  // -1: never
    // What the local player, the dealer, would lose with his line.
    std::int64_t bankAtStake = 0;
};
