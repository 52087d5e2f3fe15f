/*
 * Checks what the client sends to the back-end and what it makes of the answers. The fixture hooks
 * into the phone's services: a request is noted in sent, and is then answered either by the
 * back-end or with the made-up answer, if a test has set one. Code that touches the client runs
 * inside phone.does(), and time passes through waits() and waitsUntil(), so a request started in
 * one call is answered during a later wait. Most tests sign in first, which ends with an empty
 * sent list.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/catalogue/OV_StickerGroup.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_OTP.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/text/Localisation.h"
#include "client/ui/Box_BusyIndicator.h"
#include "online/backend/Catalogue.h"
#include "tests/support/Phone.h"

// A phone whose requests are seen, and may get a made-up answer in place of the back-end's.
class Requests : public testing::Test {
protected:
    Requests() {
        // Called with a request before it is answered. An empty optional returned here lets the
        // back-end answer for itself.
        phone.stage().services.instead = [this](int, const WebRequest& request) {
            sent.push_back(request);
            return answer;
        };
    }
    // The order matters: the configuration is loaded once there is a session, and sent is cleared
    // last, so that sent[0] is the first request of the test itself.
    void signsIn() {
        phone.does([] {
            GlobalVariables::advertisingId = "a phone";
            OV_Auth::LoginAsGuest().letGo();
        });
        phone.waitsUntil([] { return OV_User::LoggedIn(); });
        phone.does([] { ConfigurationsManager::instance()->DownloadLatestConfigurations(true); });
        phone.waitsUntil([] { return GlobalVariables::application != nullptr; });
        phone.waits(12);  // until nothing of the start is left to be answered
        sent.clear();
    }
    // Looks at the latest request, so at least one must have been sent. "(none)" keeps a missing
    // header apart from one that is sent empty.
    std::string header(const std::string& name) const {
        for (auto& [key, value] : sent.back().headers)
            if (key == name) return value;
        return "(none)";
    }

    Phone phone;
    std::vector<WebRequest> sent;
    std::optional<BackEnd::Answer> answer;
};

TEST_F(Requests, AreWrittenByteForByte) {
    // Lets the requests of the start go out before the list is cleared.
    phone.waits(1);
    sent.clear();
    phone.does([] {
        GlobalVariables::advertisingId = "phone \"7\"";
        OV_Config::instance()->serverConfig.BonusCredits = 500;
        OV_Auth::LoginAsGuest().letGo();
    });
    phone.waits(0.1);
    // Others may go out in the same tenth of a second; only the sign-in counts here.
    std::erase_if(sent, [](auto& request) { return !request.url.ends_with("/v1/auth/guest"); });
    ASSERT_EQ(sent.size(), 1u);
    EXPECT_EQ(sent[0].method, "POST");
    // The space after the comma and the escaped quotes are part of the form. The advertising id
    // travels as guest_device_id.
    EXPECT_EQ(sent[0].body, "{\"guest_device_id\":\"phone \\\"7\\\"\", \"bonus_credits\":500}");
    EXPECT_EQ(header("Content-Type"), "application/json");
    EXPECT_EQ(header("bundle_code"), settings("application")["bundle_code_android"].dump());
    EXPECT_EQ(header("x-auth-signature"), "(none)");
}

TEST_F(Requests, MoneyAndCustomDataAreSigned) {
    signsIn();
    bool done = false;
    phone.does([&] {
        OV_Player::UpdateCustomData("me", "note", "မြန်မာ \" 9007199254740993", [&](const WebRequest& reply) {
            done = reply.responseCode == 200;
        }).letGo();
    });
    phone.waitsUntil([&] { return done; });
    // Letters outside ASCII travel as escapes, so the bytes sent are plain ASCII. The long number
    // is inside a text and keeps its digits.
    EXPECT_EQ(sent[0].body,
              "{\"custom_data_key\":\"note\", "
              "\"value\":\"\\u1019\\u103c\\u1014\\u103a\\u1019\\u102c \\\" 9007199254740993\"}");
    EXPECT_TRUE(sent[0].url.ends_with("/v1/players/me/custom_data/value/update"));
    phone.does([] {
        // Once the reply has come, the new value is also in the player's data held by the client.
        EXPECT_EQ(OV_Utility::ParseString(GlobalVariables::Player().custom_data, "note"), "မြန်မာ \" 9007199254740993");
    });
}

TEST_F(Requests, AnIdStaysOnePartOfItsPath) {
    // The slash of "../me" becomes %2F, so the id cannot lead to another path, and the question
    // mark and line break cannot start a query or a header. Each pair of braces takes the next
    // argument.
    EXPECT_EQ(OV_Resource::path("/players/{}/gifts/{}", "../me?x=1\r\n", "a1"),
              "/players/..%2Fme%3Fx%3D1%0D%0A/gifts/a1");
    phone.does([] {
        // Values of the query are encoded too: the & inside "a,b #1&c=d" becomes %26 and begins no
        // further parameter. The page 0 is sent and not left out as empty.
        OV_Resource::request("Test")
            .get(OV_Resource::path("/texts/{}", "a b"), {{"fields", "a,b #1&c=d"}, {"page", 0}}, Reply().quietly())
            .letGo();
    });
    phone.waits(0.1);
    EXPECT_TRUE(sent.back().url.ends_with("/v1/texts/a%20b?fields=a%2Cb%20%231%26c%3Dd&page=0")) << sent.back().url;
}

// What a person sees of each answer; the busy indicator goes every time.
TEST_F(Requests, FailuresAreToldOnce) {
    signsIn();
    // A plain text is shown as it is, if the caller wants toasts. A page of HTML or a piece of
    // JSON is not fit for a person and is replaced by the text about the connection. Blank texts
    // and code 0 show nothing.
    const struct {
        int status;
        const char* text;
        bool asksForToast;
        std::string toast;  // empty: nothing is shown
    } cases[] = {
        {200, "{}", true, ""},
        {401, "Sign in first.", true, "Sign in first."},
        {500, "It broke.", true, "It broke."},
        {500, "It broke.", false, ""},
        {500, "  \n", true, ""},
        {502, "<html>Bad gateway</html>", true, "ID_NoInternetConnection"},
        {500, "{\"error\": \"It broke.\"}", true, "ID_NoInternetConnection"},
        {0, "", true, ""},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(std::to_string(c.status) + c.text);
        answer = BackEnd::Answer{c.status, c.text};
        // Differs from any code in the table, 0 included, so a callback that was not called is
        // noticed.
        int seen = -1;
        phone.does([&] {
            // Shown beforehand, so that the check below proves that the answer took it away.
            OV_Utility::ShowBusyIndicator();
            Reply told = [&](const WebRequest& reply) { seen = static_cast<int>(reply.responseCode); };
            told.bShowErrorToast = c.asksForToast;
            OV_Resource::CheckInternetConnection(told).letGo();
        });
        phone.waits(1);
        EXPECT_EQ(seen, c.status);
        // Looks for each of the three texts, so a wrong toast fails the test as much as a missing
        // one.
        for (auto* toast : {"Sign in first.", "It broke.", "ID_NoInternetConnection"}) {
            const auto text = phone.does([&] { return Localisation::instance()->GetText(toast); });
            EXPECT_EQ(phone.sees(text), c.toast == toast) << text;
        }
        EXPECT_FALSE(phone.does([] { return Box_BusyIndicator::instance()->bActive; }));
        // Gives the toast time to go, or the next row would still see it.
        phone.waits(3);
    }
}

TEST_F(Requests, ARefusedSessionLeavesTheTable) {
    signsIn();
    answer = BackEnd::Answer{401, "Sign in first."};
    // Sends a request that is refused with 401 and returns how often the menu has been loaded
    // since the phone started.
    const auto leaves = [this] {
        phone.does([] { OV_Resource::CheckInternetConnection(Reply().quietly()).letGo(); });
        phone.waits(0.2);
        return phone.does([] { return std::count(client().lines.begin(), client().lines.end(), "Loading Menu"); });
    };
    // Away from a game the refusal changes no scene. In a game it loads the menu once, and a
    // further refusal does not load it again, so the count stays at 1.
    EXPECT_EQ(leaves(), 0);
    phone.does([] { GlobalVariables::bInGame = true; });
    EXPECT_EQ(leaves(), 1);
    EXPECT_EQ(leaves(), 1);
}

// A hotel's network answers everything with its own page.
TEST_F(Requests, ThePageOfAHotelDestroysNothing) {
    signsIn();
    // Joins the saved records and the ids held in memory into one text, so that a change to any of
    // them shows in a single comparison.
    const auto state = [this] {
        return phone.does([] {
            return OV_Profile::AccessToken() + OV_Profile::Player() + OV_Profile::User() + OV_Profile::ConfigGame() +
                   OV_Profile::ApplicationInfo() + GlobalVariables::Player().my_id + GlobalVariables::User().my_id;
        });
    };
    const std::string before = state();
    phone.does([] { GlobalVariables::bAuthorised = true; });
    // With 200 the page could be taken for data, and with 401 or 403 for a refusal by the back-end
    // that ends the session.
    for (const int status : {200, 401, 403}) {
        answer = BackEnd::Answer{status, "\n<html>Welcome! Please pay for the network.</html>"};
        std::vector<long> seen;
        phone.does([&] {
            // Takes the replies of the three calls that follow; they must all report code 0
            // instead of the status that came with the page. The configuration has no callback,
            // and harm done by it would show in state().
            const RequestCallback note = [&](const WebRequest& reply) { seen.push_back(reply.responseCode); };
            OV_Auth::Authorize(note).letGo();
            OV_Player::GetPlayerInfo(note).letGo();
            OV_OTP::VerifyOTP("0970000000", "1234", note).letGo();
            ConfigurationsManager::instance()->DownloadLatestConfigurations(true);
        });
        phone.waits(2);
        EXPECT_EQ(seen, std::vector<long>(3, 0)) << status;
        EXPECT_EQ(state(), before) << status;
    }
    EXPECT_TRUE(phone.sees("Server Error!"));
}

TEST_F(Requests, TheSessionOutlivesTheAppButNotALogout) {
    signsIn();
    const std::string player = phone.player().my_id;
    phone.restarts();
    phone.does([&] {
        EXPECT_TRUE(OV_User::LoggedIn());
        // Nothing has signed in since the restart, so the ids come from what was saved.
        EXPECT_EQ(GlobalVariables::Player().my_id, player);
        EXPECT_EQ(GlobalVariables::User().player_id, player);
    });
    // Signing out must end the session on the phone even if the back-end cannot be told.
    phone.losesConnection();
    phone.does([] { OV_Auth::Logout().letGo(); });
    phone.waitsUntil([] { return !OV_User::LoggedIn(); });
}

TEST_F(Requests, ALateReplyIsNotOfTheNextSession) {
    signsIn();
    std::string first;
    // The player's data is asked for just before the session ends, so its reply can come in after
    // the logout. It must not bring the old player back, which is why the id has to stay empty.
    phone.does([&] {
        first = OV_Player::ID();
        OV_Player::GetPlayerInfo().letGo();
        OV_Auth::checkLogout({}, {}).letGo();
    });
    phone.waits(0.2);
    EXPECT_EQ(phone.does([] { return OV_Player::ID(); }), "");
    phone.does([&] {
        // Another device id makes the back-end give out another guest, whose id must not be mixed
        // up with the first.
        GlobalVariables::advertisingId = "another phone";
        OV_Auth::LoginAsGuest().letGo();
    });
    phone.waitsUntil([] { return OV_User::LoggedIn(); });
    EXPECT_NE(phone.does([] { return OV_Player::ID(); }), first);
}

TEST_F(Requests, AnOlderAnswerLeavesNoOldBalance) {
    signsIn();
    phone.gets("gems", 500);
    // Two requests are under way at once. Whichever answer comes last, the balance from before the
    // purchase must not be left standing.
    phone.does([] {
        OV_Player::SetBankPIN("1234").letGo();
        OV_StickerGroup::BuyStickerGroup("stickers-owl", {"buy", "", ""}, "gems").letGo();
    });
    phone.waits(6);
    const auto shown = phone.player().gems;
    phone.gets("gems", 0);  // reads the balance
    // Shows that the purchase went through; without it the next comparison would prove nothing.
    EXPECT_LT(shown, 500);
    EXPECT_EQ(shown, phone.player().gems);
}
