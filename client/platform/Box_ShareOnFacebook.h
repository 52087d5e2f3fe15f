#pragma once
#include "client/ui/HUDBox.h"

// Asks the player to share the game.
class Box_ShareOnFacebook : public HUDBox {
public:
    static Box_ShareOnFacebook* instance() { return sceneSingleton<Box_ShareOnFacebook>(); }

    void onActivate();

    Ref<UI_Button> btnActivate;
};
