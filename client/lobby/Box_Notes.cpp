#include "client/lobby/Box_Notes.h"

#include "client/core/GlobalVariables.h"
#include "client/lobby/Box_MoreProfile.h"
#include "client/ui/Box_BusyIndicator.h"

SCRIPT(Box_Notes, BottomTabBox, adapterItems)

void Box_Notes::Show() {
    BottomTabBox::Show();
    if (!GlobalVariables::dataArrayNotes.empty()) return LoadFromCache(GlobalVariables::dataArrayNotes);
    if (auto* busy = Box_BusyIndicator::instance()) busy->ShowWithoutBackground();
    OV_Note::GetNotes("updated_at", "desc", 0, 10, "title,description,images", newest(this, &Box_Notes::callbackItems))
        .letGo();
}

void Box_Notes::callbackItems(const WebRequest& request) {
    if (auto* busy = Box_BusyIndicator::instance()) busy->Hide();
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
    if (auto* menu = Box_MoreProfile::instance()) menu->Show();
}
