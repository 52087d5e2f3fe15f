#pragma once
#include "client/ui/HUDBox.h"

// A one-line notice that hides itself after 2 s; a later notice takes the place of an earlier one.
class Box_Toast : public HUDBox {
public:
    static Box_Toast* instance() { return sceneSingleton<Box_Toast>(); }

    using HUDBox::Show;
    void Show(const std::string& strText, bool bLocalise);  // ids and plain texts alike

    Ref<FontSelector> txtToast;

private:
    void place();
};
