#pragma once
#include "client/ui/HUDBox.h"

// Who has come to the table or left it.
class Box_PlayerConnected : public HUDBox {
public:
    static Box_PlayerConnected* instance() { return sceneSingleton<Box_PlayerConnected>(); }

    using HUDBox::Show;
    void Show(const std::string& name);  // for 2 s, as it is
    void Stay(const std::string& text);  // until it is hidden, or something else is told
    void eachFrame() override;

    Ref<FontSelector> txtName;

private:
    void End();
    Schedule::Call hiding = 0;
};
