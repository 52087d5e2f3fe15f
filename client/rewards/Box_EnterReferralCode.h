#pragma once
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"

struct WebRequest;

// Asks a new player who brought him to the game.
class Box_EnterReferralCode : public HUDBox {
public:
    static Box_EnterReferralCode* instance() { return sceneSingleton<Box_EnterReferralCode>(); }

    void onEnterCode();
    void onDontAsk();
    void callbackRefereeCode(const WebRequest& request);

    Ref<UI_InputField> inputCode;
    Ref<UI_Button> btnEnterCode, btnDontAsk;
};
