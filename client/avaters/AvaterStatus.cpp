/*
 * Works out whether an avatar is worn, owned or for sale, and shows the matching signs, price and
 * title. The owned ids come from the signed-in player and the worn one from OV_Profile, so Show
 * has to be called again after either changes.
 */
#include "client/avaters/AvaterStatus.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/catalogue/OV_Avater.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/text/FontSelector.h"

SCRIPT(AvaterStatus, Script, objStatusBought, objStatusUsing, objStatusCost, objCoin, objGem, txtTitle, txtAmount)

static AvaterStatus::Status statusOf(const OV_Avater& avater, bool bInList) {
    const std::string worn = OV_Profile::AvaterID;
    const auto& owned = GlobalVariables::Player().avater_ids;
    if (std::find(owned.begin(), owned.end(), avater.my_id) != owned.end())
        return worn == avater.my_id ? AvaterStatus::Using : AvaterStatus::Bought;
    const bool bEverybodysFirst = avater.type == "Avater_006_Gatone";
    // An empty profile means that nothing was chosen yet, and this avatar counts as worn.
    if (bEverybodysFirst && worn.empty()) return AvaterStatus::Using;
    // Worn beside another avatar and not owned, it is Bought in the list but ForSale on its own
    // screen.
    return bEverybodysFirst && bInList ? AvaterStatus::Bought : AvaterStatus::ForSale;
}

AvaterStatus::Status AvaterStatus::Show(const OV_Avater& avater, bool bInList) {
    const Status status = statusOf(avater, bInList);
    objStatusUsing->setActive(status == Using);
    objStatusBought->setActive(status == Bought);
    objStatusCost->setActive(status == ForSale);
    objGem->setActive(avater.gems > 0);
    objCoin->setActive(avater.credits > 0);
    if (avater.gems > 0) txtAmount->Text(std::to_string(avater.gems));
    // The two prices share one text, so credits replace gems when both are set.
    if (avater.credits > 0) txtAmount->Text(std::to_string(avater.credits));
    txtTitle->SetText(OV_Utility::ParseString(avater.title, "mm"));
    return status;
}
