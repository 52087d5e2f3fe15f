// A round goes on whoever leaves it, its master included.
#include "client/account/PlayerUtility.h"
#include "client/core/GlobalVariables.h"
#include "client/variants/PhotonTamrelManager.h"
#include "client/variants/Round.h"

Routine PhotonTamrelManager::DisconnectedPlayerBehavior(Player leaver) {
    // The seat is given up on every client, before all but the master leave the routine.
    const int seat = VacateSeat(leaver);
    if (!rooms().isMaster() || !view) co_return;
    client().log("You're master client and tracking disconnected player behaviours");
    // This clears Active, on which FoldCheck and GetNextActivePlayer rely below to leave him out.
    SettleLeaver(leaver);
    TellOfLeaver(leaver, seat);

    if (GetNumPlayers() < 2) {
        HideRoundBoxes();
        NewDeal();
        co_await seconds(2.5);
        // After the wait the state is read afresh: the round may have ended, or somebody may have
        // joined.
        client().log(std::string("Check round completed : ") + (Round::runs() ? "False" : "True"));
        if (bRoundEndBehaviourStarting) co_return;  // which leads on by itself
        if (Round::runs())
            FoldCheck();
        else if (GetNumPlayers() < 2)
            CheckPlayersDelay();
        co_return;
    }
    // If he leaves only one active player behind, FoldCheck ends the round and no turn may be
    // passed. During a deal nobody is being asked, and OpenBetting picks the leader later.
    if (!Round::runs() || FoldCheck()) co_return;
    // Unless he was asked, the one who is asked goes on deciding.
    if (!RoomKey::IsDistributingCards() && leaver->userId == RoomKey::LastDecidingPlayer())
        GoForNextActivePlayer(RoomKey::Indexes(), RoomKey::CurPlayerIndex(), RoomKey::MoneyRaised());
}

void PhotonTamrelManager::SettleLeaver(const Player& leaver) {
    const auto stake = PlayerKey::CurBetMoney(leaver);
    const auto account = PhotonUtility::GetPlayerID(leaver);
    if (stake > 0 && !PlayerKey::Folded(leaver) && !account.empty()) {  // else he has told of his loss himself
        PhotonUtility::AddFoldGameEvent(leaver, GetOtherPlayer(leaver), stake, false, "fold");
        client().log("Reducing tournament points for disconnected player!");
        std::int64_t won = 0, lost = 0;
        PlayerUtility::CalculateGiftPoints(RoomKey::BankMoney(), stake, won, lost);
        ReduceTournamentScores(lost, account);
    }
    // Done whether or not he had a stake: while he counted as active, the turn could still be
    // given to him.
    rooms().write(leaver, {PlayerKey::Active = false, PlayerKey::NextRoundIn = false, PlayerKey::Scores = -1});
}

void PhotonTamrelManager::onMasterChanged(const Player& master) {
    PhotonCardgameManager::onMasterChanged(master);
    if (rooms().isMaster() && Round::runs()) run(TakeOver());
}

// The old master may have gone in the middle of a deal, or with a decision that nobody else has acted on, or later than
// whoever was asked.
Routine PhotonTamrelManager::TakeOver() {
    co_await seconds(1);
    // Another master may have followed or the round may have ended within that second.
    if (!rooms().isMaster() || !Round::runs()) co_return;
    const bool bDealing = RoomKey::IsDistributingCards();
    client().log(std::string("Disconnected player is former masterclient and distributing : ") +
                 (bDealing ? "True" : "False"));
    // The index stays 0 until the first OpenBetting writes 1, which tells the deal of two cards
    // from the later ones.
    if (bDealing && RoomKey::CurRoundIndex() == 0) {
        client().log("Resuming card distribution because master client quits the game!");
        run(ResumeDistributeCards());
    } else if (bDealing) {
        client().log(GlobalVariables::gameType == GameType::TexasPoker ? "Resume distributing cards for next round"
                                                                       : "ResumeDistributeCardsForNextRound");
        run(ResumeDistributeCardsForNextRound());
    } else if (const auto decider = std::exchange(heardDecider, nullptr); decider && decider->present) {
        // Decide drops it if LastDecidingPlayer is somebody else by now, so a decision that the
        // old master had already passed on does not move the turn twice.
        Decide(heardAmount, decider);
    } else if (const auto asked = GetPhotonPlayerFromUserID(RoomKey::LastDecidingPlayer());
               !(asked && PlayerKey::Active(asked)) && !FoldCheck()) {
        // Reached only if the player asked is gone or inactive; otherwise his answer is still
        // awaited. The search goes on from the stored position, so nobody before it is asked
        // again.
        GoForNextActivePlayer(RoomKey::Indexes(), RoomKey::CurPlayerIndex(), RoomKey::MoneyRaised());
    }
}
