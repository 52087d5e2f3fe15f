/*
 * Sends three requests whose answer opens a further box, each once with Back pressed meanwhile and
 * once without. A row names the box that should follow and holds the functions that open the
 * asking box and send the request; one player goes through all six rounds on the same phone.
 */
#include <gtest/gtest.h>

#include "client/payments/Box_Shop.h"
#include "client/payments/ShopItem.h"
#include "client/rewards/Box_BankSetPassword.h"
#include "client/rewards/Menu_Bank.h"
#include "client/social/Box_CreateClan.h"
#include "client/ui/UI_InputField.h"
#include "engine/interface/input.h"
#include "tests/social/Company.h"

// On a slow line. Whoever has closed a box meanwhile stays where he has gone.
TEST(LateAnswers, OpenNothing) {
    const struct {
        const char* next;
        void (*opens)();
        void (*asks)();
    } boxes[] = {
        {"Box_PaymentProviders", [] { the<Box_Shop>().Show(); },
         [] { the<Box_Shop>().object().below<ShopItem>()[0]->onBuy(); }},
        {"Box_BankEnterPassword", [] { the<Box_BankSetPassword>().Show(&the<Menu_Bank>().object()); },
         [] {
             the<Box_BankSetPassword>().inputSetPassword->Text("123456");
             the<Box_BankSetPassword>().onSetBankPassword();
         }},
        {"Box_MyClan", [] { the<Box_CreateClan>().Show(); },
         [] {
             the<Box_CreateClan>().inputName->Text("Lions");
             the<Box_CreateClan>().onCreate();
         }},
    };
    Company people({"Aung"});
    for (auto& [next, opens, asks] : boxes)
        for (const bool bStays : {false, true}) {
            people[0].does(opens);
            people.waits(1);
            people[0].does(asks);
            if (!bStays) people[0].presses(Key::Back);
            people.waits(2);
            EXPECT_EQ(people[0].seesObject(next), bStays) << next;
        }
}
