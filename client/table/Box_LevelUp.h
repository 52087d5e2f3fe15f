/*
 * Declares the level-up box with its icon and text, one per scene.
 */
#pragma once
#include "client/ui/HUDBox.h"

class UI_Image;

class Box_LevelUp : public HUDBox {
public:
    static Box_LevelUp* instance() { return sceneSingleton<Box_LevelUp>(); }

    using HUDBox::Show;
    void Show() override;

    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtDesc;
};
