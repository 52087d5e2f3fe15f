/*
 * Loads a page and shows its text, passing its events to the listener given to Open.
 */
#include "client/payments/Box_WebPage.h"

#include "client/text/MMText.h"
#include "engine/device/device.h"

SCRIPT(Box_WebPage, HUDBox, txtPage)

void Box_WebPage::Open(const std::string& address, Listener to) {
    if (IsOpen()) Close();
    listener = std::move(to);
    txtPage->SetText("ID_Loading");
    Show();
    page = client().device->newPage();
    // The handlers are set before load, so that no event finds them missing. An empty result
    // counts as no connection, and the listener hears of it too.
    page->onFinished = [this](const std::string& html) {
        if (html.empty())
            txtPage->SetText("ID_NoInternetConnection");
        else
            txtPage->Text(MMText::processText(readableText(html), MMText::TEXT_UNICODE, true, true));
        listener.finished(html);
    };
    page->onKey = [this](int key) { listener.key(key); };
    page->onShouldClose = [this] {
        listener.closes();
        return true;
    };
    page->load(address);
}

void Box_WebPage::Close() {
    // It may be the page itself that asks for its end.
    callLater(0, [old = std::shared_ptr<WebPage>(std::move(page))] {});
    Hide();
}

void Box_WebPage::onBack() {
    if (IsOpen()) listener.closes();
}
