#pragma once
#include "client/ui/HUDBox.h"

// Where the deck lies: above the community cards at Texas poker, else in the middle; nowhere at the dice tables.
class Box_Cards : public HUDBox {
public:
    static Box_Cards* instance() { return sceneSingleton<Box_Cards>(); }

    using HUDBox::Show;
    void Show() override;

    Ref<SceneObject> objCardBorders, texasPoint, otherGamePoint, CardStack;
};
