/*
 * Lists the ways to pay for the chosen pack. Show names the pack and builds the first list,
 * filtered by platform and by the network's country; LoadOtherPayments puts a second list in its
 * place. bIsOtherPayments tells which one stands, and with it whether back returns to the first
 * list or leaves for the shop. The pack is read from GlobalVariables::iapItem, which may be empty.
 */
#include "client/payments/Box_PaymentProviders.h"

#include <fmt/format.h>

#include "client/core/ConfigurationsManager.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Telecom.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_Shop.h"
#include "client/payments/OV_IAPManager.h"
#include "client/payments/ProviderItem.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/fillRows.h"

SCRIPT(Box_PaymentProviders, HUDBox, txtTitle, txtAmount, parentItems)

static constexpr float highestPrice = 10000;  // what goes through a telephone bill
static constexpr int leastForCard = 1000;

// No pack counts as 0, which stays under the highest price, so the channels are still listed.
static float price() { return GlobalVariables::iapItem ? GlobalVariables::iapItem->localised_price : 0; }

void Box_PaymentProviders::Show() {
    HUDBox::Show();
    OV_IAPManager::InitialiseCODAPayment(OV_NativeWrapper::NetworkCountryISO());
    ShowPack();
    InitiliseTelecomPayments();
}

void Box_PaymentProviders::ShowPack() {
    const auto& pack = GlobalVariables::iapItem;
    // The English sentence is itself the text to translate. 100 gems of type gem at 1000 read
    // "Buying 100 gem(s) for 1000Ks" on a network in mm, and with a dollar sign elsewhere.
    const char* title =
        OV_NativeWrapper::NetworkCountryISO() == "mm" ? "Buying {0} {1}(s) for {2}Ks" : "Buying {0} {1}(s) for ${2}";
    txtTitle->Text(
        pack ? translated(title, {std::to_string(pack->gems), pack->iap_type, fmt::format("{}", pack->localised_price)})
             : "Buying Promotion Package");
    txtAmount->Text(pack ? std::to_string(pack->gems) : "Package");
}

// It gives way to the shop, where it was opened.
void Box_PaymentProviders::Hide() {
    HUDBox::Hide();
    // Opened from another menu than these two, the box just closes.
    if (GlobalVariables::lastMenu == MenuType::ShopMenu)
        the<Box_BottomBar>().GoToStore(ShopItemType::Gems);
    else if (GlobalVariables::lastMenu == MenuType::MainMenu)
        the<MainMenuManager>().CreateBox(MenuType::MainMenu);
}

void Box_PaymentProviders::onBack() {
    if (bIsOtherPayments) return InitiliseTelecomPayments();
    Hide();
    auto& shop = the<Box_Shop>();
    // Hide may have brought the shop up already, so it is shown only if it does not yet take
    // input.
    if (!shop.canvasGroup->interactable) shop.Show(ShopItemType::Gems);
}

// Both list builders call this first; without it the new rows would join the old ones. The list
// also returns to its start, where it has a scroll area.
void Box_PaymentProviders::ClearProvideritems() {
    giveBack(providerList);
    if (auto* list = parentItems->get<ScrollArea>()) list->toStart();
}

void Box_PaymentProviders::AddItem(const OV_Telecom& channel) {
    auto* row = the<SpawnManager>().SpawnProviderItem(*parentItems);
    // Without a row this channel is left out and the others still follow.
    if (!row) return;
    row->Initialise(channel);
    providerList.add(row);
}

// A plain search within the text: "mm" is found in "mm,th". An empty country is found in each
// list, the excluded one too, so it is offered nothing outside test payments.
static bool has(const std::string& codes, const std::string& code) { return codes.find(code) != std::string::npos; }

// Cards are sold for 1000 kyats and more.
static bool isPayable(const OV_Telecom& channel) {
    // Only these two types have a least price: a pack at 500 hides them, one at 1000 shows them,
    // and so does no pack hide them.
    if (channel.type != "topup_cards" && channel.type != "telenor_topup_card") return true;
    const auto& pack = GlobalVariables::iapItem;
    return pack && OV_Utility::ParseInt(pack->price, "mm") >= leastForCard;
}

static Json channels() {
    // Applies to both lists and to cards as well: exactly 10000 still passes, anything above
    // leaves the list empty.
    return price() > highestPrice ? Json::array() : the<ConfigurationsManager>().GetTelcomPayments();
}

void Box_PaymentProviders::InitiliseTelecomPayments() {
    ClearProvideritems();
    bIsOtherPayments = false;
    const std::string country = OV_NativeWrapper::NetworkCountryISO();
    const bool bTest = the<OV_Config>().bTestPayments;
    for (auto& entry : channels()) {
        const OV_Telecom channel(entry);
        const bool isOffered = channel.published && has(channel.platforms, "android") &&
                               has(channel.network_codes, country) && !has(channel.excluded_network_codes, country);
        // Test payments pass over the publishing, platform and country checks, but not the least
        // price for cards.
        if ((bTest || isOffered) && isPayable(channel)) AddItem(channel);
    }
}

void Box_PaymentProviders::LoadOtherPayments() {
    ClearProvideritems();
    bIsOtherPayments = true;
    for (auto& entry : channels()) {
        const OV_Telecom channel(entry);
        // The three numbers are noted before the check below, so an unpublished channel sets its
        // number too. If a type comes twice, the later one stays.
        if (channel.type == "ooredoo") GlobalVariables::curOoredooNum = channel.number;
        if (channel.type == "telenor") GlobalVariables::curTelenorNum = channel.number;
        if (channel.type == "mpt") GlobalVariables::curMPTNum = channel.number;
        // Platform, country and least price are not asked here, unlike in the first list.
        if (channel.published && channel.type != "telenor_billing" && channel.type != "others" &&
            channel.type != "coda")
            AddItem(channel);
    }
}
