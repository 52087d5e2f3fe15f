/*
 * Fills a pooled row from one sale; each of the four pictures is set every time, so nothing of an
 * earlier sale stays visible.
 */
#include "client/rewards/ReferralSaleItem.h"

SCRIPT(ReferralSaleItem, PoolObject, objCoin, objGem, objAvailable, objClaimed, txtCommision)

void ReferralSaleItem::FillData(const OV_Sale& shown) {
    sale = shown;
    const std::string& type = sale.iap_item.iap_type;
    // The commission is a twentieth: 20000 credits give 1000.
    txtCommision->Text(std::to_string(sale.iap_item.credits / 20));
    objClaimed->setActive(sale.referral_claimed);
    objAvailable->setActive(!sale.referral_claimed);
    objCoin->setActive(type == "coin" || type == "coins");
    objGem->setActive(type == "gem" || type == "gems");
}
