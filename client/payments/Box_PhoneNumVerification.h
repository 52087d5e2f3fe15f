#pragma once
#include "client/payments/TelecomType.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"
#include "client/ui/UI_ToggleButton.h"

struct WebRequest;

// Asks for a phone number and for the code that proves it.
class Box_PhoneNumVerification : public HUDBox {
public:
    static Box_PhoneNumVerification* instance() { return sceneSingleton<Box_PhoneNumVerification>(); }

    using HUDBox::Show;
    // With bAutoPay the operator's payment goes on once the number is proved.
    void Show(TelecomType telecomType, bool bAutoPay);

    void onOoredoo();
    void onTelenor();
    void onMPT();
    void onMyTel();
    void onSend();
    void onCodeNoteReceive();  // the player got no code
    void onVerify();
    void onSkip();  // pays without a proof
    void onMessageBoxOKClicked(int returnedCode);
    void onVerificationCodeReceived(const std::string& code);
    void VerifyCode(const std::string& code);
    bool IsPhoneValid(TelecomType type) const;

    void OnScriptEnable() override;

    Ref<UI_ToggleButton> toggleTelenor, toggleOoredoo, toggleMPT, toggleMyTel;
    Ref<UI_Button> btnSend, btnCodeNoteReceive, btnVerify;
    Ref<UI_InputField> inputPhoneNum, inputVerificationCode;
    TelecomType telecomType = TelecomType::Ooredoo;
    bool bAutoPay = true;

private:
    void choose(TelecomType);
    void allowNumber(bool);
    void warn(const char* title, const char* text);
    void pay();
    void callbackCode(const WebRequest&);
    void callbackVerified(const WebRequest&);
    bool bVerifying = false;
};
