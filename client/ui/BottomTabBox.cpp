#include "client/ui/BottomTabBox.h"

#include "client/ui/Box_BottomBar.h"
#include "client/ui/Messenger.h"

SCRIPT(BottomTabBox, HUDBox)

// Down to the bar, which is lower at a table.
void BottomTabBox::fit() {
    auto* bar = sceneSingleton<Box_BottomBar>("");
    const float height = bBarCovered ? 0 : 184 * (bar ? bar->object().scale.y : 1);
    object().rect.size.y = -height;
    object().rect.position.y = height / 2;
}

void BottomTabBox::Show() {
    if (const auto* behind = Frontmost(); behind != this) {
        const auto* tab = dynamic_cast<const BottomTabBox*>(behind);
        bBarCovered = tab ? tab->bBarCovered : behind != nullptr;
    }
    fit();
    cancelCall(closing);  // it was open already when its tab was chosen
    HUDBox::Show();
}

// The table may end behind it.
void BottomTabBox::eachFrame() {
    if (bActive) fit();
    HUDBox::eachFrame();
}

void BottomTabBox::OnScriptEnable() {
    Messenger<bool>::AddListener("TabButtonChanged", {this, &BottomTabBox::TabButtonChanged});
}

void BottomTabBox::TabButtonChanged(bool) {
    closing = callLater(0.05, [this] { CheckTabBox(); });
}

void BottomTabBox::CheckTabBox() {
    if (bActive) Hide();
}
