#include "tests/support/Table.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"

Table::Table(int people, std::string game) : game_(std::move(game)) {
    for (int i = 0; i < people; ++i) phones_.emplace_back(stage_);
}

void Table::signsIn(std::size_t i) {
    phones_[i].taps("btnLoginGuest");
    phones_[i].waitsForObject(game_);
    phones_[i].taps("btnAccept");  // the terms, before the first game
    phones_[i].waits(1);
}

void Table::sits(std::size_t i) {
    phones_[i].taps(game_);
    phones_[i].taps("btnItem");
    phones_[i].waitsUntil([] {
        auto* table = PhotonNetworkManager::instance();
        return table && table->bAvaterAssigned;
    });
}

void Table::sits() {
    for (std::size_t i = 0; i < size(); ++i) {
        signsIn(i);
        sits(i);
    }
}

std::int64_t Table::money(std::size_t i) {
    return phones_[i].does([] { return GlobalVariables::Player().credits; });
}

std::string Table::name(std::size_t i) {
    return phones_[i].does([] { return rooms().me()->nickName; });
}
std::string Table::room(std::size_t i) {
    return phones_[i].does([] { return rooms().name(); });
}
int Table::seat(std::size_t i) {
    return phones_[i].does([] { return PhotonUtility::ParseInt(rooms().me()->properties, PhotonEnums::Player::SlotIndex); });
}
