/*
 * Shows one small gift and claims it for its receiver. onClaim starts a claim that runs on its own
 * and sends OnGiftClaimed upwards at once, without waiting for the answer. When the answer is
 * there, the player is fetched again.
 */
#include "client/rewards/MyIngameGiftItem.h"

#include "client/account/OV_Player.h"
#include "client/core/Asking.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/ui/Notices.h"

SCRIPT(MyIngameGiftItem, PoolObject, imgIcon, imgSender, txtName, txtAmount, objCoin, objGem, btnClaim, onClaim)

bool MyIngameGiftItem::bSentByMe() const {
    return ingameGiftTransaction.player_id_from == GlobalVariables::Player().my_id;
}

void MyIngameGiftItem::Initialise(const OV_IngameGiftTransaction& transaction, bool bSent) {
    ingameGiftTransaction = transaction;
    const OV_IngameGift& gift = transaction.ingameGift;
    // A gift with credits shows as coins, even if it holds gems too.
    const bool bCoins = gift.credits >= 1;
    txtName->Text(bSent ? transaction.receiver_name : transaction.sender_name);
    imgIcon->Show(OV_Utility::ParseString(gift.images, "icon_url_100"));
    objCoin->setActive(bCoins);
    objGem->setActive(!bCoins);
    // Half the value, rounded down: 25 credits show as 12.
    txtAmount->Text(std::to_string((bCoins ? gift.credits : gift.gems) / 2));
    // Goes by the sender's id and not by bSent, the same test that onClaim repeats.
    btnClaim->SetInteractable(!bSentByMe());
}

// The row has gone by then.
static Task<> claim(OV_IngameGiftTransaction given) {
    // The lambda holds its own copy of the gift, so it does not depend on the row.
    auto claiming = untilAnswered([given] {
        return OV_IngameGift::ClaimIngameGift(given.ingame_gift_id, {given.my_id, "", "", given.my_id});
    });
    co_await std::move(claiming);
    auto refreshing = OV_Player::GetPlayerInfo();  // the balance of the header
    co_await std::move(refreshing);
}

void MyIngameGiftItem::onClaim() {
    if (bSentByMe()) {
        Notices::Toast("ID_CantClaimSentGift");
        return;
    }
    // The claim gets its copy before the call upwards, whose receivers may let go of this row.
    claim(ingameGiftTransaction).letGo();
    object().callUpwards("OnGiftClaimed", ingameGiftTransaction);
}
