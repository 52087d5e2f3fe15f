#pragma once
#include "client/ui/UI_Button.h"

// Pays a pack of its own, for developers. No screen has it.
class TestPayments : public Script {
public:
    void onHiypay() { pay(false); }
    void onTestHitpay() { pay(true); }

    Ref<UI_Button> btnHiypay, btnTestHitpay;

private:
    void pay(bool bTest);
};

class EasyPoint_Test : public Script {};
