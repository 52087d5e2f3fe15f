#pragma once
#include "client/ui/HUDBox.h"

// The player says that he plays.
class Box_Ready : public HUDBox {
public:
    static Box_Ready* instance() { return sceneSingleton<Box_Ready>(); }

    void onReady();

    Ref<UI_Button> btnReady;
};
