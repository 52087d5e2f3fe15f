#include "client/ui/BottomTabBox.h"

#include "client/ui/Messenger.h"

SCRIPT(BottomTabBox, HUDBox)

void BottomTabBox::OnScriptEnable() {
    Messenger<bool>::AddListener("TabButtonChanged", {this, &BottomTabBox::TabButtonChanged});
}

void BottomTabBox::TabButtonChanged(bool) {
    callLater(0.05, [this] { CheckTabBox(); });
}

void BottomTabBox::CheckTabBox() {
    if (bActive) Hide();
}
