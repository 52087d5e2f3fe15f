/*
 * Sets up a group of signed-in phones on one shared stage for the social tests. The constructor
 * makes each account in the back end before its phone signs in with the same name and password, so
 * one index means the same person in names, players and phones.
 */
#include "tests/social/Company.h"

#include "client/account/OV_Player.h"
#include "client/catalogue/OV_StickerGroup.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "online/backend/Accounts.h"

Company::Company(std::vector<std::string> all) : names(std::move(all)) {
    for (auto& name : names) {
        players.push_back(Accounts(stage.services.backEnd)
                              .ofName(name, "secret word", {.name = name, .credits = 200'000, .gems = 5000}));
        phones_.emplace_back(stage).signsIn(name, "secret word");
    }
    waits(3);  // they are in the chat
}

void Company::buysStickers(std::size_t i) {
    phones_[i].does([] { OV_StickerGroup::BuyStickerGroup("stickers-owl", {"buy", "", ""}, "gems").letGo(); });
    waits(0.5);
}

void Company::sits(std::size_t i) {
    phones_[i].taps("btnTamrel");
    phones_[i].taps("btnItem");
    phones_[i].waitsUntil(sitting);
}

std::string Company::nickname(std::size_t i) { return phones_[i].player().Name(); }

bool Company::sitting() {
    auto* table = PhotonNetworkManager::instance();
    // Null counts as not seated yet, so sits() can poll this from the tap until the avatar is
    // assigned.
    return table && table->bAvaterAssigned;
}
