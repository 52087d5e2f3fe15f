/*
 * Fills a pooled row with a prize's title and picture; OnImageDownloaded then fits the picture to
 * its place.
 */
#include "client/rewards/RewardItem.h"

#include <algorithm>

#include "client/core/OV_Utility.h"
#include "engine/drawing/image.h"

SCRIPT(RewardItem, PoolObject, imgIcon, txtTitle, OnImageDownloaded)

std::string prizeName(const OV_Resource& prize) { return OV_Utility::ParseString(prize.title, "mm"); }

void showWhole(UI_Image& shown) {
    const auto* image = shown.imgIcon ? shown.imgIcon->image.get() : nullptr;
    // Without a picture, or with an empty one, the size stays as it is and nothing is divided by
    // zero.
    if (!image || !image->width() || !image->height()) return;
    Vec2& size = shown.imgIcon->object().rect.size;
    const Vec2 own(static_cast<float>(image->width()), static_cast<float>(image->height()));
    // The longer sides are matched: an image of 600 x 300 in a place of 150 x 150 becomes 150 x
    // 75, and a second call changes nothing.
    size = own * (std::max(size.x, size.y) / std::max(own.x, own.y));
}

void RewardItem::OnImageDownloaded() { showWhole(*imgIcon); }

void RewardItem::Initialise(const OV_Reward& shown) {
    reward = shown;
    imgIcon->AssignDefault(imgIcon->defaultSprite);
    imgIcon->LoadImage(OV_Utility::ParseString(reward.images, "icon_url_300"), false, &object());
    txtTitle->Text(prizeName(reward));
}
