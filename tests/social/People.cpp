/*
 * Brings a group of people to the hub by way of the login boxes, on one shared stage. Each account
 * is made in the back end first, since the phone then types that same name and password, waits for
 * the hub and accepts the terms. Buying stickers and sitting down start from there.
 */
#include "tests/social/People.h"

#include "client/catalogue/OV_StickerGroup.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "online/backend/Accounts.h"

People::People(std::vector<std::string> all) : names(std::move(all)) {
    for (auto& name : names) {
        players.push_back(Accounts(stage.services.backEnd).ofName(name, "secret word", {.name = name, .gems = 100}));
        auto& phone = phones_.emplace_back(stage);
        phone.taps("btnLoginWithOthers");
        phone.taps("inputUsername");
        phone.types(name);
        phone.taps("inputPassword");
        phone.types("secret word");
        phone.taps("btnLogin");
        phone.waitsForObject("btnTamrel");
        phone.taps("btnAccept");  // the terms, before the first game
        phone.waits(1);
    }
    waits(3);  // they are in the chat
}

void People::buysStickers(std::size_t i) {
    phones_[i].does([] { OV_StickerGroup::BuyStickerGroup("stickers-owl", "buy", "", "", "gems").letGo(); });
    waits(0.5);
}

void People::sits(std::size_t i) {
    phones_[i].taps("btnTamrel");
    phones_[i].taps("btnItem");
    // The manager may not exist just after the taps, so null means to go on waiting.
    phones_[i].waitsUntil([] {
        auto* table = PhotonNetworkManager::instance();
        return table && table->bAvaterAssigned;
    });
}
