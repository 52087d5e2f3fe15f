/*
 * Asks for the game events, last updated first, when the box is shown and hands them to the list
 * adapter. A failed answer leaves the list as it was.
 */
#include "client/lobby/Box_GameEvents.h"

SCRIPT(Box_GameEvents, ProfileTabBox, adapterItems, objEmpty)

void Box_GameEvents::Show() {
    ProfileTabBox::Show();
    InitialiseGameEvents();
}

void Box_GameEvents::InitialiseGameEvents() {
    OV_GameEvent::GetGameEvents("", {"updated_at", "desc", 0, 20, ""},
                                newest(this, &Box_GameEvents::callbackGameEvents).awaited())
        .letGo();
}

void Box_GameEvents::callbackGameEvents(const WebRequest& request) {
    if (request.responseCode != 200) return;
    std::vector<OV_GameEvent> items;
    for (auto& record : OV_Resource::LoadJArray(request.text)) items.emplace_back(record);
    // Has to come before the move below, after which items no longer tells whether there were
    // records.
    objEmpty->setActive(items.empty());
    adapterItems->ResetItems(std::move(items));
    adapterItems->ScrollTo(0);
}

void Box_GameEvents::Forget() {
    adapterItems->ResetItems({});
    objEmpty->setActive(false);
}
