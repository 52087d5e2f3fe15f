#pragma once
#include "client/payments/TelecomType.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_InputField.h"

// The number that pays, with its operator. Another one is proved first.
class Box_PhoneNumber : public HUDBox {
public:
    static Box_PhoneNumber* instance() { return sceneSingleton<Box_PhoneNumber>(); }

    using HUDBox::Show;
    void Show(TelecomType type, const std::string& phNo);
    void onBuy();
    void onChangePhone();
    bool IsPhoneValid() const;
    std::string ValidatePhone(std::string phNo) const;  // as it is dialled inside the country

    Ref<SceneObject> objOoredoo, objTelenor, objMPT, objMyTel;
    Ref<UI_Button> btnBuy, btnChangePhone;
    Ref<UI_InputField> inputPhoneNum;
    TelecomType telecomType = TelecomType::Ooredoo;
};
