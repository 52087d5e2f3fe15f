// What players owe to the pot who had too little left.
#include <algorithm>

#include "client/account/PlayerUtility.h"
#include "client/variants/PhotonTamrelManager.h"
#include "client/variants/Round.h"

int PhotonTamrelManager::GetNumberOfPlayersWhoStillHasMoney() {
    return static_cast<int>(std::ranges::count_if(
        rooms().players(), [](auto& player) { return PlayerKey::Active(player) && PlayerKey::Money(player) > 0; }));
}

bool PhotonTamrelManager::HasToDecide() {
    const auto& me = rooms().me();
    if (PlayerUtility::GetPlayerCreditsLeft() <= 0) return false;
    // With 300 bet and the others out of money at 200, nobody can answer a raise and nothing is
    // owed, so the result is false. One opponent at 400, or with money left, is enough for true.
    return std::ranges::any_of(rooms().players(), [&](auto& player) {
        return player != me && PlayerKey::Active(player) && !PlayerKey::Folded(player) &&
               (PlayerKey::Money(player) > 0 || PlayerKey::CurBetMoney(player) > PlayerKey::CurBetMoney(me));
    });
}

// A debt of the round counts as far as it is larger than the others' debts.
void PhotonTamrelManager::RecalculateRoundDebts() {
    std::vector<PlayerDebt> roundDebts;
    const auto told = PhotonUtility::GetRoomTable(RoomKey::RoundDebts);
    for (auto& [userID, debt] : told.items())
        if (debt.is_number()) roundDebts.push_back({userID, debt.template get<std::int64_t>()});
    if (roundDebts.empty()) return;
    std::ranges::stable_sort(roundDebts, SortByPlayerDebtHelper());

    auto debts = PhotonUtility::GetRoomTable(RoomKey::Debts);
    for (auto& mine : roundDebts) {
        std::int64_t sum = 0;
        // Debts of 100 and 300 add 0 and 200: only the excess over the other counts. A player's
        // own entry adds nothing, so a debt that stands alone adds 0.
        for (auto& other : roundDebts)
            if (other.debt > 0) sum += std::max<std::int64_t>(mine.debt - other.debt, 0);
        auto& standing = debts[mine.userID];
        standing = sum + (standing.is_number() ? standing.get<std::int64_t>() : 0);
    }
    // RoundDebts is emptied in the same write, or a further call would add them to the standing
    // debts again.
    rooms().write({RoomKey::Debts = debts.dump(), RoomKey::RoundDebts = ""});
}
