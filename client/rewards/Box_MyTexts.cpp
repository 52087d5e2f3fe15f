/*
 * Shows the player's phrases through a list adapter. Show and the text event share one query, and
 * a good answer rebuilds items, resets the adapter from them and scrolls to the top.
 */
#include "client/rewards/Box_MyTexts.h"

#include "client/core/OV_Events.h"
#include "client/lobby/Box_MoreProfile.h"
#include "client/rewards/Box_AddText.h"
#include "client/ui/Notices.h"

SCRIPT(Box_MyTexts, BottomTabBox, adapterItems, btnAddText, objEmpty, onAddText)

void Box_MyTexts::OnScriptEnable() {
    BottomTabBox::OnScriptEnable();
    // Lets a change to a phrase reload the list without the box being reopened.
    OV_Events::textUpdatedEvent += {this, &Box_MyTexts::textUpdatedEvent};
}

void Box_MyTexts::Forget() {
    items.clear();
    adapterItems->ResetItems({});
    objEmpty->setActive(false);
}

void Box_MyTexts::Show() {
    BottomTabBox::Show();
    // The handler doubles as the loader; its flag is not read.
    textUpdatedEvent(true);
}

void Box_MyTexts::textUpdatedEvent(bool) {
    OV_PlayerText::GetPlayerTexts({"updated_at", "desc", 0, 30, "title,title_zawgyi"},
                                  answerTo(this, &Box_MyTexts::callbackItems).awaited())
        .letGo();
}

void Box_MyTexts::callbackItems(const WebRequest& request) {
    if (request.responseCode != 200) return;
    items.clear();
    for (auto& record : OV_Resource::LoadJArray(request.text)) items.emplace_back(record);
    adapterItems->ResetItems(items);
    objEmpty->setActive(items.empty());
    // Item 0 exists only in a filled list, so an empty one is not scrolled.
    if (!items.empty()) adapterItems->ScrollTo(0);
}

void Box_MyTexts::onAddText() { the<Box_AddText>().Show(OV_PlayerText()); }

void Box_MyTexts::onBack() {
    BottomTabBox::onBack();
    the<Box_MoreProfile>().Show();
}
