// What players pay into a round, and how it reaches the pot that all of them write.
#include <algorithm>

#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/Stake.h"
#include "client/variants/Round.h"

// The house takes it as soon as the room hears of it, or this request.
void PhotonNetworkManager::PayIntoPot(std::int64_t amount, Reasons why) {
    if (amount <= 0 || !rooms().inRoom()) return;  // who wakes up may have lost his table
    Stake::pay(amount);
    ChangePot(amount);
    Pay(amount, std::move(why));
}

void PhotonNetworkManager::ChangePot(std::int64_t amount) {
    changes.push_back({RoomKey::BankMoney, amount, {}, roundCount});
    if (changes.size() == 1) MakeNextChange();
}

// A late answer belongs to its own round.
void PhotonNetworkManager::StakeRefused(std::int64_t amount, int round) {
    if (round != roundCount) return;
    Stake::refused(amount);
    if (PlayerKey::Active(rooms().me())) FoldHand();
}

std::int64_t PhotonNetworkManager::TakeStakeFromPot() {
    const auto stake = Stake::takeBack();
    if (stake > 0) ChangePot(-stake);
    return stake;
}

void PhotonNetworkManager::VoidPot() {
    if (!game().bBanker && RoomKey::BankMoney() > 0) EmptyPot(0);
}

void PhotonNetworkManager::TakeUnclaimedPot() {
    const auto pot = Stake::pot();
    if (!rooms().isMaster() || pot <= 0) return;
    Award(rooms().me(), pot);
    EmptyPot(pot);
    TakeWinnings(pot, {nameOf(GlobalVariables::gameType), rooms().name()});
}

void PhotonNetworkManager::ChangeRoomNumber(const std::string& key, std::int64_t by,
                                            std::function<void(std::int64_t)> then) {
    changes.push_back({key, by, std::move(then)});
    if (changes.size() == 1) MakeNextChange();
}

static const Value& standing(const std::string& key) { return valueAt(rooms().properties(), key); }

static std::int64_t numberOf(const Value& value) {
    const auto* number = std::get_if<std::int64_t>(&value);
    return number ? *number : 0;
}

// Somebody else's change may come first, and this one is tried again.
void PhotonNetworkManager::MakeNextChange() {
    const auto& change = changes.front();
    Properties expected{{change.key, standing(change.key)}};
    const Value before = expected[change.key];
    const auto* whole = std::get_if<std::int32_t>(&before);
    const std::int64_t old = whole ? *whole : numberOf(before);
    Properties changed{
        {change.key, whole ? Value(static_cast<std::int32_t>(old + change.by)) : Value(old + change.by)}};
    if (change.paidIn) {
        const auto paid = key::paidBy(rooms().me()->userId);
        expected[paid] = old == 0 ? Value() : standing(paid);  // in an empty pot lies nobody's stake
        changed[paid] = numberOf(expected[paid]) + change.by;
    }
    rooms().write(changed, expected, [self = Ref(this), old, expected](bool taken) {
        if (!self) return;
        const bool bRefused =
            !taken && std::ranges::all_of(expected, [](auto& entry) { return standing(entry.first) == entry.second; });
        if (taken || bRefused) {
            const auto done = std::move(self->changes.front());
            self->changes.pop_front();
            if (taken && done.then) done.then(old);
            if (bRefused && done.paidIn && done.by > 0) self->StakeRefused(done.by, *done.paidIn);
        }
        if (!self->changes.empty()) self->MakeNextChange();
    });
}
