#pragma once
#include "client/account/OV_GameEvent.h"

class FontSelector;
class UI_Image;

// One round in the player's history: he on the left, the other side on the right.
class GameEventItem : public Script {
public:
    void InitialiseTamrel(OV_GameEvent event);
    void Initialise(OV_GameEvent event);  // without the marks, and a card that is not known leaves its place free
    void FillData(OV_GameEvent event) { Initialise(std::move(event)); }
    void onGameEventItemClicked() {}
    bool isFolded() const;
    bool isDealerFolded() const;
    bool isDisconnected() const;

    std::string defaultSprite;
    Refs<Picture> playerCards, dealerCards;
    Ref<UI_Image> imgPlayer, imgDealer;
    Ref<SceneObject> objPlayerCoins, objPlayerGems, objDealerCoins, objDealerGems;
    Ref<SceneObject> objFolded, objDisconnected, objDealerFolded, objPlayerWon, objDealerWon;
    Ref<FontSelector> txtDate, txtPlayerCredits, txtDealerCredits;
    OV_GameEvent gameEvent;

private:
    void show(const Refs<Picture>& pictures, const std::vector<std::string>& cards);
};
