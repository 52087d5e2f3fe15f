/*
 * Offers the ways to reach customer service, all taken from one configured list. Show copies that
 * list into numberLists and fits the buttons to its length, and open and call check their index
 * against it, so a missing entry does nothing.
 */
#include "client/lobby/Box_CustomerService.h"

#include "client/core/MyConfigurationsManager.h"
#include "client/payments/OV_IAPManager.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/variants/Box_TamrelRules.h"
#include "engine/device/device.h"

SCRIPT(Box_CustomerService, HUDBox, btnCustomerServices, txtPayments, onGameRules, onFacebookPage, onFacebookChat,
       onCallPhone01, onCallPhone02, onCallPhone03)

static constexpr std::size_t firstPhone = 2;

void Box_CustomerService::Show() {
    HUDBox::Show();
    numberLists = the<MyConfigurationsManager>().GetCustomerServiceNumbers();
    std::size_t entry = 0;  // the first button is always there
    for (auto* button : btnCustomerServices) {
        // The first button has no entry, so button n stands for entry n - 1: with 3 entries,
        // buttons 0 to 3 are shown.
        button->object().setActive(entry <= numberLists.size());
        // Buttons 1 and 2 keep their own label, since their entries only complete a link.
        if (entry > firstPhone && entry <= numberLists.size()) button->Text(numberLists[entry - 1]);
        ++entry;
    }
    const std::string open = the<OV_IAPManager>().payments.open();
    txtPayments->object().setActive(!open.empty());
    txtPayments->Text(translated("ID_OpenPayments") + open);
}

void Box_CustomerService::onGameRules() {
    Hide();
    the<Box_TamrelRules>().Show();
}

void Box_CustomerService::open(const char* address, std::size_t entry) {
    if (entry < numberLists.size()) client().device->open(address + numberLists[entry]);
}
void Box_CustomerService::onFacebookPage() { open("fb://page/", 0); }
void Box_CustomerService::onFacebookChat() { open("fb://messaging/", 1); }

void Box_CustomerService::call(std::size_t entry) {
    if (entry < numberLists.size()) OV_NativeWrapper::CallPhone(numberLists[entry], true);
}
