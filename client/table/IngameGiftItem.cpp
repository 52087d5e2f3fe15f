#include "client/table/IngameGiftItem.h"

#include <cmath>

#include "client/core/OV_Extensions.h"
#include "client/core/OV_Utility.h"
#include "client/ui/UI_Image.h"

SCRIPT(IngameGiftItem, PoolObject, imgIcon, defaultSprite)

void IngameGiftItem::Intialise(const std::string& giftInfo, Vec3 endPos) {
    imgIcon->Show(OV_Utility::ParseString(OV_Extensions::toHashtable(giftInfo), "image_url"), defaultSprite);
    object().rotation = 0;
    object().tweenScale(1, 0.3f).ease(Ease::outQuart);
    object().tweenPosition(endPos.xy(), 0.5f).after(0.5).ease(Ease::outQuad);
    // A shake of up to 60 degrees, ten times to and fro, that dies down.
    object()
        .tweenValue(0, 1, 1,
                    [this](float part) { object().rotation = 60 * (1 - part) * std::sin(part * 10 * 2 * 3.14159265f); })
        .after(2.5);
    callLater(3, [this] {  // also when its seat is off by then
        if (object().active()) DeSpawn();
    });
}
