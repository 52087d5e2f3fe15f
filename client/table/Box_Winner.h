#pragma once
#include "client/ui/HUDBox.h"
#include "online/rooms/RoomClient.h"

class TreasureChest;
class UI_Image;

// Who won a round of the poker tables, how much and with which cards.
class Box_Winner : public HUDBox {
public:
    static Box_Winner* instance() { return sceneSingleton<Box_Winner>(); }

    using HUDBox::Show;
    void Show(const Player& winner, std::int64_t ownResult = 0);  // 0: who only watched has nothing to read
    static std::string GetCardSprite(const std::string& cardType, int cardPoint);

    Refs<Picture> dealerCards, playerCards;
    std::string defaultSprite;
    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtWinner, txtWinnerName, txtAmount, txtHand, txtOwnLoss, txtGiftPoints;
    Ref<SceneObject> objDealer, objPlayer, objTournamentPoints, objRankPoints, objCoin, objGem;
    Ref<TreasureChest> spray;
    Player winner;

private:
    void ShowCards();
    void ShowOwnResult(std::int64_t result);
};
