/*
 * Plays roulette on one simulated phone, from laying chips to being paid. A chip lowers the coins
 * on the phone at once, the back-end charges the stakes when the wheel starts, and winnings are
 * booked after the ball has stopped. The tests therefore watch two numbers: coins(), which the
 * phone shows, and bankedCoins(), which fetches the player anew. Some of them break the
 * connection, the session or an answer in between, to see that neither stake nor prize is lost.
 * One leaves money aside and measures in the picture where the ball lies.
 */
#include <gtest/gtest.h>

#include <set>

#include "client/account/OV_Player.h"
#include "client/core/OV_Auth.h"
#include "client/core/OV_Profile.h"
#include "client/payments/OV_IAPManager.h"
#include "client/table/Chip.h"
#include "client/table/RouletteHUDMenu.h"
#include "client/table/RouletteWheel.h"
#include "engine/drawing/wheel.h"
#include "engine/interface/placement.h"
#include "tests/support/Phone.h"

static RouletteHUDMenu& table() { return *RouletteHUDMenu::instance(); }

// Gives the first spot whose leading bet type is the target, or null if there is none. The callers
// use the result unchecked, so the name has to be one that a spot begins with.
static RouletteBetButton* spot(const std::string& target) {
    for (auto* spot : table().object().below<RouletteBetButton>(false))
        if (spot->betTypes.front() == target) return spot;
    return nullptr;
}

class Roulette : public testing::Test {
protected:
    // The way a player takes: from the hub, by its tile.
    void sitsDown() {
        phone.does([] { OV_Auth::LoginAsGuest().letGo(); });
        phone.waits(2);
        phone.settlesIn();
        phone.waits(1);
        phone.drags({540, 500}, {540, 1300});
        phone.taps("Roulette");
        phone.waits(1);
    }
    // Presses the button of the spot itself and not a point on the screen, so it cannot aim at a
    // line between numbers.
    void bets(const std::string& target) {
        phone.waits(0.3);
        phone.does([&] { spot(target)->btnBet->onClicked(); });
        phone.waits(0.3);
    }
    std::int64_t coins() { return phone.player().credits; }
    // Replaces what the phone shows with what is booked, so coins() gives the same number
    // afterwards.
    std::int64_t bankedCoins() {  // at the back-end
        phone.does([] { OV_Player::GetPlayerInfo(Reply().quietly()).letGo(); });
        phone.waits(0.5);
        return coins();
    }
    bool turns() {
        return phone.does([] { return RouletteWheel::instance()->bSpinning; });
    }
    Phone phone;
};

TEST_F(Roulette, TheShopCoversTheTable) {
    sitsDown();
    EXPECT_TRUE(phone.couldTap("btnSpin"));
    phone.does([] { table().onMessageBoxOKClicked(3); });  // "You don't have enough money"
    phone.waits(1.5);
    EXPECT_FALSE(phone.couldTap("btnSpin"));
    phone.taps("btnBack", 1);
    phone.waits(1.5);
    EXPECT_TRUE(phone.couldTap("btnSpin"));
}

// Whatever one bets on, the wheel gives 36 stakes back for 37 spins.
TEST_F(Roulette, EverySpotIsWorthTheSame) {
    phone.does([] {
        const auto spots = table().object().below<RouletteBetButton>(false);
        EXPECT_EQ(spots.size(), 49u);
        std::set<std::string> ids;
        for (auto* spot : spots) {
            std::int64_t back = 0;
            // Over 37 numbers a stake of 10 must bring back 36 times 10. A single number pays 360
            // once, a colour 20 on 18 numbers, a dozen 30 on 12.
            for (int number = 0; number <= 36; ++number) back += spot->Covers(number) ? spot->Payout(10) : 0;
            EXPECT_EQ(back, 360) << spot->ButtonID;
            ids.insert(spot->ButtonID);
        }
        EXPECT_EQ(ids.size(), 49u);
        // What a stake of 10 brings when 17 falls: it is black, odd, in the lower half and in the
        // middle dozen. Spots that do not cover it bring 0.
        const std::pair<const char*, int> winners[] = {
            {"Seventeen", 360},           {"Black", 20},         {"Odd", 20}, {"Red", 0}, {"TwoToOne_02", 30},
            {"ThirteenToTwentyFour", 30}, {"OneToEighteen", 20}, {"Zero", 0}};
        for (auto [target, pays] : winners)
            EXPECT_EQ(spot(target)->Covers(17) ? spot(target)->Payout(10) : 0, pays) << target;
    });
}

TEST_F(Roulette, PaysWhatTheBallSays) {
    sitsDown();
    const auto before = coins();
    phone.taps("btnChip50");
    bets("Seventeen");
    bets("Red");
    phone.taps("btnChip100");
    bets("ThirteenToTwentyFour");
    bets("Red");  // holds a chip already
    // 50 on seventeen, 50 on red and 100 on the dozen; the second press on red costs nothing.
    EXPECT_EQ(coins(), before - 200);
    phone.picture("roulette-bets");
    phone.taps("btnSpin");
    phone.waitsUntil([] { return RouletteWheel::instance()->bSpinning; });
    EXPECT_EQ(bankedCoins(), before - 200);  // before the wheel has turned far
    phone.waits(1);
    phone.picture("roulette-turns");
    // Too late for a chip: the wheel is turning, so this must cost nothing.
    bets("Black");
    EXPECT_EQ(coins(), before - 200);
    phone.waits(3);
    phone.picture("roulette-falls");
    phone.waitsUntil([] { return !RouletteWheel::instance()->bSpinning; });
    const int number = phone.does([] { return RouletteBall::instance()->num; });
    phone.waits(1.5);
    phone.picture("roulette-result");
    // Payouts include the stake: 50 times 36, 50 times 2 and 100 times 3. On 17, black and in the
    // dozen, that makes 2100; on 14, which is red, 400; on 0 nothing.
    const int won = (number == 17 ? 1800 : 0) + (isRed(number) ? 100 : 0) + (number >= 13 && number <= 24 ? 300 : 0);
    EXPECT_EQ(bankedCoins(), before - 200 + won) << number;

    // The chips stay, and cost the same again. What was spent does not come back.
    phone.waits(4);
    phone.taps("btnSpin");
    phone.waits(1);
    EXPECT_EQ(bankedCoins(), before - 400 + won);
    phone.waitsUntil([] { return !RouletteWheel::instance()->bSpinning; });
    phone.waits(5);
    const auto left = coins();
    phone.taps("btnClear");
    EXPECT_EQ(coins(), left);
    // This chip has not been through a spin, so clearing gives its price back and the coins end
    // where they were.
    bets("Odd");
    phone.taps("btnClear");
    EXPECT_EQ(coins(), left);
    phone.taps("btnBack");
    phone.waits(1);
    EXPECT_TRUE(phone.seesObject("btnSettings"));  // below whatever greets the player
}

// A line that comes back has all paid that is owed, but not what the ball has yet to show.
TEST_F(Roulette, TheBalanceWaitsForTheBall) {
    sitsDown();
    const auto before = coins();
    // Red, black and zero cover all 37 numbers, so one of them is sure to win. At 10 each they
    // cost 30 and bring back 20 or 360, which ends above before - 30 in either case.
    for (auto* target : {"Red", "Black", "Zero"}) bets(target);
    phone.taps("btnSpin");
    phone.waits(3);
    phone.does([] { the<OV_IAPManager>().ResumePayments(); });
    phone.waits(1);
    EXPECT_EQ(bankedCoins(), before - 30);
    phone.waitsUntil([] { return !RouletteWheel::instance()->bSpinning; });
    phone.waits(1);
    EXPECT_GT(bankedCoins(), before - 30);
}

TEST_F(Roulette, AChipLiesOnALine) {
    sitsDown();
    const auto before = coins();
    // Touches the screen at an offset from the middle of a number. A drag from a point to itself
    // serves as a tap.
    const auto taps = [&](const char* number, Vec2 off) {
        const Vec2 at = phone.does([&] { return placeOf(spot(number)->object()).centre(); }) + off;
        phone.drags(at, at, 0.1);
        phone.waits(0.5);
    };
    taps("Seventeen", {});
    taps("Seventeen", {0, -48});    // 17 and 20
    taps("Twenty", {0, 48});        // the same line from below
    taps("Seventeen", {115, 48});   // 14, 15, 17 and 18
    taps("ThirtySix", {115, -48});  // no line there
    // Five taps, but four bets of 10: the third tap met the line that held a chip already.
    EXPECT_EQ(coins(), before - 40);
    phone.picture("roulette-lines");
    phone.does([] {
        std::int64_t on17 = 0;
        std::string spots;
        for (auto* bet : table().betButtonsList) {
            spots += bet->ButtonID + " ";
            on17 += bet->Covers(17) ? bet->Payout(10) : 0;
        }
        EXPECT_EQ(spots, "Seventeen| Seventeen|Twenty| Fourteen|Fifteen|Seventeen|Eighteen| ThirtySix| ");
        // The 36 stakes are divided by the numbers covered: 360 for seventeen alone, 180 for the
        // pair, 90 for the four. ThirtySix adds nothing.
        EXPECT_EQ(on17, 360 + 180 + 90);
    });
}

TEST_F(Roulette, ARefusedChargeTurnsNothing) {
    sitsDown();
    const auto before = coins();
    bets("Seventeen");
    // Refuses just the requests that end in /value; an empty optional leaves the others to the
    // back-end.
    phone.stage().services.instead = [](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        if (request.url.ends_with("/value")) return BackEnd::Answer{400, "{}"};
        return {};
    };
    phone.taps("btnSpin");
    phone.waits(2);
    EXPECT_FALSE(turns());
    EXPECT_EQ(coins(), before);
    EXPECT_EQ(phone.does([] { return table().chipList.size(); }), 0u);
}

TEST_F(Roulette, WhoLeavesBeforeTheWheelTurnsKeepsHisStake) {
    sitsDown();
    const auto before = coins();
    bets("Red");
    phone.losesConnection();
    phone.taps("btnSpin");
    phone.waits(3);
    phone.taps("btnBack");
    phone.waits(1);
    EXPECT_TRUE(phone.seesObject("btnSettings"));
    phone.losesConnection(false);
    // Gives a charge that was held up time to go out after all, which would turn the wheel or take
    // his stake.
    phone.waits(30);
    EXPECT_FALSE(turns());
    EXPECT_EQ(bankedCoins(), before);
}

TEST_F(Roulette, PaysWhoseSessionHasEndedWhileItTurned) {
    sitsDown();
    const auto before = coins();
    for (auto* target : {"Red", "Black", "Zero"}) bets(target);
    phone.taps("btnSpin");
    phone.waits(3);
    // The session is ended at the back-end with the phone's own token, behind the phone's back;
    // the GetPlayerInfo that follows lets it find out.
    const std::string token = phone.does([] { return OV_Profile::AccessToken(); });
    phone.stage().services.answer({"POST", "http://x/v1/auth/logout", {{"x-auth-token", token}}});
    phone.does([] { OV_Player::GetPlayerInfo().letGo(); });
    phone.waits(20);
    phone.taps("btnLoginGuest");
    phone.waits(3);
    phone.does([] { the<OV_IAPManager>().ResumePayments(); });
    phone.waits(2);
    EXPECT_GT(bankedCoins(), before - 30);
}

// The ball lies still in a pocket, and it is the one that the picture shows: where it is on the turned rotor.
TEST_F(Roulette, TheBallComesToRestAnywhere) {
    constexpr int spins = 120;
    phone.does([] {
        client().enterScene(client().prepareScene("Roulette"));
        build(*client().scene(), "RouletteHUDMenu");
    });
    phone.waits(1);
    phone.does([] { table().SetupMenu(); });
    std::set<int> numbers;
    for (int i = 0; i < spins && !HasFailure(); ++i) {
        phone.does([] { RouletteWheel::instance()->Spin(); });
        phone.waitsUntil([] { return !RouletteWheel::instance()->bSpinning; });
        phone.does([&] {
            auto& wheel = *RouletteWheel::instance();
            const auto& ball = *wheel.rouletteBall;
            numbers.insert(ball.num);
            // From the picture alone: the angle of the ball around the axis, less that of the rotor.
            const Vec2 seen = ball.ball->rect.position;
            const float depth = length(wheelEye.place - Vec3(0, 0.13f, 0));
            // The line of sight through the ball is followed to the height of 0.13. The depth only
            // serves to get its direction.
            const Vec3 way = wheelEye.at(seen, depth) - wheelEye.place;
            const Vec3 at = wheelEye.place + way * ((0.13f - wheelEye.place.y) / way.y);
            const float turns = std::atan2(at.x, at.z) / 6.2831853f - wheel.rotor->angle / 360;
            // Brings the turns between 0 and 1 and then counts in pockets: -0.25 becomes 0.75,
            // which is 27.75.
            const float pocket = (turns - std::floor(turns)) * 37;
            // 27.75 belongs to pocket 28. Just before a full turn, 36.8 rounds to 37, and the
            // remainder makes it pocket 0.
            EXPECT_EQ(wheelNumbers[std::lround(pocket) % 37], ball.num);
            EXPECT_LT(std::abs(pocket - std::round(pocket)), 0.35f);
        });
    }
    RecordProperty("numbers", static_cast<int>(numbers.size()));
    // If 120 spins fall evenly, between one and two of the 37 numbers are missing on average, so
    // 30 leaves room for chance.
    EXPECT_GE(numbers.size(), 30u);
}
