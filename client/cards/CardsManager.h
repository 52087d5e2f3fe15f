#pragma once
#include <array>
#include <map>

#include "client/cards/CardInfoType.h"
#include "client/cards/PlaceholderCard.h"

// The faces of the cards and the deal: placeholder cards that fly from the deck to the seats. Each client runs its own.
class CardsManager : public Script {
public:
    static CardsManager* instance() { return sceneSingleton<CardsManager>(); }
    void started() override;
    static int CompareTransform(const SceneObject& one, const SceneObject& other) {
        return one.name.compare(other.name);
    }

    // "Heart_Ace" is a Heart of 14. An unreadable suit counts as Club, an unreadable rank as 1.
    static CardType GetCardTypeAndPoints(const std::string& strCardType, int& cardPoints);
    std::string GetCardSprite(const std::string& cardType) const;

    void MovePlaceholderCard(int slotIndex, int cardIndex, const Player& player, const std::string& strCardInfo,
                             bool bRemote);
    void MoveBankerPlaceholderCard(const std::string& strCardInfo);
    void ResetPlaceholderCards();  // gathers them on the deck
    void ResetCards();
    void SendCardToAvater(const std::string& strCardInfo);

    Refs<SceneObject> parentCardPoints;  // six seats, one that the deal never uses, the local player's large row
    Ref<SceneObject> parentBankerCardPoints, parentPlaceholderCards;
    std::array<Refs<SceneObject>, 7> cardPoints;  // anchors of each seat, in the order of their names
    Refs<SceneObject> myCardPoints, bankerCardPoints;
    Refs<PlaceholderCard> objPlaceholderCards;
    bool bResettingCards = false;
    std::map<std::string, int> playerCardIndexes;  // of the last card flown to each user
    int curCardIndex = 0;                          // the next placeholder to fly
    int bankerCardIndex = 0;

private:
    PlaceholderCard* NextPlaceholder();
    Routine GatherCards();
};
