/*
 * Lists the phrases of four packs for use at the table and sells three of them for gems. Show
 * refills the lists and then the buy buttons. A purchase goes through Buy, which checks the gems
 * and sets curChatPack, to the coroutine Pay, which clears it when the answer is in. A clicked
 * phrase arrives by Messenger at onChatItemClicked, which leaves the box and shows the phrase at
 * the avatars. Ownership is read afresh from the player's custom_data whenever Owns is called.
 */
#include "client/social/Box_ChatPack.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/catalogue/OV_ChatMessage.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Utility.h"
#include "client/payments/OV_IAPManager.h"
#include "client/social/ChatPackItem.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/IngameMenuManager.h"
#include "client/text/Localisation.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"
#include "client/ui/OV_SpawnManager.h"

SCRIPT(Box_ChatPack, HUDBox, parentBasic, parentPro, parentAdvanced, parentExtreme, btnBuyPro, btnBuyAdvanced,
       btnBuyExtreme, onBuyPro, onBuyAdvanced, onBuyExtreme)

bool Box_ChatPack::Owns(const std::string& pack) {
    // The basic pack counts as owned even when chat_packs is empty or lacks it.
    const Json owned = OV_Utility::ParseArray(GlobalVariables::Player().custom_data, "chat_packs");
    return pack == strBasicPack || std::ranges::find(owned, Json(pack)) != owned.end();
}

void Box_ChatPack::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    Messenger<std::string, std::string>::AddListener("onChatItemClicked", {this, &Box_ChatPack::onChatItemClicked});
}

void Box_ChatPack::Show() {
    HUDBox::Show();
    // Each call hands its price member by reference to the phrase lookup, so UpdateButtons, which
    // prints the prices, comes last.
    ShowPhrases(strBasicPack, parentBasic, gemsBasic);
    ShowPhrases(strProPack, parentPro, gemsPro);
    ShowPhrases(strAdvancedPack, parentAdvanced, gemsAdvanced);
    ShowPhrases(strExtremePack, parentExtreme, gemsExtreme);
    UpdateButtons();
}

void Box_ChatPack::ShowPhrases(const std::string& pack, SceneObject* parent, int& gems) {
    auto& configurations = the<MyConfigurationsManager>();
    auto& pool = the<OV_SpawnManager>();
    // Without a parent neither the list nor the price is touched.
    if (!parent) return;
    for (auto& old : parent->childList())
        if (old) pool.DespawnObject(old);
    for (auto& phrase : configurations.GetChatMessagesFromPack(pack, gems))
        if (auto* row = pool.SpawnChatPackItem(*parent))
            row->Initialise(pack, OV_IngameChatMessage(phrase).LocalisedMessage());
}

void Box_ChatPack::UpdateButtons() {
    const auto offer = [](UI_Button* button, const std::string& pack, int gems) {
        if (!button) return;
        button->Text(std::to_string(gems));
        button->object().setActive(!Owns(pack));
    };
    offer(btnBuyPro, strProPack, gemsPro);
    offer(btnBuyAdvanced, strAdvancedPack, gemsAdvanced);
    offer(btnBuyExtreme, strExtremePack, gemsExtreme);
}

// ---- buying

void Box_ChatPack::Buy(const std::string& pack, int gems) {
    if (!curChatPack.empty()) return;  // one at a time
    if (GlobalVariables::Player().gems < gems)
        return Notices::Message(nullptr, "ID_Warning", translated("ID_GemsNeeded", {std::to_string(gems)}),
                                MessageBoxType::OK_CANCEL, 2);
    // Set only after the gems check, so a refusal leaves the next purchase free.
    curChatPack = pack;
    Pay(pack, gems).letGo();
}

// The price brings the pack; the request after it finds it there.
Task<> Box_ChatPack::Pay(std::string pack, int gems) {
    const Waiting sign(Waiting::Veil);
    auto paying = the<OV_IAPManager>().Order("buy_chat_pack", pack, "gems", gems);
    const WebRequest paid = co_await std::move(paying);
    // Cleared whatever the answer, or a failed payment would block later calls of Buy.
    curChatPack.clear();
    if (paid.responseCode == 200) {
        OV_Player::PushRemoveToCustomDataArray("me", {"chat_pack", "buy", ""}, false, "push", "chat_packs", pack)
            .letGo();
        Notices::Tell("ID_Congratulations", "ID_ChatPackBought");
    }
    UpdateButtons();
}

// ---- saying one

void Box_ChatPack::onBack() {
    HUDBox::onBack();
    the<IngameMenuManager>().CreateBox(IngameMenuType::HUDMenu);
}

void Box_ChatPack::onChatItemClicked(std::string user_id, std::string message) {
    // Leaves first, so the HUD menu is asked for before the phrase appears.
    onBack();
    the<AvaterManager>().ShowChatMessage(user_id, message);  // to the others
    the<Box_MyAvater>().ShowChatMessage(user_id, message, "", "");
}
