/*
 * Runs its spinner by giving itself to SpriteAnimator::Play, and adds a reset of elapsedTime to
 * the Show of HUDBox.
 */
#include "client/ui/UI_BusyIndicator.h"

#include "client/ui/SpriteAnimator.h"

SCRIPT(UI_BusyIndicator, HUDBox, framerate, ignoreTimeScale, loop, imageIcon, frames, txtTitle)

void UI_BusyIndicator::Initialise(const std::string& strTitle) {
    if (txtTitle) txtTitle->Text(strTitle);
}

void UI_BusyIndicator::Show() {
    HUDBox::Show();
    elapsedTime = 0;
}

void UI_BusyIndicator::eachFrame() { SpriteAnimator::Play(*this); }
