/*
 * Opens the hourly chest, the gold chest and the login calendar while answers get lost, requests
 * are refused, clocks jump and the app ends. Time is moved with passes(), after which comesBack()
 * or comesBackToTheCalendar() makes the boxes look at the clock anew. Whether a prize was paid
 * once is read from the balance or from the back-end's ledger, which also shows payments that the
 * phone never heard of.
 */
#include <filesystem>

#include "client/core/OV_Utility.h"
#include "client/core/PlayerProfile.h"
#include "client/rewards/Box_DailyChest.h"
#include "client/rewards/Box_DailyLoginBonus.h"
#include "client/rewards/Box_HourlyChest.h"
#include "tests/rewards/Hub.h"

// The values are used as the index among the buttons named "btnChest", so their order has to
// follow the screen.
enum Chest { Hourly, Gold };

class Chests : public Hub {
protected:
    void opens(Chest chest) {
        phone.taps("btnChest", chest);
        phone.waits(2);
    }
    // What the hub asks of them whenever it is set up.
    void comesBack() {
        phone.waits(6);
        phone.settlesIn();
        phone.does([] {
            Box_HourlyChest::instance()->CheckBonus();
            Box_DailyChest::instance()->CheckBonus();
            Box_DailyChest::instance()->UpdateProgress();
        });
        phone.waits(1);
    }
    // More than an hour goes by, yet the calendar still has to go by the date: a visit on the same
    // day finds nothing to claim.
    void comesBackToTheCalendar() {
        passes(std::chrono::minutes(61));
        phone.does([] { Box_DailyLoginBonus::instance()->CheckDailyLogin(); });
        phone.waits(2);
    }
    // 25 hours reach a later date from any time of day, even on a day when the clocks are set
    // back.
    void claimedYesterday() { passes(std::chrono::hours(25)); }
};

TEST_F(Chests, TheHourlyOneOpensOnceAnHour) {
    const auto coins = has(&OV_Player::credits), gems = has(&OV_Player::gems);
    phone.picture("hub-chests");
    phone.taps("btnChest", Hourly);
    // A second tap before the answer to the first must not start another opening. The button may
    // be covered already, hence the question.
    if (phone.couldTap("btnChest", Hourly)) phone.taps("btnChest", Hourly);  // at once again
    phone.waits(1.2);
    phone.picture("hourly-chest-opening");
    phone.waits(2);
    phone.picture("hourly-chest");
    EXPECT_TRUE(phone.sees("20,000"));
    phone.taps("btnEnter");
    phone.waits(1);
    EXPECT_EQ(has(&OV_Player::credits), coins + 20000);
    EXPECT_EQ(has(&OV_Player::gems), gems + 1);

    // Two minutes short of an hour, which leaves room for the time the test itself spends waiting.
    passes(std::chrono::minutes(58));
    comesBack();
    opens(Hourly);
    // Only the phone's clock goes back; the back-end's stays. The ledger must still show one
    // payment afterwards.
    passes(-std::chrono::hours(5));  // a phone whose clock is set back
    comesBack();
    opens(Hourly);
    EXPECT_EQ(payments("hourly_bonus", "credits"), 1);

    // For the back-end 58 and 61 minutes have passed, so the next opening is due, although the
    // phone is still five hours behind.
    passes(std::chrono::minutes(61));
    comesBack();
    opens(Hourly);
    EXPECT_EQ(payments("hourly_bonus", "credits"), 2);
    EXPECT_EQ(has(&OV_Player::credits), coins + 40000);
}

TEST_F(Chests, NoAnswerThatGoesAstrayLosesOrDoublesAPrize) {
    // One request writes down the opening, the other changes the balance. Each is spoiled in both
    // ways, which makes four rounds.
    const std::string spoiled[] = {"/custom_data/value/update", "/players/me/value"};
    auto coins = has(&OV_Player::credits);
    for (auto& path : spoiled)
        for (const bool refused : {false, true}) {
            refused ? refuses(path) : losesAnswerTo(path);
            opens(Hourly);
            // When the opening itself went astray no prize box is there, and the chest has to open
            // on a second try.
            if (!phone.seesObject("btnEnter")) opens(Hourly);
            // The box may offer another try only if nothing has been paid. Its button then repeats
            // the payment, and the next tap closes the box.
            if (phone.sees("Try again")) {
                phone.picture("chest-not-paid");
                EXPECT_EQ(has(&OV_Player::credits), coins);
                phone.taps("btnEnter");
                phone.waits(2);
            }
            phone.taps("btnEnter");
            phone.waits(1);
            // However the round went, it brings 20000, neither 0 nor 40000. The expected sum grows
            // along for the next round.
            EXPECT_EQ(has(&OV_Player::credits), coins += 20000) << path << refused;
            passes(std::chrono::minutes(61));
            comesBack();
        }
}

// The app ends before the prize could be paid.
TEST_F(Chests, APrizeOutlivesTheApp) {
    const auto coins = has(&OV_Player::credits);
    refuses("/players/me/value");
    opens(Hourly);
    // The opening was accepted and the payment refused, so only what was noted before the end can
    // bring the prize after the restart.
    phone.restarts();
    phone.waitsForObject("btnTamrel");
    phone.waits(3);
    EXPECT_EQ(has(&OV_Player::credits), coins + 20000);
}

TEST_F(Chests, APrizeNeedsNoRoomOnTheDisk) {
    const auto coins = has(&OV_Player::credits);
    phone.does([] {  // no file can take this name any more
        // A directory takes the name "prizes" beside the data folder, so a file of that name can't
        // be written there.
        std::filesystem::create_directory(std::filesystem::path(client().dataFolder).parent_path() / "prizes");
    });
    opens(Hourly);
    EXPECT_EQ(has(&OV_Player::credits), coins + 20000);
}

// What was written down as opened is paid, though no answer came until the app had ended, or the next one was due.
TEST_F(Chests, AnOpeningOutlivesTheLine) {
    const auto coins = has(&OV_Player::credits);
    auto& services = phone.stage().services;
    // Until instead is cleared, every request is carried out and none is answered, not only a
    // single one as with losesAnswerTo.
    const auto opensWithoutAnswer = [&] {
        services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
            services.backEnd.answer(request);
            return BackEnd::Answer{0, ""};
        };
        opens(Hourly);
    };
    opensWithoutAnswer();
    services.instead = nullptr;
    phone.restarts();
    phone.waitsForObject("btnTamrel");
    phone.waits(3);
    EXPECT_EQ(has(&OV_Player::credits), coins + 20000);
    phone.taps("btnEnter");

    passes(std::chrono::minutes(61));
    comesBack();
    opensWithoutAnswer();
    passes(std::chrono::minutes(61));
    comesBack();
    services.instead = nullptr;
    // Two openings are outstanding, the unanswered one and the one that came due since. The first
    // tap brings the balance to 40000 above the start, the second to 60000.
    for (int opening : {2, 3}) {
        opens(Hourly);
        EXPECT_EQ(has(&OV_Player::credits), coins + 20000 * opening);
        phone.taps("btnEnter");
        phone.waits(1);
    }
}

TEST(TwoPhones, OpenTheSameChestOnce) {
    Stage stage;
    // The same device name makes both of them the same guest, on one back-end.
    Phone phone(stage, {.device = "his"}), tablet(stage, {.device = "his"});
    for (auto* one : {&phone, &tablet}) one->signsIn();
    // The tablet isn't told of the first opening and still offers the chest, so the back-end has
    // to turn it down.
    for (auto* one : {&phone, &tablet}) {
        one->taps("btnChest", Hourly);
        one->waits(3);
    }
    int openings = 0;
    for (auto& payment : stage.services.backEnd.ledger())
        openings += payment.reason_secondary == "hourly_bonus" && payment.type == "credits";
    EXPECT_EQ(openings, 1);
}

// The calendar was left open on the other one. The next day comes when it would have come.
TEST(TwoPhones, TakeADayOfTheCalendarOnce) {
    Stage stage;
    Phone phone(stage, {.device = "his"}), tablet(stage, {.device = "his"});
    // The back-end's clock is moved once for both; moving it for each phone would count the time
    // twice.
    const auto passes = [&](std::chrono::hours time) {
        stage.skipped += time;
        for (auto* one : {&phone, &tablet}) one->does([=] { client().startedAt += time; });
    };
    for (auto* one : {&phone, &tablet}) one->signsIn();
    passes(std::chrono::hours(25));
    for (auto* one : {&phone, &tablet}) one->waitsForObject("btnClaimBonus");
    // Claims and returns the date that was written down. The button has to disappear on either
    // phone, whether it was paid or came too late.
    const auto taken = [](Phone& one) {
        one.taps("btnClaimBonus");
        one.waits(5);
        EXPECT_FALSE(one.seesObject("btnClaimBonus"));
        return one.player().custom_data[PlayerCustomData::LastBonusLoginDate];
    };
    const Json date = taken(phone);
    passes(std::chrono::hours(10));
    // The late claim, ten hours on, must not move the date, or the next day's bonus would be
    // delayed.
    EXPECT_EQ(taken(tablet), date);
}

TEST_F(Chests, TheGoldOneOpensForPointsOnly) {
    // One point short of the ten that the chest needs.
    phone.does([] { PlayerProfile::GoldChestPoint = 9; });
    comesBack();
    opens(Gold);
    EXPECT_TRUE(phone.sees("Play a few more rounds"));
    phone.taps("btnEnter");
    phone.does([] { PlayerProfile::GoldChestPoint = 10; });
    comesBack();
    const auto coins = has(&OV_Player::credits), gems = has(&OV_Player::gems);
    opens(Gold);
    phone.waits(1);
    const auto won = has(&OV_Player::credits) - coins, gemsWon = has(&OV_Player::gems) - gems;
    // The prize is drawn by lot, so only its limits can be checked.
    EXPECT_TRUE(won >= 20000 && won <= 45000) << won;
    EXPECT_TRUE(gemsWon >= 2 && gemsWon <= 4) << gemsWon;
    phone.taps("btnEnter");
    // Enough points again, but on the same day: the ledger must still show one payment.
    phone.does([] { PlayerProfile::GoldChestPoint = 10; });
    opens(Gold);
    EXPECT_EQ(payments("daily_bonus", "credits"), 1);
}

TEST_F(Chests, EveryDayOfTheCalendarIsPaidOnce) {
    const auto coins = has(&OV_Player::credits);
    comesBackToTheCalendar();
    phone.picture("login-calendar");
    losesAnswerTo("/players/me/value");
    phone.taps("btnClaimBonus");
    phone.waits(1);
    // The first tap has been paid without an answer, so the second one must find the day taken and
    // add nothing to the 1000.
    phone.taps("btnClaimBonus");
    phone.waits(1);
    EXPECT_EQ(has(&OV_Player::credits), coins + 1000);
    phone.waits(2);
    EXPECT_FALSE(phone.seesObject("btnClaimBonus"));
    comesBackToTheCalendar();
    EXPECT_FALSE(phone.seesObject("btnClaimBonus"));

    // The day is paid, but what comes after the payment fails: it is made up for at the next visit.
    claimedYesterday();
    comesBackToTheCalendar();
    // Only addresses that end like this are hit, so "/custom_data/value/update" still goes
    // through.
    refuses("/custom_data/value");
    phone.taps("btnClaimBonus");
    phone.waits(3);
    comesBackToTheCalendar();
    EXPECT_EQ(payments("daily_login", "credits"), 2);
    // 1000 for the first day and 1500 for the second, each once.
    EXPECT_EQ(has(&OV_Player::credits), coins + 2500);
    claimedYesterday();
    comesBackToTheCalendar();
    EXPECT_TRUE(phone.seesObject("btnClaimBonus"));
    // Counted from 0: days 0 and 1 are paid, so 2 is next, and the failed step has not thrown the
    // calendar back.
    EXPECT_EQ(phone.does([] { return Box_DailyLoginBonus::instance()->dailyLogin->day_index; }), 2);
}

TEST_F(Chests, AWrongDateIsToldAndDoesNoHarm) {
    const auto coins = has(&OV_Player::credits);
    for (auto wrong : {std::chrono::hours(25), -std::chrono::hours(24 * 365)}) {
        // Moves the phone's clock alone, a day ahead or a year behind, while the back-end keeps
        // the right time.
        phone.does([=] { client().startedAt += wrong; });
        comesBack();
        if (wrong > std::chrono::hours(0)) phone.taps("btnChest", Hourly);
        phone.waitsToSee("The date of your phone is wrong.", 2);
        phone.does([=] { client().startedAt -= wrong; });
        phone.waits(5);
    }
    comesBack();
    // With the date right again the chest opens and pays, so neither wrong date was remembered as
    // an opening.
    opens(Hourly);
    phone.taps("btnEnter");
    phone.waits(1);
    EXPECT_EQ(has(&OV_Player::credits), coins + 20000);
}

// A laptop that slept, or whoever stays at the hub over midnight.
TEST_F(Chests, ANewDayComesToAHubThatIsLeftOpen) {
    opens(Hourly);
    phone.taps("btnEnter");
    // No comesBack() here: the hub has to notice the new day by itself.
    passes(std::chrono::hours(24));
    phone.waitsForObject("btnClaimBonus");
    phone.taps("btnClaimBonus");
    phone.waits(4);
    opens(Hourly);
    EXPECT_EQ(payments("hourly_bonus", "credits"), 2);
}
