/*
 * Describes one prize by kind, amount and picture names; started() reads them once, so they must
 * be set before it.
 */
#pragma once
#include "engine/engine.h"

class FontSelector;

enum class JackpotItemType { Gems, Coins, Spin, Bill1000, Bill3000 };
// Must list the same names as the enum above.
NAMES(JackpotItemType, Gems, Coins, Spin, Bill1000, Bill3000)

// One prize on the jackpot wheel.
class JackpotItem : public Script {
public:
    void started() override;

    JackpotItemType jackpotItemType = JackpotItemType::Gems;
    std::string spriteCoins = "coin", spriteGems = "gem", spriteSpin = "icon-wheel", spriteBill1000 = "icon-phone";
    std::int32_t amount = 0;
    Ref<Picture> imgIcon;
    Ref<FontSelector> txtAmount;
};
