/*
 * Opens the lobby's boxes for past rounds, notices, notes, customer service and help on a
 * signed-in phone, and checks what a player can read and tap there. Tests that need certain data
 * register it with finds(), which answers matching requests and notes which were asked; other
 * requests go their usual way. finds() has to come before the step that sends the request, and
 * waits leave time for the answer to appear.
 */
#include <gtest/gtest.h>

#include "client/core/GlobalVariables.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/lobby/Box_CustomerService.h"
#include "client/lobby/Box_GameEvents.h"
#include "client/lobby/Box_Notes.h"
#include "client/lobby/Box_Notifications.h"
#include "client/lobby/Box_NotificationsCount.h"
#include "client/lobby/Menu_Help.h"
#include "client/ui/MainMenuManager.h"
#include "engine/device/device.h"
#include "tests/support/Phone.h"

// What the house has to tell, as the profile's menu opens it.
class News : public testing::Test {
protected:
    News() {
        phone.signsIn();
    }
    template <class Box>
    void opens() {
        // The wait covers both the box's opening and the answers it asks for.
        phone.does([] { Box::instance()->Show(); });
        phone.waits(1.5);
    }
    void finds(const std::string& path, const char* body) {
        answers[path] = body;
        // May be called several times: the answers gather in the map, and the function set here
        // reads the map at each request. The keys are tried in sorted order, and the first one
        // contained in the address wins.
        phone.stage().services.instead = [this](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
            for (auto& [path, body] : answers)
                if (request.url.find(path) != std::string::npos) {
                    asked.push_back(path);
                    return BackEnd::Answer{200, body};
                }
            // An empty result leaves the request to the usual back end.
            return {};
        };
    }
    Phone phone;
    std::map<std::string, std::string> answers;
    std::vector<std::string> asked;
};

TEST_F(News, ARoundIsShownAsItWasPlayed) {
    finds("/game_events/players/me", R"([
        {"_id": "1", "type": "credits", "amount": 500, "won": true, "note": "dealer_fold",
         "player_info": {"cards": "Heart_Ace, ,Spade_Two"}, "dealer_info": {"cards": "Club_King"}},
        {"_id": "2", "type": "gems", "amount": 7, "won": false, "note": "disconnected"}])");
    opens<Box_GameEvents>();
    // Each round shows its amount from both sides: the 500 won also appears as -500, and the 7
    // lost as -7 and 7.
    for (auto* text : {"500", "-500", "-7", "7"}) EXPECT_TRUE(phone.sees(text)) << text;
    // The note dealer_fold must mark the dealer's side alone.
    EXPECT_TRUE(phone.seesObject("objDealerFolded"));
    EXPECT_FALSE(phone.seesObject("objFolded"));
    phone.picture("last-games");
}

TEST_F(News, NoticesLeadSomewhereAndGo) {
    // The question mark in the path keeps this list from also answering for
    // /notifications/me/count. The third notice has an unknown type, which must not keep those
    // after it from being shown.
    finds("/notifications/me?", R"([
        {"_id": "1", "type": "keys_received", "message": "You have {0} keys, {3} and {", "amount": 3},
        {"_id": "2", "type": "gift_credits_received", "message": "ID_ReceivedCredits", "amount": 500,
         "player_to": {"_id": "p", "name": "Thida Aung"}},
        {"_id": "3", "type": "of a later version", "message": "?"},
        {"_id": "4", "type": "banker_money_refunded", "message": "ID_TournamentWon", "value_type": "credits",
         "amount": 50000},
        {"_id": "5", "type": "banker_money_refunded", "message": "ID_ClanWarWon", "value_type": "gems",
         "amount": 100}])");
    finds("/notifications/me/count", "3");
    opens<Box_Notifications>();
    // Only {0} has a value, the amount 3. A number without a value and a brace left open stay as
    // they are written.
    EXPECT_TRUE(phone.sees("You have 3 keys, {3} and {"));
    EXPECT_TRUE(phone.sees("You have won the tournament, and"));
    EXPECT_TRUE(phone.sees("Your clan has won the clan war, and 100 gems"));
    phone.picture("notifications");
    phone.taps("btnDelete");
    phone.waits(0.5);
    EXPECT_FALSE(phone.sees("You have 3 keys, {3} and {"));
    // The back end goes on saying 3, and removing one notice does not lower the number shown here.
    EXPECT_EQ(phone.does([] { return Box_NotificationsCount::notificationsCount; }), 3);
    // Clearing everything takes a second tap, on btnEnter, to confirm.
    phone.taps("btnClearNotifications");
    phone.taps("btnEnter");
    phone.waitsToSee("Nothing new.");
}

TEST_F(News, NotesAreAskedForOnce) {
    opens<Box_Notes>();
    EXPECT_TRUE(phone.sees("Fair play"));
    phone.picture("news");
    // Registered only after the first opening. A second request would be noted in asked and would
    // bring an empty list, so both checks below would fail.
    finds("/notes", "[]");
    phone.does([] { Box_Notes::instance()->Hide(); });
    opens<Box_Notes>();
    EXPECT_TRUE(phone.sees("Fair play"));
    EXPECT_TRUE(asked.empty());
}

TEST_F(News, TheHouseCanBeReached) {
    std::string opened;
    finds("/combinations/home", R"({"game": {"customer_service_numbers":
        ["tamrel.game", "tamrel.game", "09 000 000 001", "09 000 000 002"]}})");
    phone.does([&] {
        // Catches the address in place of the device's own way of opening it.
        client().device->open = [&](auto& address) { opened = address; };
        // The phone signed in before finds() was called, so the configurations are fetched again
        // to bring in these numbers.
        MyConfigurationsManager::instance()->DownloadLatestConfigurations(true);
    });
    phone.waits(1);
    opens<Box_CustomerService>();
    phone.taps("09 000 000 001");
    // The blanks in the number are dropped for the address.
    EXPECT_EQ(opened, "tel:09000000001");
    phone.taps("btnCustomerServices", 1);
    // An entry that is no telephone number leads to a page address.
    EXPECT_EQ(opened, "fb://page/tamrel.game");
    phone.picture("customer-service");
}

TEST_F(News, HelpHasItsTopics) {
    phone.does([] { MainMenuManager::instance()->CreateMenu(MenuType::HelpMenu); });
    phone.taps("Leaving a table");
    phone.waitsToSee(
        "You can leave at any time. During a round your cards are folded, and what you have bet stays in the pot.");
    phone.taps("btnBack");
    phone.waitsToSee("A bad connection");
}

TEST_F(News, RulesBeginWithTheirFirstLine) {
    phone.settlesIn();
    // The game type is set before Show(), so that the box opens with the rules of that game.
    const auto opensRulesOf = [&](GameType game) {
        phone.does([&] {
            GlobalVariables::gameType = game;
            the<Box_Help>().Show();
        });
        phone.waits(1);
        return phone.does([] { return the<Box_Help>().object().below<ScrollArea>()[0]; });
    };
    auto* text = opensRulesOf(GameType::ShanKoeMee);
    phone.drags({540, 700}, {540, 1300});
    // Makes sure that the drag did scroll; otherwise the 0 at the end would prove nothing.
    EXPECT_GT(text->object().arrangement.scrolled.y, 0);
    phone.taps("btnBack");
    opensRulesOf(GameType::Blackjack);
    // The area found at the first opening is asked again, which relies on the box being the same
    // object both times. The new rules must not start where the old ones were left.
    EXPECT_EQ(text->object().arrangement.scrolled.y, 0);
}
