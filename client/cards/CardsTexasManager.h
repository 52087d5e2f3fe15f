#pragma once
#include "client/cards/Card.h"

// The five community cards of a Texas poker table.
class CardsTexasManager : public Script {
public:
    static CardsTexasManager* instance() { return sceneSingleton<CardsTexasManager>(); }

    void started() override { Hide(true); }
    void CreateBankerCard(const std::string& strCardInfo);
    void ShowCardPoints();  // turns the next one up
    void HideCardPoints();
    void Clear();  // for the next table: some may have landed as the last one was left
    void Hide(bool bInstant);

    Refs<Card> cards;
    int curCardIndex = 0;      // the next to fill
    int curShowCardIndex = 0;  // the next to turn up

private:
    Routine HideOneByOne();
};
