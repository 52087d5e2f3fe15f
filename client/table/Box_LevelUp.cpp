/*
 * Opens the level-up box and plays its sound; icon and text are not set here.
 */
#include "client/table/Box_LevelUp.h"

#include "client/text/FontSelector.h"
#include "client/ui/SoundManager.h"
#include "client/ui/UI_Image.h"

SCRIPT(Box_LevelUp, HUDBox, imgIcon, txtDesc)

void Box_LevelUp::Show() {
    HUDBox::Show();
    the<SoundManager>().PlaySFX(SFXType::SFX_LevelUp);
}
