/*
 * Shows the pot, collects additions to the table's bank and sets chips moving on every client.
 * Additions travel to the dealer's client, gather in tempBankMoney and reach the room through
 * WriteBankMoney, with bCanAddMoney closed between two writes. Text and chips go out through
 * tellAll, and each client then runs the matching RPC. The RPCs here all reset the idle time, so
 * moving money keeps a round from being ended as idle.
 */
#include <algorithm>

#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/Stake.h"
#include "client/table/AvaterManager.h"
#include "client/table/ChipsManager.h"
#include "client/text/FontSelector.h"
#include "client/text/MyUtility.h"

void PhotonNetworkManager::UpdateBankMoney() { tellAll<&PhotonNetworkManager::UpdateBankMoneyRPC>(); }
Routine PhotonNetworkManager::UpdateBankMoneyWithDelay(float delay) {
    co_await seconds(delay);
    UpdateBankMoney();
}
void PhotonNetworkManager::UpdateBankMoneyRPC() {
    ResetIdleTime();
    ShowBankMoney();
}
void PhotonNetworkManager::RefreshBankMoneyRPC() {
    ResetIdleTime();
    ShowBankMoney();
}
void PhotonNetworkManager::ShowBankMoney() {
    // Until AssignTotalBetText has supplied a text there is nothing to show, and the call passes
    // without effect.
    if (txtTotalBet) txtTotalBet->Text(MyUtility::toShortCurrency(Stake::pot()));
}

// ---- the dealer's client adds to the bank for all, at most every half second

void PhotonNetworkManager::AddBankMoney(std::int64_t entryFees) {
    if (view) send<&PhotonNetworkManager::AddBankMoneyRPC>(*view, GetDealerPlayer(), entryFees);
}

void PhotonNetworkManager::AddBankMoneyRPC(std::int64_t entryFees) {
    ResetIdleTime();
    tempBankMoney += entryFees;
    // While the gate is closed the sum only waits for the loop in ResetCanAddMoney. If 100 arrives
    // first and 50 and 30 follow within half a second, 100 is written at once and 80 with the next
    // write.
    if (!bCanAddMoney) return;
    WriteBankMoney();
    run(ResetCanAddMoney());
}

Routine PhotonNetworkManager::ResetCanAddMoney() {
    bCanAddMoney = false;
    // Each successful write costs another half second of waiting. The gate opens after the first
    // pause that leaves nothing to write.
    do co_await seconds(0.5);
    while (WriteBankMoney());
    bCanAddMoney = true;
}

bool PhotonNetworkManager::WriteBankMoney() {
    if (tempBankMoney == 0 || !rooms().inRoom()) return false;
    client().log("Temp money exist and now updating the bank : " + std::to_string(tempBankMoney));
    // The exchange empties tempBankMoney as it reads it, so no sum is added twice: a bank of 500
    // with 80 waiting becomes 580.
    const auto before = RoomKey::BankMoney(), after = before + std::exchange(tempBankMoney, 0);
    client().log("Bank money before : " + std::to_string(before));
    rooms().write({RoomKey::BankMoney = after});
    client().log("Bank money after : " + std::to_string(after));
    return true;
}

// ---- chips: every client shows the same flight

static int chipSeed() { return client().randomInt(10, 1000); }

// The sender draws the seed once and sends it along, so CreateChips starts from the same number on
// every client.
void PhotonNetworkManager::AddChips(Vec3 origPos, std::int64_t amount, bool bBanker) {
    tellAll<&PhotonNetworkManager::AddChipsRPC>(origPos, chipSeed(), amount, bBanker);
}
void PhotonNetworkManager::AddChipsRPC(Vec3 pos, int randomSeed, std::int64_t amount, bool bBanker) {
    ResetIdleTime();
    run(the<ChipsManager>().CreateChips(pos, randomSeed, amount, bBanker));
}

void PhotonNetworkManager::AddChipsFromPlayer(const Player& player, std::int64_t amount, bool bBanker) {
    tellAll<&PhotonNetworkManager::AddChipsFromPlayerRPC>(player, chipSeed(), amount, bBanker);
}
// Only that player's client knows where he sits on its screen.
void PhotonNetworkManager::AddChipsFromPlayerRPC(Player player, int, std::int64_t amount, bool) {
    ResetIdleTime();
    // The call reaches everybody but only the player's own client goes on; its AddChips then tells
    // all clients the position, with a seed of its own.
    if (player == rooms().me()) AddChips(the<AvaterManager>().GetMyAvaterPosition(), amount, false);
}

void PhotonNetworkManager::RemoveChips(Vec3 posTo, std::int64_t amount, bool bFinished) {
    tellAll<&PhotonNetworkManager::RemoveChipsRPC>(posTo, amount, bFinished);
}
void PhotonNetworkManager::RemoveChipsRPC(Vec3 pos, std::int64_t amount, bool bFinished) {
    ResetIdleTime();
    the<ChipsManager>().RemoveChips(pos, amount, bFinished);
}
