#pragma once
#include "client/core/Request.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"

// The player's choice of a nickname: the first is free.
class Box_Nickname : public HUDBox {
public:
    static Box_Nickname* instance() { return sceneSingleton<Box_Nickname>(); }

    using HUDBox::Show;
    void Show(int requiredAmount);  // in gems
    void OnScriptEnable() override;
    void onPlayerRefresh(bool);
    void onSubmit();
    void callbackNickname(const WebRequest&);

    Ref<UI_InputField> inputFieldNickname;
    Ref<UI_Button> btnSubmit;
    Ref<FontSelector> txtPrice;
    int requiredAmount = 150;
};
