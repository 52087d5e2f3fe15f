#pragma once
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"

struct WebRequest;

// Proves a Telenor number with a one-time password, in two steps.
class Box_TelenorPayment : public HUDBox {
public:
    static Box_TelenorPayment* instance() { return sceneSingleton<Box_TelenorPayment>(); }

    using HUDBox::Show;
    void Show() override;
    void onSubmitPhoneNumber();
    void onSubmitOTP();
    void onReEnterPhoneNumber();

    Ref<UI_InputField> inputPhoneNum, inputOTP;
    Ref<UI_Button> btnSubmitPhoneNumber, btnSubmitOTP;
    Ref<UI_Button> bnReEnterPhoneNumber;  // counts the seconds until it can be used

private:
    enum Step { Number, Code };
    void take(Step);
    void allowReEntry();
    Routine countDown();
    void callbackCode(const WebRequest&);
    Task<> verify(std::string number, std::string code);
};
