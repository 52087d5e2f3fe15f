/*
 * Shows a provider's payment page and, once it is closed, asks the back-end whether the gems have
 * arrived. The words on the page, the back key and the box's own closing all lead to
 * onWebviewHided. That remembers the old number of gems, starts the lookup and closes the box.
 * What the page says only decides when it closes; the congratulation depends on the player's gems
 * having grown.
 */
#include "client/payments/PaymentPage.h"

#include "client/account/OV_Player.h"
#include "client/core/Asking.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Connector.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_WebPage.h"
#include "client/payments/OV_IAPManager.h"
#include "engine/storage/unicode.h"

SCRIPT(PaymentPage, Script, onWebviewHided)

static constexpr int backKey = 4;
static constexpr double closesAfterBack = 3;

std::string PaymentPage::addressOf(const std::string& path, const Json& query) {
    const std::string host =
        OV_Config::otherHost.empty() ? "https://" + OV_Config::setting("ProductionHost") : the<OV_Config>().Host();
    return OV_Connector::BuildDirectURL(OV_HttpType::GET, host + path, query);
}

void PaymentPage::Open(const std::string& address) {
    // A closing still planned for an earlier page would otherwise shut the new one.
    cancelCalls();
    // A pack must be chosen before this. It is copied because the global one may be replaced while
    // the page is open.
    pack = *GlobalVariables::iapItem;
    the<Box_WebPage>().Open(address, {[this](const std::string& html) { pageFinished(html); },
                                      [this](int key) {
                                          client().log("OnKeyCodeReceived : " + std::to_string(key));
                                          if (key == backKey) callLater(closesAfterBack, [this] { onWebviewHided(); });
                                      },
                                      [this] { WebView_OnShouldClose(); }});
}

void PaymentPage::pageFinished(std::string html) {
    // The words to look for are in small letters, so the page is brought to the same form.
    html = lower(std::move(html));
    const auto says = [&](const char* word) { return html.find(word) != std::string::npos; };
    const bool succeeded = std::any_of(words().success.begin(), words().success.end(), says);
    // A page with neither kind of word stays open. If it holds both, success wins.
    if (!succeeded && !says("failed")) return;
    client().log(words().name + std::string(succeeded ? " Successful!" : " Failed!"));
    callLater(words().closesAfter, [this] { onWebviewHided(); });
}

bool PaymentPage::WebView_OnShouldClose() {
    client().log("WebView_OnShouldClose");
    onWebviewHided();
    return true;
}

void PaymentPage::onWebviewHided() {
    auto& box = the<Box_WebPage>();
    // Several ways of closing can follow one another; after the first the box is closed and the
    // others end here, so there is one lookup.
    if (!box.IsOpen()) return;
    cancelCalls();
    // Must be taken before the lookup, as the answer is compared with it.
    playerOldGems = GlobalVariables::Player().gems;
    lookUp().letGo();
    box.Close();
}

// Until he has seen what he has bought, he may buy it again.
Task<> PaymentPage::lookUp() {
    // The flag lives in the lambda and is true for the first request alone: that one is veiled,
    // the repeated ones are quiet.
    auto asking = untilAnswered([bFirst = true]() mutable {
        return OV_Player::GetPlayerInfo(std::exchange(bFirst, false) ? Reply().veiled() : Reply().quietly());
    });
    const WebRequest reply = co_await std::move(asking);
    callbackPlayerInfo(reply);
}

void PaymentPage::callbackPlayerInfo(const WebRequest& reply) {
    // If 100 gems became 600, the gems of the pack are announced, not the difference of 500.
    if (reply.responseCode == 200 && GlobalVariables::Player().gems > playerOldGems)
        OV_IAPManager::Congratulate(pack.gems);
}
