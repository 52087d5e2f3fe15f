/*
 * Starts each kind of purchase on a phone, lets one kind of trouble strike, and then checks that
 * price and good agree. Prices are counted in the back end's ledger, goods in the ledger or in the
 * player's data, whichever shows them. Errands and troubles are combined by the parameterised
 * test, so a new errand is one more row in the table and meets all the troubles. Time has to pass
 * between the steps, as requests and their repeats need it.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/catalogue/OV_ClaimedReward.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Auth.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/Box_CreditsTransfer.h"
#include "client/payments/Box_Shop.h"
#include "client/payments/ShopItem.h"
#include "client/rewards/Box_ExploreChests.h"
#include "client/rewards/Box_HourlyChest.h"
#include "client/social/Box_ChatPack.h"
#include "client/social/Box_ChooseClanLogo.h"
#include "client/table/Box_Spin.h"
#include "client/table/JackpotItem.h"
#include "client/table/RouletteHUDMenu.h"
#include "online/backend/Accounts.h"
#include "tests/support/Phone.h"

// Taps "buy" on the nth row of a category of the shop.
static void buysInShop(Phone& phone, ShopItemType category, std::size_t row) {
    phone.does([=] { the<Box_Shop>().Show(category); });
    phone.waits(1);
    phone.does([=] { the<Box_Shop>().itemsList[row]->onBuy(); });
}

// Pass -1 to count what was paid and 1 to count what was received: a line of -50 with sign -1
// gives 50, which is above zero and counts. The ledger is read whole, not for one player, so what
// a friend receives is found as well.
static int lines(Phone& phone, std::string_view reason, std::string_view type, int sign) {
    int count = 0;
    for (auto& line : phone.stage().services.backEnd.ledger())
        count += line.reason_primary == reason && line.type == type && line.amount * sign > 0;
    return count;
}
static int packs(const OV_Player& player, const char* list) {
    return static_cast<int>(player.custom_data.value(list, Json::array()).size());
}

// The reply arrives during the wait and writes into count, which it holds by reference, so the
// wait must come before the return. Without a reply the result is 0.
static int phoneBills(Phone& phone) {
    int count = 0;
    phone.does([&] {
        OV_ClaimedReward::GetMyClaimedRewards(
            {"created_at", "desc", 0, 20, "reward"},
            answerTo(&the<OV_Config>(),
                     [&count](const WebRequest& reply) {
                         count = static_cast<int>(OV_Resource::LoadJArray(reply.text).size());
                     }))
            .letGo();
    });
    phone.waits(1);
    return count;
}

// Spins the jackpot wheel for gems. Every prize on it is this one.
static void spinsTheWheel(Phone& phone, JackpotItemType prize) {
    // The date of the last chance is set to now and has a second to arrive before the wheel opens,
    // which goes with a spin that is paid in gems.
    phone.does([] {
        OV_Player::UpdateCustomData("me", PlayerCustomData::LastSpinChanceDate,
                                    OV_Utility::ConvertToISODate(client().utc()))
            .letGo();
    });
    phone.waits(1);
    phone.does([=] {
        auto& wheel = the<Box_Spin>();
        for (auto* item : wheel.BackSpin->below<JackpotItem>(false)) item->jackpotItemType = prize;
        wheel.Show();
        wheel.onSpin();
    });
}

// One errand to buy or send something: how often its price stands in the ledger, and how often the good is there.
struct Errand {
    // The fields reason and money pick the ledger lines that are the price. Both functions are
    // plain pointers, so the lambdas in the table can capture nothing and get all they need from
    // the phone.
    const char* name;
    void (*begins)(Phone&);
    const char *reason, *money;
    int (*goods)(Phone&, const OV_Player&);
    bool isSpin = false;  // its price comes back when nothing has turned
};
static const Errand errands[] = {
    {"badge", [](Phone& phone) { buysInShop(phone, ShopItemType::Badges, 0); }, "buy", "gems",
     [](Phone&, const OV_Player& player) { return static_cast<int>(player.sellable_item_ids.size()); }},
    {"coins", [](Phone& phone) { buysInShop(phone, ShopItemType::Coins, 0); }, "convert to gems", "gems",
     [](Phone& phone, const OV_Player&) { return lines(phone, "convert to gems", "credits", 1); }},
    {"logos", [](Phone& phone) { phone.does([] { the<Box_ChooseClanLogo>().onBuyPack(); }); }, "icon_pack", "gems",
     [](Phone&, const OV_Player& player) { return packs(player, "clan_logo_packs"); }},
    {"phrases",
     [](Phone& phone) {
         phone.does([] {
             the<Box_ChatPack>().Show();
             the<Box_ChatPack>().onBuyPro();
         });
     },
     "buy_chat_pack", "gems", [](Phone&, const OV_Player& player) { return packs(player, "chat_packs"); }},
    {"transfer",
     [](Phone& phone) {
         // The receiver is opened here with nothing. His positive line in the ledger is the good,
         // and the sender's negative line is the price.
         Accounts accounts(phone.stage().services.backEnd);
         const auto other = accounts.ofDevice("friend", {.credits = 0});
         phone.does([&] {
             the<Box_CreditsTransfer>().Show(other, false);
             the<Box_CreditsTransfer>().inputFieldCredits->Text("10000");
             the<Box_CreditsTransfer>().onTransferCredits();
         });
     },
     "transfer", "credits", [](Phone& phone, const OV_Player&) { return lines(phone, "transfer", "credits", 1); }},
    {"treasure",
     [](Phone& phone) {
         phone.does([] {
             the<Box_ExploreChests>().Show();
             the<Box_ExploreChests>().onBuy();
         });
     },
     "reward", "keys",
     [](Phone& phone, const OV_Player&) {
         // A chest may hold coins or gems, so both are counted.
         return lines(phone, "reward", "credits", 1) + lines(phone, "reward", "gems", 1);
     }},
    {"roulette",
     [](Phone& phone) {
         // The three bets together must appear as one price in the ledger, since more than one
         // paid line fails the test.
         phone.does([] { the<RouletteHUDMenu>().SetupMenu(); });
         for (auto* number : {"Red", "Black", "Zero"}) {  // one of them wins
             phone.waits(0.5);
             phone.does([=] {
                 for (auto* spot : the<RouletteHUDMenu>().object().below<RouletteBetButton>(false))
                     if (spot->betTypes.front() == number) spot->btnBet->onClicked();
             });
         }
         phone.waits(0.5);
         phone.does([] { the<RouletteHUDMenu>().onSpin(); });
     },
     "roulette_bet", "credits",
     [](Phone& phone, const OV_Player&) { return lines(phone, "roulette_won", "credits", 1); }, true},
    {"wheel", [](Phone& phone) { spinsTheWheel(phone, JackpotItemType::Coins); }, "jackpot", "gems",
     [](Phone& phone, const OV_Player&) { return lines(phone, "jackpot", "credits", 1); }, true},
    {"phonebill", [](Phone& phone) { spinsTheWheel(phone, JackpotItemType::Bill1000); }, "jackpot", "gems",
     [](Phone& phone, const OV_Player&) { return phoneBills(phone); }, true},
};

// The names in caseName stand in this same order and are found by these values, so both lists must
// change together.
enum Trouble { AnswerLost, RequestLost, LineCut, AppKilled, KilledWithoutLine, SomebodyElse };
using Case = std::tuple<Errand, Trouble>;

class Once : public testing::TestWithParam<Case> {
protected:
    // One of the staff may send coins at once.
    static std::string opensAccount(Stage& stage) {
        // The balances are large enough that no errand fails for want of money, such as the
        // transfer of 10000 credits.
        Accounts(stage.services.backEnd)
            .ofDevice(OV_Config::KnownAs("phone"), {.credits = 100000, .gems = 1000, .keys = 24, .role = "reseller"});
        return "phone";
    }
    // What asks for money or goods is carried out, or not, and nobody hears of it.
    void loses(bool isMade) {
        auto& services = phone.stage().services;
        // Only POST requests are caught, and those with /auth in the address pass, so reading and
        // signing in go on working. The phone sees status 0 in both cases and cannot tell whether
        // the back end has acted.
        services.instead = [&services, isMade](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
            if (request.method != "POST" || request.url.find("/auth") != std::string::npos) return {};
            if (isMade) services.backEnd.answer(request);
            return BackEnd::Answer{0, ""};
        };
    }
    // Asks the back end anew and gives the answer half a second, since the phone's own copy may be
    // older than the last change.
    OV_Player player() {
        phone.does([] { OV_Player::GetPlayerInfo().letGo(); });
        phone.waits(0.5);
        return phone.player();
    }
    Stage stage;
    Phone phone{stage, {.device = opensAccount(stage)}};
};

// Afterwards there is exactly one price and one good, or neither.
TEST_P(Once, OnePriceAndOneGood) {
    const auto& [errand, trouble] = GetParam();
    phone.signsIn();
    auto& services = phone.stage().services;
    errand.begins(phone);
    switch (trouble) {
        case AnswerLost:
        case RequestLost:
            // AnswerLost carries the request out and drops the reply; RequestLost drops the
            // request itself. After four seconds the line is good again, and the errand has the
            // long wait below to finish.
            loses(trouble == AnswerLost);
            phone.waits(4);
            services.instead = nullptr;
            break;
        case LineCut:
            phone.losesConnection();
            phone.waits(30);
            phone.losesConnection(false);
            break;
        case AppKilled:
            // The back end has acted, but the app is closed before it learns of it. Answers are
            // restored before the restart, so the new app can find out what happened.
            loses(true);
            phone.waits(1);
            services.instead = nullptr;
            phone.restarts();
            phone.waitsForObject("btnTamrel");
            break;
        case KilledWithoutLine:
            // Here the first three seconds go well, so the price may be paid already when the line
            // breaks, and the app is closed before it has shown the result.
            phone.waits(3);
            phone.losesConnection();
            phone.waits(5);  // wheels turn still
            phone.losesConnection(false);
            phone.restarts();
            phone.waitsForObject("btnTamrel");
            break;
        case SomebodyElse:
            // The neighbour signs in while the first player's errand is still open. In the 20
            // seconds with a good line nothing of it may touch his account, so his three balances
            // must stay exactly as they were opened.
            Accounts(stage.services.backEnd).ofName("neighbour", "secret", {.credits = 90000, .gems = 900, .keys = 90});
            loses(false);
            phone.waits(1);
            phone.does([] { OV_Auth::Authenticate("neighbour", "secret").letGo(); });
            phone.waits(2);
            services.instead = nullptr;
            phone.waits(20);
            {
                const auto his = player();
                EXPECT_TRUE(his.credits == 90000 && his.gems == 900 && his.keys == 90) << his.toJson();
            }
            // Back to the first account, where the errand may still be completed.
            phone.does([] { OV_Auth::LoginAsGuest().letGo(); });
            break;
    }
    phone.waits(60);
    int paid = lines(phone, errand.reason, errand.money, -1);
    // A spin that never turned is paid back under the same reason: one price and one refund give 1
    // - 1 = 0, and then no prize may be there either.
    if (errand.isSpin) paid -= lines(phone, errand.reason, errand.money, 1);
    const int got = errand.goods(phone, player());
    EXPECT_LE(paid, 1);
    // Only these two must end with a purchase. After the other troubles 0 paid and 0 got is right
    // as well.
    if (trouble == AnswerLost || trouble == RequestLost) {
        EXPECT_EQ(paid, 1) << "it goes on when answers come again";
    }
    EXPECT_EQ(got, paid);
}

// Gives names such as badgeAnswerLost. GoogleTest wants them unique and made of letters, digits
// and underscores, so the name of an errand must keep to that.
static std::string caseName(const testing::TestParamInfo<Case>& each) {
    static constexpr const char* troubles[] = {"AnswerLost", "RequestLost",       "LineCut",
                                               "AppKilled",  "KilledWithoutLine", "SomebodyElse"};
    return std::string(std::get<0>(each.param).name) + troubles[std::get<1>(each.param)];
}
// Nine errands with six troubles each make 54 cases.
INSTANTIATE_TEST_SUITE_P(Payments, Once,
                         testing::Combine(testing::ValuesIn(errands),
                                          testing::Values(AnswerLost, RequestLost, LineCut, AppKilled,
                                                          KilledWithoutLine, SomebodyElse)),
                         caseName);
