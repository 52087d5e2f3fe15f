#include "client/rewards/Box_MyGifts.h"

#include "client/core/Request.h"

SCRIPT(Box_MyGifts, BottomTabBox)

void Box_MyGifts::Show() { NOT_BUILT(); }
void Box_MyGifts::Started() { NOT_BUILT(); }
void Box_MyGifts::onBack() { NOT_BUILT(); }
void Box_MyGifts::onReceived() { NOT_BUILT(); }
void Box_MyGifts::onSent() { NOT_BUILT(); }
void Box_MyGifts::callbackItems(const WebRequest&) { NOT_BUILT(); }
void Box_MyGifts::InitialiseItems(const Json&) { NOT_BUILT(); }
void Box_MyGifts::OnGiftClaimed(OV_IngameGiftTransaction) { NOT_BUILT(); }
