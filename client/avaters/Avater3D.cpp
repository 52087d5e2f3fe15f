/*
 * Grows and shrinks the figure of an avatar and puts pictures on its head and body.
 */
#include "client/avaters/Avater3D.h"

#include "client/ui/UI_Image.h"

SCRIPT(Avater3D, PoolObject, objHead, objBody, parentHead, parentNeck, parentLowerPart)

void Avater3D::Show(const std::string&) {
    object().setActive(true);
    // A Hide still under way would otherwise switch the object off at its end.
    object().cancelTweens();
    object().tweenScale(1, 0.5f).ease(Ease::outQuart);
}

void Avater3D::Hide() {
    object().tweenScale(0, 0.5f).ease(Ease::outQuart).then([this] { object().setActive(false); });
}

void Avater3D::AvaterLoadedFromServer(const std::vector<std::string>& textures) {
    // Without a head picture the body is left as it is too.
    if (textures.empty() || textures.front().empty()) return;
    objHead->LoadImage(textures.front());
    if (textures.size() > 1) objBody->LoadImage(textures[1]);
}
