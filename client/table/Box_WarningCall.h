#pragma once
#include "client/ui/HUDBox.h"

// The bank has grown large: its last rounds are counted down.
class Box_WarningCall : public HUDBox {
public:
    static Box_WarningCall* instance() { return sceneSingleton<Box_WarningCall>(); }

    using HUDBox::Show;
    void Show() override;

    Ref<FontSelector> txtWarningTitle;
};
