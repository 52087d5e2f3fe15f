/*
 * Shows the drawing that fits the current language, chosen when the object is enabled and again at
 * each language change.
 */
#include "client/text/ImageSelector.h"

#include "client/ui/Messenger.h"

SCRIPT(ImageSelector, Script, imgIcon, spriteEN, spriteMM, bChangeImage)

void ImageSelector::created() {
    if (!imgIcon) imgIcon = object().get<Picture>();
}

void ImageSelector::enabled() {
    Messenger<bool>::AddListener("OnLanguageChanged", {this, &ImageSelector::OnLanguageChanged});
    OnLanguageChanged(true);
}

void ImageSelector::OnLanguageChanged(bool) {
    auto* texts = Localisation::instance();
    if (!texts) return;
    curLanguage = texts->curLanguage;
    ActivateImage(curLanguage);
}

void ImageSelector::ActivateImage(ELanguage language) {
    const std::string& sprite = language == ELanguage::Myanmar ? spriteMM : spriteEN;
    // An empty name keeps the picture that is there, so a scene may fill in only one of the two.
    if (imgIcon && bChangeImage && !sprite.empty()) imgIcon->sprite = sprite;
}
