/*
 * Decides whether a call that a player makes from afar is obeyed. mayCall first lets through the
 * one whom the object listens to, then looks the method up in a table that says what anybody else
 * must be to call it. A name that the table lacks is refused.
 */
#include "client/rooms/callers.h"

#include <algorithm>

#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "online/rooms/rights.h"

enum class From {
    Anybody,
    Named,  // the first participant among the arguments, or else the account there
    Dealer,
    Moderator
};

// A new method that others than the owner or the master should call needs an entry here, or their
// calls are turned down.
static constexpr std::pair<std::string_view, From> others[] = {
    // what is only shown, or asked for
    {"ResetIdleTimeRPC", From::Anybody},
    {"AddChipsRPC", From::Anybody},
    {"RemoveChipsRPC", From::Anybody},
    {"UpdateBankMoneyRPC", From::Anybody},
    {"ResetPlaceholderCardsRPC", From::Anybody},
    {"RequestPlayerInfoRPC", From::Anybody},
    {"RequestToJoinRPC", From::Anybody},
    {"RespondRequestToJoinRPC", From::Anybody},
    // what players say of themselves
    {"RequestAssignAvaterRPC", From::Named},
    {"AvaterAssignedRPC", From::Named},
    {"StartTimerRPC", From::Named},
    {"StopTimerRPC", From::Named},
    {"GoToNextDecisionRPC", From::Named},
    {"BetPlacedRPC", From::Named},
    {"CardDrawRPC", From::Named},
    {"CheckRPC", From::Named},
    {"CalculateWinningMoneyRPC", From::Named},
    {"SyncCardsFirstTimeRPC", From::Named},
    {"RollDiceRPC", From::Named},
    {"SendMessageRPC", From::Named},
    {"RaceCompletedRPC", From::Named},
    {"VoteSubmittedRPC", From::Named},
    // what the dealer runs for all
    {"ShowCardBetRPC", From::Dealer},
    {"CardReceivedRPC", From::Dealer},
    {"StartCardDecisionRPC", From::Dealer},
    {"CallEarlyRPC", From::Dealer},
    {"RestartGameRoundRPC", From::Dealer},
    {"ChangeDealerRPC", From::Dealer},  // who cannot pay for the bank names the next one
    {"AddBankMoneyRPC", From::Dealer},
    {"AddChipsFromPlayerRPC", From::Dealer},
    {"SyncPlayerCreditsRPC", From::Dealer},
    {"CloseRoomRPC", From::Moderator},
};

// The first PlayerId decides alone: if it is 7, player 8 is refused even when his account is among
// the arguments. Only without a PlayerId is the front argument compared with the caller's account,
// and an empty list or another type there gives false.
static bool names(const Values& arguments, const Player& by) {
    for (auto& argument : arguments)
        if (auto* id = std::get_if<PlayerId>(&argument)) return *id == by->id;
    auto* account = arguments.empty() ? nullptr : std::get_if<std::string>(&arguments.front());
    return account && *account == by->userId;
}

bool mayCall(const NetObjectView& view, std::string_view method, const Values& arguments, const Player& by) {
    // Comes before the table, so the owner may also call what is marked Dealer or Moderator there.
    if (by == (view.owner ? view.owner : rooms().master())) return true;
    const auto found = std::ranges::find(others, method, [](auto& other) { return other.first; });
    if (found == std::end(others)) return false;
    switch (found->second) {
        case From::Anybody:
            return true;
        case From::Named:
            return names(arguments, by);
        case From::Dealer:
            // The room knows its dealer by account, hence userId and not the PlayerId.
            return by->userId == RoomKey::CurDealer();
        case From::Moderator:
            return isModerator(by->role);
    }
    return false;
}
