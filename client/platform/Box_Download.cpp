/*
 * Opens the links to a newer version, and covers the screen with a busy sign that a timer takes
 * away.
 */
#include "client/platform/Box_Download.h"

#include "client/core/Config_Links.h"
#include "client/ui/Messenger.h"
#include "engine/device/device.h"

SCRIPT(Box_Download, HUDBox, onDirectDownload)
SCRIPT(Box_Downloading, UI_BusyIndicator)

void Box_Download::Show() {
    HUDBox::Show();
    // Without a web link there is nothing for onEnter to open, so its button goes.
    btnEnter->object().setActive(!Config_Links::GetWebLink().empty());
}
void Box_Download::onEnter() { client().device->open(Config_Links::GetWebLink()); }
void Box_Download::onDirectDownload() { client().device->open(Config_Links::DirectLink); }

void Box_Downloading::Show() {
    UI_BusyIndicator::Show();
    Hide(10.f);
}
void Box_Downloading::Hide(float delay) {
    // Without an argument this is the inherited Hide, so it does not start another timer.
    callLater(delay, [this] { Hide(); });
}
void Box_Downloading::onBack() {
    UI_BusyIndicator::onBack();
    Messenger<bool>::Invoke("BusyindicatorHide", true);
}
