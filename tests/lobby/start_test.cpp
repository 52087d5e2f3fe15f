/*
 * Checks how the client starts and what its hub lets a player do. The start tests replace chosen
 * answers of the back-end through the stage's hook and measure on the stage's clock how long it
 * takes until a screen appears. The hub tests look at the objects themselves: where they lie, what
 * a touch reaches and how far they are scaled. Each test makes its own phone, and the first one a
 * new phone for each case, so no session passes from one to the next.
 */
#include <gtest/gtest.h>

#include <deque>

#include "client/core/GlobalVariables.h"
#include "client/lobby/Box_SSOLogin.h"
#include "client/lobby/MyMainMenu.h"
#include "client/rooms/AIGameController.h"
#include "client/ui/Box_Toast.h"
#include "client/ui/Notices.h"
#include "engine/interface/placement.h"
#include "tests/support/Phone.h"

// What the saved session is answered with, one after the other; then the back-end answers itself.
static void answers(Phone& phone, std::deque<int> statuses) {
    // The list is copied into the hook, which uses it up; that is why the lambda is mutable.
    phone.stage().services.instead = [statuses](int,
                                                const WebRequest& request) mutable -> std::optional<BackEnd::Answer> {
        // Only requests to authorize a session take a status from the list. With {500, 500, 500}
        // the first three get 500 and the fourth reaches the back-end, while all other requests
        // pass from the start.
        if (request.url.find("/auth/authorize") == std::string::npos || statuses.empty()) return {};
        const int status = statuses.front();
        statuses.pop_front();
        return BackEnd::Answer{status, ""};
    };
}

TEST(Start, LeadsToAScreenWhateverTheBackEndSays) {
    // The seconds are a lower bound, and two more are the upper one: after three times 500 the
    // menu must come between 7 and 9 seconds after the restart. Where the player is asked, the
    // lower bound is 0, since the clock starts at his last tap.
    const struct {
        const char* what;
        std::deque<int> statuses;
        const char* screen;
        double seconds;  // until the screen is asked for
        bool asks = false;
    } cases[] = {
        {"accepted", {}, "MyMainMenu", 1},
        {"broken three times", {500, 500, 500}, "MyMainMenu", 7},
        {"refused", {401}, "LoginMenu", 2},
        {"no way through", {502}, "LoginMenu", 2},
        {"no network, then a network", {0, 0}, "MyMainMenu", 1, true},
    };
    for (auto& [what, statuses, screen, seconds, asks] : cases) {
        SCOPED_TRACE(what);
        Phone phone;
        // The first start leaves a session behind. Without it the restart would have nothing to
        // authorize.
        phone.taps("btnLoginGuest");
        phone.waitsForObject("MyMainMenu");
        phone.waits(3);
        // Set only after the first sign-in, so that the restart alone meets these answers.
        answers(phone, statuses);
        double start = phone.stage().now();
        phone.restarts();
        if (asks) {
            // Each failed try brings up a box, and its button starts the next try. Two statuses of
            // 0 therefore need two taps, and the second one gets through.
            for (std::size_t i = 0; i < statuses.size(); ++i) {
                phone.waitsForObject("Box_Message");
                phone.taps("btnEnter");
            }
            start = phone.stage().now();
        }
        phone.waitsForObject(screen);
        const double took = phone.stage().now() - start;
        EXPECT_GE(took, asks ? 0 : seconds);
        EXPECT_LE(took, seconds + 2);
        // The login menu may be there only if it is the screen expected, not as a leftover beneath
        // the hub.
        EXPECT_EQ(phone.seesObject("LoginMenu"), screen == std::string("LoginMenu"));
    }
}

TEST(Start, ABotSignsItselfInAgainAndAgain) {
    Phone phone;
    phone.waitsForObject("LoginMenu");
    // The type is set in both places, and the name and password are in place before Started is
    // called.
    phone.does([] {
        GlobalVariables::controllerType = ControllerType::Bot;
        auto& bot = *AIGameController::instance();
        bot.controllerType = ControllerType::Bot;
        bot.strUsername = "nobody";
        bot.strPassword = "wrong";
        Box_SSOLogin::instance()->Started();
    });
    int logins = 0;
    phone.stage().services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        // Counts only addresses that end in "/auth"; "/auth/authorize" does not. The comparison
        // adds 1 or 0, and the empty return leaves the refusal to the back-end.
        logins += request.url.ends_with("/auth");
        return {};
    };
    phone.waits(25);
    EXPECT_GE(logins, 2);
    EXPECT_TRUE(phone.seesObject("LoginMenu"));
}

// Whatever is open, a tap goes where it is seen to go.
TEST(Hub, AToastLiesOverNoButton) {
    Phone phone;
    phone.signsIn();
    // The empty name stands for the hub itself: nothing is tapped before the toast and nothing
    // closed after it.
    for (auto* door : {"", "btnSettings", "btnStore", "btnMyProfile"}) {
        if (*door) phone.taps(door);
        phone.waits(1);
        phone.does([] { Notices::Toast("ID_RestrictedForGuestUser"); });
        phone.waits(0.5);
        phone.picture(std::string("toast-") + door);
        phone.does([&] {
            const auto toast = placeOf(the<Box_Toast>().object());
            // Two opposite corners, carried by the matrix from the object's own box into the space
            // all places share, so that objects with different parents can be compared.
            const Vec2 from = toast.matrix.at({0, 0}), to = toast.matrix.at({toast.box.w, toast.box.h});
            for (auto* widget : client().root.below<Touchable>()) {
                const auto place = placeOf(widget->object());
                const Vec2 low = place.matrix.at({0, 0}), high = place.matrix.at({place.box.w, place.box.h});
                // Two rectangles are apart if one ends before the other begins, in x or in y.
                // Edges that just touch count as apart: a button from y = 1000 up is clear of a
                // toast that ends at 1000.
                const bool apart = low.x >= to.x || high.x <= from.x || low.y >= to.y || high.y <= from.y;
                // Only widgets that get a touch at their own centre count. Those covered by an
                // open box or out of sight drop out here.
                const bool taps = touchedAt(client().root, place.centre()) == &widget->object();
                // A scroll area may lie under the toast, since it is no button.
                const bool isButton = taps && !widget->type().is(typeOf<ScrollArea>());
                EXPECT_TRUE(apart || !isButton) << widget->object().name << " behind " << door;
            }
        });
        // With the half second above this makes three seconds for the toast, before the page is
        // closed and the next one opened.
        phone.waits(2.5);
        if (*door) phone.presses(Key::Back);
        phone.waits(1);
    }
}

TEST(Hub, ShowsAStarAsSoonAsItIsThere) {
    Phone phone;
    phone.signsIn();
    auto& services = phone.stage().services;
    services.instead = [&](int, const WebRequest& request) {
        auto answer = services.backEnd.answer(request);
        // Each answer is the real one. Only the player's own record is changed, to a single rank
        // point, before the client gets it.
        if (Json me = parseJson(answer.body); request.url.ends_with("/players/me")) {
            me["custom_data"]["rank_points"] = 1;
            answer.body = me.dump();
        }
        return std::optional(answer);
    };
    // Called after the hook is in place, so that the record fetched next carries the point.
    phone.does([] { OV_Player::GetPlayerInfo().letGo(); });
    phone.waits(0.5);
    // Asks only that the star has begun to show, not that it has reached its full size.
    EXPECT_GT(phone.does([] { return the<MyMainMenu>().objStars[0]->scale.x; }), 0);
}

TEST(Hub, HasMoreBelowAButton) {
    Phone phone;
    phone.signsIn();
    const auto scrollsDown = [&] {
        // Four drags of 800 each, to reach the end even if one alone falls short.
        for (int i = 0; i < 4; ++i) phone.drags({540, 500}, {540, 1300});
        phone.waits(1);
    };
    scrollsDown();
    // Even at the end of the hub the button cannot be tapped until btnMore has opened the tray.
    EXPECT_FALSE(phone.couldTap("btnMoreGames"));
    phone.taps("btnMore");
    phone.waits(1);
    phone.picture("hub-tray");
    EXPECT_TRUE(phone.couldTap("btnMoreGames"));
    EXPECT_FALSE(phone.couldTap("btnEWallet"));  // there is none yet
    phone.taps("btnHelp");
    phone.waits(1);
    EXPECT_TRUE(phone.couldTap("btnCustomerServices"));
}
