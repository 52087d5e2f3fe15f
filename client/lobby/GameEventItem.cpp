#include "client/lobby/GameEventItem.h"

#include "client/cards/CardsManager.h"
#include "client/core/OV_Extensions.h"
#include "client/text/FontSelector.h"
#include "client/text/MyUtility.h"
#include "client/ui/UI_Image.h"
#include "client/ui/Utility.h"

SCRIPT(GameEventItem, Script, defaultSprite, playerCards, dealerCards, imgPlayer, imgDealer, objPlayerCoins,
       objPlayerGems, objDealerCoins, objDealerGems, objFolded, objDisconnected, objDealerFolded, objPlayerWon,
       objDealerWon, txtDate, txtPlayerCredits, txtDealerCredits, InitialiseTamrel)

bool GameEventItem::isFolded() const { return gameEvent.note == "fold" || gameEvent.note == "folded"; }
bool GameEventItem::isDealerFolded() const {
    return gameEvent.note == "dealer_fold" || gameEvent.note == "dealer_folded";
}
bool GameEventItem::isDisconnected() const {
    return gameEvent.note == "disconnect" || gameEvent.note == "disconnected";
}

void GameEventItem::show(const Refs<Picture>& pictures, const std::vector<std::string>& cards) {
    auto& all = the<CardsManager>();
    std::size_t i = 0;
    for (auto* picture : pictures) {
        const bool there = i < cards.size() && !cards[i].empty();
        picture->object().setActive(there);
        if (there) picture->sprite = all.GetCardSprite(cards[i]);
        ++i;
    }
}

void GameEventItem::InitialiseTamrel(OV_GameEvent event) {
    Initialise(std::move(event));
    objFolded->setActive(isFolded());
    objDealerFolded->setActive(isDealerFolded());
    objDisconnected->setActive(isDisconnected());
    show(playerCards, OV_Extensions::removeEmptyStrings(gameEvent.playerCards()));
    show(dealerCards, OV_Extensions::removeEmptyStrings(gameEvent.dealerCards()));
}

void GameEventItem::Initialise(OV_GameEvent event) {
    gameEvent = std::move(event);
    const bool gems = gameEvent.type == "gems";
    objPlayerGems->setActive(gems);
    objDealerGems->setActive(gems);
    objPlayerCoins->setActive(!gems);
    objDealerCoins->setActive(!gems);

    for (auto& [picture, address] :
         {std::pair(imgPlayer, gameEvent.playerProfileURL()), std::pair(imgDealer, gameEvent.dealerProfileURL())}) {
        picture->Show(address, defaultSprite);
    }
    objPlayerWon->setActive(gameEvent.won);
    objDealerWon->setActive(!gameEvent.won);
    for (auto& [label, won] :
         {std::pair(txtPlayerCredits, gameEvent.won), std::pair(txtDealerCredits, !gameEvent.won)}) {
        const auto sum = MyUtility::GetBankerCurrency(won ? gameEvent.amount : -gameEvent.amount);
        label->Text(won ? "+" + sum : sum);
        label->SetColor(Utility::Named(won ? "good" : "bad"));
    }
    txtDate->Text(OV_Extensions::toPrettyDate(gameEvent.created_at, true));
    show(playerCards, gameEvent.playerCards());
    show(dealerCards, gameEvent.dealerCards());
}
