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
    if (!game().bBanker && Stake::pot() > 0) EmptyPot(0);
}

void PhotonNetworkManager::TakeUnclaimedPot() {
    const auto pot = Stake::pot();
    if (!rooms().isMaster() || pot <= 0) return;
    EmptyPot(pot);
    ChangeMoney(pot, {std::string(nameOf(GlobalVariables::gameType)), rooms().name()});
}

void PhotonNetworkManager::ChangeRoomNumber(const std::string& key, std::int64_t by,
                                            std::function<void(std::int64_t)> then) {
    changes.push_back({key, by, std::move(then)});
    if (changes.size() == 1) MakeNextChange();
}

static Value standing(const std::string& key) {
    const auto found = rooms().properties().find(key);
    return found == rooms().properties().end() ? Value() : found->second;
}

// Somebody else's change may come first, and this one is tried again.
void PhotonNetworkManager::MakeNextChange() {
    const auto& change = changes.front();
    const Value before = standing(change.key);
    const auto* whole = std::get_if<std::int32_t>(&before);
    const auto* large = std::get_if<std::int64_t>(&before);
    const std::int64_t old = whole ? *whole : large ? *large : 0;
    const Value after = whole ? Value(static_cast<std::int32_t>(old + change.by)) : Value(old + change.by);
    Properties changed{{change.key, after}};
    if (change.paidIn) {
        const auto paid = key::paidBy(rooms().me()->userId);
        changed[paid] = PhotonUtility::GetRoomProperties<std::int64_t>(paid) + change.by;
    }
    rooms().write(changed, {{change.key, before}}, [self = Ref(this), old, before](bool taken) {
        if (!self) return;
        const bool bRefused = !taken && standing(self->changes.front().key) == before;
        if (taken || bRefused) {
            const auto done = std::move(self->changes.front());
            self->changes.pop_front();
            if (taken && done.then) done.then(old);
            if (bRefused && done.paidIn && done.by > 0) self->StakeRefused(done.by, *done.paidIn);
        }
        if (!self->changes.empty()) self->MakeNextChange();
    });
}
