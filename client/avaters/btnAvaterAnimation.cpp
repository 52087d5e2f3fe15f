/*
 * Labels a button with an animation and passes its number to the listener on a tap.
 */
#include "client/avaters/btnAvaterAnimation.h"

#include "client/ui/UI_Button.h"

SCRIPT(btnAvaterAnimation, Script, btnMain, txtMessage, onItemClicked)

void btnAvaterAnimation::Initialise(SceneObject& to, AvaterAnimation animation) {
    listener = &to;
    animType = animation;
    // FlyKiss, for example, looks up the text ID_FlyKiss.
    txtMessage->SetText("ID_" + nameOf(animation));
}
void btnAvaterAnimation::onItemClicked() {
    if (listener) listener->call("onAvaterAnimClicked", static_cast<int>(animType));
}
