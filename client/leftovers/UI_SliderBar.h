#pragma once
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Resource.h"
#include "client/ui/MenuResources.h"
#include "client/ui/MenuUIItem.h"
#include "client/ui/TouchInfo.h"

class FontSelector;
class UI_Button;

// An entry of the side menu: its title and the method that it calls.
struct MoreItemInfo {
    MoreItemInfo() = default;
    MoreItemInfo(std::string title, IconType iconType, Colour iconColor, std::string callbackMessage)
        : title(std::move(title)), onClicked(std::move(callbackMessage)), iconType(iconType), iconColor(iconColor) {}
    explicit MoreItemInfo(const Json& table) { SetData(table); }
    void SetData(const Json& table);

    std::string title, onClicked;
    IconType iconType = IconType::Max;  // none
    Colour iconColor;
};

class MoreItem : public PoolObject {
public:
    void Initialise(SceneObject* toTell, int index, const MoreItemInfo& entry);
    void Modify(const MoreItemInfo& entry);  // shows another title, and calls the same method
    void onItemClicked();

    Ref<FontSelector> txtTitle;
    Ref<UI_Button> btnItem;
    Ref<Picture> imgIcon;
    MoreItemInfo itemInfo;
    Ref<SceneObject> listener;                            // hears of a tap by the method that the entry names
    std::function<void(const MoreItemInfo&)> onSelected;  // in its place, of a bar's entry
};

class btnMoreItem : public PoolObject {
public:
    void Initialise(const std::string& icon, const std::string& title, const std::string& message, SceneObject& to);

    void onMore();

    Ref<FontSelector> txtTitle;
    Ref<UI_Button> btnMore;
    Ref<SceneObject> listener;
    std::string message;
};

// A side menu that slides in, with the entries of a file. Nothing opens it.
class UI_SliderBar : public MenuUIItem {
public:
    void ShowSlider(float time);  // or hides it again
    void HideSlider(float time);
    void AddItems(const std::vector<std::string>& titles);  // in place of those before
    void AddItem(int index, const MoreItemInfo& data);
    void AddItem(int index, std::string title, std::string callbackMessage, IconType iconType) {
        AddItem(index, {std::move(title), iconType, {}, std::move(callbackMessage)});
    }
    void ModifyItem(int index, const MoreItemInfo& newData);
    void ClearItems();
    void onClicked(const MoreItemInfo& entry);
    void onAccountPage() {}
    void CancelledOnScreen(const TouchInfo&);
    void MakeClickable() { bClickable = true; }
    void HidePopupBox() { GlobalVariables::bShowingPopupBox = false; }

    void Started() override;
    void enabled() override;
    void eachFrame() override;

    Ref<SceneObject> listener, uiGrid;
    Ref<UI_Button> btnAccountPage;
    std::string txtConfig;  // the file
    Ref<FontSelector> txtAccountName, txtAccountStatus;
    std::function<void(const MoreItemInfo&)> OnSelectionChanged;
    Refs<MoreItem> items;
    int selectedIndex = 0;

private:
    void rests();
    bool bClickable = true;
};
