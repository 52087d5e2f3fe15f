#pragma once
#include "client/ui/HUDBox.h"
#include "engine/storage/json.h"

class Box_CheckClanRequests : public HUDBox {
public:
    static Box_CheckClanRequests* instance() { return sceneSingleton<Box_CheckClanRequests>(); }

    using HUDBox::Show;
    void Show(const Json& requests);
};
