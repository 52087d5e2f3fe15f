#pragma once
#include "client/ui/HUDBox.h"

// The rules, and the ways to reach the house: its page, its chat and up to three telephone lines.
class Box_CustomerService : public HUDBox {
public:
    static Box_CustomerService* instance() { return sceneSingleton<Box_CustomerService>(); }

    using HUDBox::Show;
    void Show() override;
    void onGameRules();
    void onFacebookPage();
    void onFacebookChat();
    void onCallPhone01() { call(2); }
    void onCallPhone02() { call(3); }
    void onCallPhone03() { call(4); }

    Refs<UI_Button> btnCustomerServices;
    Ref<FontSelector> txtPayments;         // what was paid and has not been credited
    std::vector<std::string> numberLists;  // the page, the chat, then the telephone numbers

private:
    void call(std::size_t entry);
    void open(const char* address, std::size_t entry);
};
