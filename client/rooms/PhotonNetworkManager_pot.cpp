// What players pay into a round, and how it reaches the pot that all of them write.
#include <algorithm>

#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/Stake.h"
#include "client/variants/Round.h"

void PhotonNetworkManager::PayIntoPot(std::int64_t amount, Reasons why) {
    if (amount <= 0 || !rooms().inRoom()) return;  // who wakes up may have lost his table
    Stake::pay(amount);
    ChangePot(amount);
    Pay(amount, std::move(why), [this, amount, round = roundCount](bool bPaid) {
        if (!bPaid) TakeFromPot(amount, round);
    });
}

// Of a payment that was refused. A late answer belongs to its own round.
void PhotonNetworkManager::TakeFromPot(std::int64_t amount, int round) {
    if (round != roundCount) return;
    Stake::pay(-amount);
    ChangePot(-amount);
    if (PlayerKey::Active(rooms().me())) FoldHand();
}

std::int64_t PhotonNetworkManager::TakeStakeFromPot() {
    const auto stake = Stake::takeBack();
    if (stake > 0) ChangePot(-stake);
    return stake;
}

// Somebody else's change to the pot may come first, and this one is tried again. Its owner may be gone by then: what he
// has paid stands with him, what arrived in the pot stands in the room.
static std::string arrivedFrom(const Player& player) { return key::paidBy(player->userId); }

void PhotonNetworkManager::ChangePot(std::int64_t amount) {
    const auto& me = rooms().me();
    const bool bAll = std::ranges::none_of(changes, &Change::bPaid);
    const auto paid = bAll ? PhotonUtility::GetRoomProperties<std::int64_t>(arrivedFrom(me)) : PlayerKey::PaidMoney(me);
    rooms().write(me, {PlayerKey::PaidMoney = paid + amount});
    changes.push_back({RoomKey::BankMoney, amount, {}, true});
    if (changes.size() == 1) MakeNextChange();
}

void PhotonNetworkManager::CompletePot(const Player& leaver) {
    const auto key = arrivedFrom(leaver);
    const auto missing = PlayerKey::PaidMoney(leaver) - PhotonUtility::GetRoomProperties<std::int64_t>(key);
    const bool bTold = leaver->properties.contains(PlayerKey::PaidMoney);
    if (bTold && missing != 0 && Round::runs()) ChangeRoomNumber(RoomKey::BankMoney, missing);
    rooms().write({{key, Value()}});
}

void PhotonNetworkManager::TakeUnclaimedPot() {
    const auto pot = RoomKey::BankMoney();
    if (!rooms().isMaster() || pot <= 0) return;
    rooms().write({RoomKey::RoundMoney = pot, RoomKey::BankMoney = 0});
    ChangeMoney(pot, {std::string(nameOf(GlobalVariables::gameType)), rooms().name()});
}

void PhotonNetworkManager::ChangeRoomNumber(const std::string& key, std::int64_t by,
                                            std::function<void(std::int64_t)> then) {
    changes.push_back({key, by, std::move(then)});
    if (changes.size() == 1) MakeNextChange();
}

void PhotonNetworkManager::MakeNextChange() {
    const auto& change = changes.front();
    const auto found = rooms().properties().find(change.key);
    const Value before = found == rooms().properties().end() ? Value() : found->second;
    const auto* whole = std::get_if<std::int32_t>(&before);
    const auto* large = std::get_if<std::int64_t>(&before);
    const std::int64_t old = whole ? *whole : large ? *large : 0;
    const Value after = whole ? Value(static_cast<std::int32_t>(old + change.by)) : Value(old + change.by);
    Properties changed{{change.key, after}};
    if (change.bPaid) {
        const auto key = arrivedFrom(rooms().me());
        changed[key] = PhotonUtility::GetRoomProperties<std::int64_t>(key) + change.by;
    }
    rooms().write(changed, {{change.key, before}}, [self = Ref(this), old](bool taken) {
        if (!self) return;
        if (taken) {
            const auto then = std::move(self->changes.front().then);
            self->changes.pop_front();
            if (then) then(old);
        }
        if (!self->changes.empty()) self->MakeNextChange();
    });
}
