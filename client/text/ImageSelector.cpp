#include "client/text/ImageSelector.h"

SCRIPT(ImageSelector, Script, imgIcon, spriteEN, spriteMM, bChangeImage)

void ImageSelector::ActivateImage(ELanguage) { NOT_BUILT(); }
void ImageSelector::OnLanguageChanged(bool) { NOT_BUILT(); }
void ImageSelector::created() { NOT_BUILT(); }
void ImageSelector::enabled() {}
void ImageSelector::disabled() {}
