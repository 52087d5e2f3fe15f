#pragma once
#include "client/cards/CardSelector.h"

// The felt and the card backs of the table's venue.
class BoardSelector : public Script {
public:
    static BoardSelector* instance() { return sceneSingleton<BoardSelector>(); }
    void InitialiseBoard();

    Ref<Picture> imgBoardCards;
    std::vector<std::string> boardSpritesCards;  // by venue
    Refs<CardSelector> selectorCards;
};
