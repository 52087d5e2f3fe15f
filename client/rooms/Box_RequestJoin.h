#pragma once
#include <memory>

#include "client/ui/HUDBox.h"

class OV_Player;

// Somebody asks to play together.
class Box_RequestJoin : public HUDBox {
public:
    static Box_RequestJoin* instance() { return sceneSingleton<Box_RequestJoin>(); }

    using HUDBox::Show;
    void Show(const std::string& message, std::shared_ptr<OV_Player> from);
    void Show(const std::string& message);  // about an earlier request, or none
    void onAccept();

    Ref<UI_Button> btnAccept;
    Ref<FontSelector> txtDescription;
    std::shared_ptr<OV_Player> sender;  // of the last request
};
