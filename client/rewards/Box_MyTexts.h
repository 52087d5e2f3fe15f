#pragma once
#include "client/ui/Adapter_Items.h"
#include "client/ui/BottomTabBox.h"

// The player's own phrases for the chat at the tables.
class Box_MyTexts : public BottomTabBox {
public:
    static Box_MyTexts* instance() { return sceneSingleton<Box_MyTexts>(); }

    using HUDBox::Show;
    void Show() override;
    void OnScriptEnable() override;
    void onBack() override;
    void onAddText();
    void textUpdatedEvent(bool);
    void Forget() override;
    virtual void callbackItems(const WebRequest& request);

    Ref<Adapter_MyTextItems> adapterItems;
    Ref<UI_Button> btnAddText;
    std::vector<OV_PlayerText> items;
    Ref<SceneObject> objEmpty;  // shown while there is nothing to list
};
