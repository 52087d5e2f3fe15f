#pragma once
#include <string>

#include "client/text/Localisation.h"

// A picture that has writing on it: one drawing for Myanmar and one for every other language.
class ImageSelector : public Script {
public:
    void ActivateImage(ELanguage);
    void OnLanguageChanged(bool);

    void created() override;
    void enabled() override;

    Ref<Picture> imgIcon;  // else the picture on the same object
    std::string spriteEN, spriteMM;
    bool bChangeImage = true;
    ELanguage curLanguage = ELanguage::English;
};
