/*
 * Lists the ten newest notes. Show fills the list at once from the global array or asks the
 * server, whose answer is stored in that array and then listed by the same LoadFromCache.
 */
#include "client/lobby/Box_Notes.h"

#include "client/core/GlobalVariables.h"
#include "client/lobby/Box_MoreProfile.h"

SCRIPT(Box_Notes, BottomTabBox, adapterItems)

void Box_Notes::Show() {
    BottomTabBox::Show();
    // An answer without notes leaves the array empty, so the next opening asks again.
    if (!GlobalVariables::dataArrayNotes.empty()) return LoadFromCache(GlobalVariables::dataArrayNotes);
    OV_Note::GetNotes({"updated_at", "desc", 0, 10, "title,description,images"},
                      newest(this, &Box_Notes::callbackItems).awaited())
        .letGo();
}

void Box_Notes::callbackItems(const WebRequest& request) {
    if (request.responseCode != 200) return;
    GlobalVariables::dataArrayNotes = OV_Resource::LoadJArray(request.text);
    LoadFromCache(GlobalVariables::dataArrayNotes);
}

void Box_Notes::LoadFromCache(const Json& dataList) {
    std::vector<OV_Note> items;
    for (auto& record : dataList) items.emplace_back(record);
    adapterItems->ResetItems(std::move(items));
    adapterItems->ScrollTo(0);
}

void Box_Notes::onBack() {
    BottomTabBox::onBack();
    the<Box_MoreProfile>().Show();
}
