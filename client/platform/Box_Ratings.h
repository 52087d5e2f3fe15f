#pragma once
#include "client/ui/HUDBox.h"

// Asks for a rating in the store, until the player has answered.
class Box_Ratings : public HUDBox {
public:
    static Box_Ratings* instance() { return sceneSingleton<Box_Ratings>(); }

    void onRate();
    void onNever();
    void onLater();

    Ref<UI_Button> btnRate, btnNever, btnLater;
};
