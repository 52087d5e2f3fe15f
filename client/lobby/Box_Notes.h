/*
 * Declares the box that lists notes, either from a fresh answer or from the array that an earlier
 * answer has left behind.
 */
#pragma once
#include "client/core/Newest.h"
#include "client/ui/Adapter_Items.h"
#include "client/ui/BottomTabBox.h"

// News from the house. Asked for once a run.
class Box_Notes : public BottomTabBox {
public:
    static Box_Notes* instance() { return sceneSingleton<Box_Notes>(); }

    using HUDBox::Show;
    void Show() override;
    void onBack() override;
    void callbackItems(const WebRequest& request);
    void LoadFromCache(const Json& dataList);

    Ref<Adapter_NoteItems> adapterItems;

private:
    Newest newest;
};
