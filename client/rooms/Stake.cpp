#include "client/rooms/Stake.h"

#include "client/core/GlobalVariables.h"
#include "client/variants/Round.h"

static void lay(std::int64_t money) { Round::write(rooms().me(), {PlayerKey::CurBetMoney = money}); }

std::int64_t Stake::lies() { return PlayerKey::CurBetMoney(rooms().me()); }

void Stake::pay(std::int64_t amount) { lay(GlobalVariables::playerBetMoney = lies() + amount); }

std::int64_t Stake::takeBack() {
    const auto money = lies();
    lay(GlobalVariables::playerBetMoney = 0);
    return money;
}

void Stake::settled() {
    if (lies() != 0) lay(0);
}
