#include "client/rewards/Box_MyTexts.h"

#include "client/core/Request.h"

SCRIPT(Box_MyTexts, BottomTabBox)

void Box_MyTexts::Show() { NOT_BUILT(); }
void Box_MyTexts::Started() { NOT_BUILT(); }
void Box_MyTexts::OnScriptEnable() { NOT_BUILT(); }
void Box_MyTexts::OnScriptDisable() { NOT_BUILT(); }
void Box_MyTexts::onBack() { NOT_BUILT(); }
void Box_MyTexts::onAddText() { NOT_BUILT(); }
void Box_MyTexts::textUpdatedEvent(bool) { NOT_BUILT(); }
void Box_MyTexts::callbackItems(const WebRequest&) { NOT_BUILT(); }
