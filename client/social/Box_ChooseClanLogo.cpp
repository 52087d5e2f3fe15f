/*
 * Shows the clan logos in two tabs, the default ones and those of a pack sold for gems. Each tab
 * method sets logo_type, shows or hides the purchase part and has ShowLogos rebuild the buttons,
 * telling each whether it is owned. A chosen logo comes back as the event onClanLogoChanged, on
 * which this box returns to Box_CreateClan; that box listens to the same event and takes the
 * picture.
 */
#include "client/social/Box_ChooseClanLogo.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Utility.h"
#include "client/payments/OV_IAPManager.h"
#include "client/social/Box_CreateClan.h"
#include "client/social/ClanLogoButton.h"
#include "client/ui/IconManager.h"
#include "client/ui/Notices.h"
#include "client/ui/SpawnManager.h"

SCRIPT(Box_ChooseClanLogo, HUDBox, toggleDefault, togglePack01, btnBuyPack, objBuyPack, parentItems, txtFee, packPrice,
       onDefault, onPack01, onBuyPack)

static constexpr int firstOfPack = static_cast<int>(ClanLogoType::icon_clan_pack01_01),
                     logos = static_cast<int>(ClanLogoType::Max);

static bool ownsPack() {
    const Json packs = OV_Utility::ParseArray(GlobalVariables::Player().custom_data, "clan_logo_packs");
    return std::find(packs.begin(), packs.end(), "pack_01") != packs.end();
}

void Box_ChooseClanLogo::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    OV_Events::onClanLogoChanged += {this, &Box_ChooseClanLogo::onClanLogoChanged};
}

void Box_ChooseClanLogo::Show() {
    HUDBox::Show();
    toggleDefault->ToggleOnOff(true);
    // Called by hand, so the default logos are drawn whether or not the toggle reports the change.
    onDefault();
    txtFee->Text(std::to_string(packPrice));
}

void Box_ChooseClanLogo::onBack() {
    HUDBox::onBack();
    the<Box_CreateClan>().Show();
}

void Box_ChooseClanLogo::onDefault() {
    logo_type = "default";
    objBuyPack->setActive(false);
    // The upper bound is excluded, so firstOfPack opens the pack's range and no logo is in both
    // tabs. This relies on the enum listing the default logos first.
    ShowLogos(0, firstOfPack, true);
}

void Box_ChooseClanLogo::onPack01() {
    logo_type = "pack01";
    const bool bOwned = ownsPack();
    objBuyPack->setActive(!bOwned);
    ShowLogos(firstOfPack, logos, bOwned);
}

void Box_ChooseClanLogo::ShowLogos(int from, int below, bool bOwned) {
    for (auto* button : buttons) button->DeSpawn();
    buttons.clear();
    auto& pool = the<SpawnManager>();
    for (int logo = from; logo < below; ++logo) {
        auto* button = pool.SpawnClanLogoButton(*parentItems);
        if (!button) return;
        button->Initialise(nameOf(static_cast<ClanLogoType>(logo)), bOwned);
        buttons.add(button);
    }
}

// ---- the pack

void Box_ChooseClanLogo::onBuyPack() {
    // Exactly packPrice gems are enough: 200 pass at a price of 200, 199 do not.
    if (GlobalVariables::Player().gems < packPrice) return Notices::Toast("ID_NotEnoughGems");
    runBuyPack().letGo();
}

// The price brings the pack; the request after it finds it there.
Task<> Box_ChooseClanLogo::runBuyPack() {
    const Waiting sign(Waiting::Veil);
    btnBuyPack->SetInteractable(false);
    auto paying = the<OV_IAPManager>().Order("icon_pack", "pack_01", "gems", packPrice);
    const WebRequest paid = co_await std::move(paying);
    if (paid.responseCode == 200) {
        OV_Player::PushRemoveToCustomDataArray("me", {"bought_icon_packs", "pack_01", ""}, false, "push",
                                               "clan_logo_packs", "pack_01")
            .letGo();
        // The player may have changed tabs during the wait; redrawing then would put the pack's
        // logos under the default tab.
        if (logo_type == "pack01") onPack01();
        Notices::Toast("ID_LogoPackBought");
    }
    btnBuyPack->SetInteractable(true);
}
