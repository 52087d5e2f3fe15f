/*
 * Lists requests to join the clan, either handed in or fetched ten at a time, and shows objEmpty
 * when there are none.
 */
#include "client/social/Box_CheckClanRequests.h"

#include "client/social/fillList.h"

SCRIPT(Box_CheckClanRequests, BottomTabBox, adapterItems, objEmpty, onAllAnswered)
SCRIPT(Box_ClanRequests, Box_CheckClanRequests)

void Box_CheckClanRequests::Show(const Json& requests) {
    // The base is named because this class's own Show() would also send a request.
    BottomTabBox::Show();
    objEmpty->setActive(requests.empty());
    adapterItems->ResetItems(std::vector<OV_ClanRequest>(requests.begin(), requests.end()));
}

void Box_CheckClanRequests::Show() {
    BottomTabBox::Show();
    OV_Clan::GetAllClanRequests({"", "", 0, 10, ""}, answerTo(this, &Box_CheckClanRequests::callbackRequests).awaited())
        .letGo();
}

void Box_CheckClanRequests::Forget() {
    adapterItems->ResetItems({});
    // An emptied list is not yet an answer, so the sign for nobody is hidden.
    objEmpty->setActive(false);
}

void Box_CheckClanRequests::callbackRequests(const WebRequest& request) {
    fillList(*adapterItems, request, objEmpty.get());
}
