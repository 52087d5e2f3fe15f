/*
 * Declares a box that carries the animation fields itself, since it derives from HUDBox and not
 * from SpriteAnimator.
 */
#pragma once
#include "client/ui/HUDBox.h"

// A box with a spinner made of pictures.
class UI_BusyIndicator : public HUDBox {
public:
    static UI_BusyIndicator* instance() { return sceneSingleton<UI_BusyIndicator>(); }

    using HUDBox::Show;
    void Initialise(const std::string& strTitle);
    void Show() override;

    void eachFrame() override;

    // SpriteAnimator's templates reach these fields by name, so renaming one here alone stops the
    // build.
    int framerate = 20;  // negative: backwards
    bool ignoreTimeScale = true;
    bool loop = true;
    Ref<Picture> imageIcon;
    std::vector<std::string> frames;
    Ref<FontSelector> txtTitle;
    float elapsedTime = 0;
    int mIndex = 0;
    double mUpdate = 0;
};
