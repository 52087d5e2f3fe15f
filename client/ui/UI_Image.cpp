#include "client/ui/UI_Image.h"

SCRIPT(UI_Image, Script, imgIcon, defaultSprite)

void UI_Image::created() {
    if (!imgIcon) imgIcon = object().get<Picture>();
}
void UI_Image::LoadImage(const std::string&, bool, SceneObject*) { NOT_BUILT(); }
void UI_Image::AssignDefault(const std::string& sprite) {
    if (sprite.empty()) return;
    defaultSprite = sprite;
    if (!imgIcon) imgIcon = object().get<Picture>();
    if (!imgIcon) return;
    imgIcon->image = nullptr;
    imgIcon->sprite = sprite;
}
