/*
 * Keeps the local player's bet in his room property and works out what the pot and the dealer's
 * bank are worth. pay, refused and takeBack change the property together with
 * GlobalVariables::playerBetMoney, but only pay touches the balance here.
 */
#include "client/rooms/Stake.h"

#include <algorithm>

#include "client/account/PlayerUtility.h"
#include "client/core/GlobalVariables.h"
#include "client/variants/Round.h"

static void lay(std::int64_t money) { rooms().write(rooms().me(), {PlayerKey::CurBetMoney = money}); }

std::int64_t Stake::pot() {
    const auto said = RoomKey::BankMoney();
    // Where the room has a purse the smaller amount counts: 900 said and 700 in the purse give
    // 700.
    return rooms().properties().contains(RoomKey::Purse) ? std::min(said, RoomKey::Purse()) : said;
}

std::int64_t Stake::lies() { return PlayerKey::CurBetMoney(rooms().me()); }

void Stake::pay(std::int64_t amount) {
    lay(GlobalVariables::playerBetMoney = lies() + amount);
    PlayerUtility::Spend(amount);
}
void Stake::refused(std::int64_t amount) { lay(GlobalVariables::playerBetMoney = lies() - amount); }

std::int64_t Stake::takeBack() {
    const auto money = lies();
    lay(GlobalVariables::playerBetMoney = 0);
    return money;
}

void Stake::settled() {
    // Nothing is written to the room when no bet lies there.
    if (lies() != 0) lay(0);
}

static thread_local std::string playedFor;  // the room of that bank
void Stake::bankIsPlayedFor(bool bPlayed) { playedFor = bPlayed ? rooms().name() : ""; }
bool Stake::isBankPlayedFor() { return playedFor == rooms().name(); }

std::int64_t Stake::bank() {
    if (!rooms().inRoom() || RoomKey::CurDealer() != rooms().me()->userId || playedFor != rooms().name()) return 0;
    auto& people = rooms().players();
    // With one active player or none there are no others to leave, so he loses nothing.
    const bool bAlone = std::ranges::count_if(people, [](auto& p) { return PlayerKey::Active(p); }) <= 1;
    return bAlone ? 0 : RoomKey::BankMoney();
}
