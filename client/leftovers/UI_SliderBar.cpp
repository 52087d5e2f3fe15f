/*
 * A menu bar that slides in and out with a list of rows, built from a JSON asset at the start or
 * from plain titles through AddItems. A click on a row runs from MoreItem::onItemClicked through
 * onSelected to UI_SliderBar::onClicked, which hides the bar, calls the listener and then
 * OnSelectionChanged. Showing and hiding both go through rests, which clears bClickable; while it
 * is false, ShowSlider and CancelledOnScreen do nothing.
 */
#include "client/leftovers/UI_SliderBar.h"

#include "client/core/OV_Utility.h"
#include "client/ui/Messenger.h"
#include "client/ui/UI_Button.h"
#include "engine/interface/input.h"
#include "engine/storage/files.h"
#include "engine/storage/folders.h"

SCRIPT(MoreItem, PoolObject, txtTitle, btnItem, imgIcon, onItemClicked)
SCRIPT(btnMoreItem, PoolObject, txtTitle, btnMore, onMore)
SCRIPT(UI_SliderBar, MenuUIItem, listener, uiGrid, btnAccountPage, txtConfig, txtAccountName, txtAccountStatus,
       onAccountPage)

void MoreItemInfo::SetData(const Json& table) {
    title = OV_Utility::ParseString(table, "title");
    onClicked = OV_Utility::ParseString(table, "onClicked");
    // Max stands for no icon: MoreItem::Initialise gives such an entry an empty sprite and does
    // not use Max as an index.
    iconType = IconType::Max;
    parseAnyCase(OV_Utility::ParseString(table, "icon"), iconType);
}

void MoreItem::Initialise(SceneObject* toTell, int, const MoreItemInfo& entry) {
    itemInfo = entry;
    listener = toTell;
    txtTitle->Text(entry.title);
    const bool bIcon = entry.iconType != IconType::Max;
    imgIcon->sprite = bIcon ? MenuResources::Icons[static_cast<std::size_t>(entry.iconType)] : "";
}
void MoreItem::Modify(const MoreItemInfo& entry) { txtTitle->SetText(entry.title); }
void MoreItem::onItemClicked() {
    // The callback takes the listener's place. AddItem sets it, and UI_SliderBar::onClicked calls
    // the listener itself, so a click gets there once.
    if (onSelected) return onSelected(itemInfo);
    if (listener) listener->call(itemInfo.onClicked);
}

void btnMoreItem::Initialise(const std::string&, const std::string& title, const std::string& chosen, SceneObject& to) {
    txtTitle->Text(title);
    message = chosen;
    listener = &to;
}
void btnMoreItem::onMore() {
    if (listener) listener->call(message);
}

// ---- the menu

void UI_SliderBar::Started() {
    MenuUIItem::Started();
    // Without a config the bar starts with no rows and waits for AddItem or AddItems.
    if (!txtConfig.empty())
        for (int index = 0; auto& entry : OV_Resource::LoadJArray(readFile(assetPath(txtConfig))))
            AddItem(index++, MoreItemInfo(entry));
    panel->alpha = 0;
    rests();
}
void UI_SliderBar::enabled() {
    Messenger<TouchInfo>::AddListener("CancelledOnScreen", {this, &UI_SliderBar::CancelledOnScreen});
}

void UI_SliderBar::AddItem(int index, const MoreItemInfo& data) {
    auto* row = build(*uiGrid, "MoreItem").get<MoreItem>();
    row->Initialise(listener, index, data);
    // The lambda holds a plain this, so a row must not be clicked once the bar is gone.
    row->onSelected = [this](auto& entry) { onClicked(entry); };
    items.add(row);
}
void UI_SliderBar::AddItems(const std::vector<std::string>& titles) {
    ClearItems();
    // Rows made from plain titles share the message "onClicked", so a receiver of the entry tells
    // them apart by title.
    for (int index = 0; auto& title : titles) AddItem(index++, {title, IconType::Max, Colour(), "onClicked"});
    selectedIndex = 0;
}
void UI_SliderBar::ClearItems() {
    // The objects are destroyed before the list is emptied, because the list holds the pointers
    // that lead to them.
    for (auto* row : items) row->object().destroy();
    items.clear();
}
void UI_SliderBar::ModifyItem(int index, const MoreItemInfo& newData) {
    if (auto* row = items[index]) row->Modify(newData);
}

void UI_SliderBar::ShowSlider(float time) {
    if (!bClickable) return;
    // Calling this while the bar is showing closes it, so one button can serve for both.
    if (bShowing) return HideSlider(time);
    GlobalVariables::bShowingPopupBox = true;
    Show(time, 1);
    MoveUIObjectTo({-125, 0, 0}, Ease::outQuart, 0.3f, false);
    rests();
}
void UI_SliderBar::HideSlider(float time) {
    Hide(time);
    MoveUIObjectTo({-1200, 0, 0}, Ease::outQuart, 0.2f, false);
    rests();
    // The delay equals the 0.2 of the slide above, so HidePopupBox waits until the bar has moved
    // away.
    callLater(0.2, [this] { HidePopupBox(); });
}
// One movement at a time.
void UI_SliderBar::rests() {
    bClickable = false;
    callLater(0.1, [this] { MakeClickable(); });
}

void UI_SliderBar::eachFrame() {
    // The Back key does not look at bClickable, so it closes the bar even while it rests after a
    // movement.
    if (bShowing && client().input->wentDown(Key::Back)) HideSlider(0.5f);
}
void UI_SliderBar::CancelledOnScreen(const TouchInfo&) {
    // Checking bClickable makes a touch just after a movement have no effect, so the touch that
    // opened the bar does not close it at once.
    if (bShowing && bClickable) HideSlider(0.1f);
}

void UI_SliderBar::onClicked(const MoreItemInfo& entry) {
    HideSlider(0.5f);
    if (listener) listener->call(entry.onClicked);
    if (OnSelectionChanged) OnSelectionChanged(entry);
}
