/*
 * Leads a new guest from the hub to the bank, sets and enters a PIN, and moves money between purse
 * and bank. The balances are compared after each exchange, also when the back-end's answer is lost
 * or the request refused. Each test starts on the closed bank screen, so those that move money
 * through the buttons have to call opens() first.
 */
#include "client/core/GlobalVariables.h"
#include "client/rewards/Box_DepositToBank.h"
#include "client/text/MyUtility.h"
#include "tests/rewards/Hub.h"

class BankScreen : public Hub {
protected:
    // The hub has signed in by now, but the button may lie outside the visible part, so it is
    // scrolled to before the tap.
    BankScreen() {
        scrollsTo("btnBank");
        phone.taps("btnBank");
        phone.waits(1);
    }
    void entersPIN(const std::string& pin) {
        phone.taps("inputEnterPassword");
        phone.types(pin);
        phone.taps("btnEnterBankPassword");
        phone.waits(1);
    }
    // Setting the PIN doesn't open the bank; it has to be entered once more.
    void opens() {
        phone.taps("btnEnterBank");
        phone.taps("inputSetPassword");
        phone.types("246810");
        phone.taps("btnSetBankPassword");
        phone.waits(1);
        entersPIN("246810");
    }
};

TEST_F(BankScreen, OpensForItsPINOnly) {
    phone.picture("bank");
    phone.taps("btnEnterBank");
    phone.taps("inputSetPassword");
    phone.types("12345");
    phone.taps("btnSetBankPassword");
    phone.waitsToSee("at least 6");
    phone.waits(3);
    // The five digits that were refused are still in the field, so one more makes it 123456.
    phone.taps("inputSetPassword");
    phone.types("6");
    phone.picture("bank-pin");
    phone.taps("btnSetBankPassword");
    phone.waits(1);
    const auto kept = phone.player().bank_password;
    // 24 characters are 16 bytes in Base64. The digits themselves must not be found in what is
    // kept.
    EXPECT_EQ(kept.size(), 24u);
    EXPECT_EQ(kept.find("123456"), kept.npos);

    entersPIN("123457");
    phone.waitsToSee("not right");
    EXPECT_FALSE(phone.seesObject("btnDepositCoins"));
    // A kept value that can't be decoded must leave the bank shut, and must not end the app.
    phone.does([] { GlobalVariables::Player().bank_password = "no Base64"; });
    phone.taps("btnEnterBankPassword");
    EXPECT_FALSE(phone.seesObject("btnDepositCoins"));
}

TEST_F(BankScreen, MovesMoneyToTheCoin) {
    opens();
    phone.picture("bank-opened");
    const auto purse = has(&OV_Player::credits);
    phone.taps("btnDepositCoins");
    phone.waits(1);
    // The box opens at its first step, 500 coins, and shows what would remain in the purse.
    EXPECT_TRUE(phone.sees(MyUtility::GetBankerCurrency(purse - 500)));
    phone.does([] { Box_DepositToBank::instance()->slider->Value(20); });
    phone.waits(0.1);
    phone.picture("bank-deposit");
    phone.taps("btnExchange");
    phone.waits(1);
    // 20 steps of 500 are 10000.
    EXPECT_EQ(has(&OV_Player::credits), purse - 10000);
    EXPECT_EQ(has(&OV_Player::bank_credits), 10000);

    // Nothing but the first step is chosen anew.
    losesAnswerTo("/bank/values");
    phone.taps("btnWithdrawCoins");
    phone.taps("btnExchange");
    phone.waits(1);
    // The first step of a withdrawal is 50 here: 10000 less 50 leaves 9950 in the bank. The
    // back-end did this although its answer was lost, so the client has to arrive at the same
    // numbers.
    EXPECT_EQ(has(&OV_Player::credits), purse - 9950);
    EXPECT_EQ(has(&OV_Player::bank_credits), 9950);

    refuses("/bank/values");
    phone.taps("btnWithdrawCoins");
    phone.taps("btnExchange");
    phone.waits(1);
    // A refused request moves nothing, so the bank still holds 9950.
    EXPECT_EQ(has(&OV_Player::bank_credits), 9950);

    phone.taps("btnWithdrawGems");  // there are none
    phone.waits(1);
    EXPECT_FALSE(phone.couldTap("btnExchange"));
}

// More than 32 bits, and more than a float tells apart.
TEST_F(BankScreen, CountsLargeBalancesExactly) {
    phone.does([] {
        // As a float this would become 5'000'000'512, since floats of this size are 512 apart.
        GlobalVariables::Player().credits = 5'000'000'321;
        auto* box = Box_DepositToBank::instance();
        box->Show(true);
        box->slider->Value(1e9f);
        // The amount is made of whole steps, so the last 321 coins stay behind.
        EXPECT_EQ(box->amountToExchange, 5'000'000'000);
    });
}
