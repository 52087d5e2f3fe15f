/*
 * Signs an account in on a simulated phone and works its profile page the way a player does, by
 * drags, taps and typing. The fixture writes the account into the back-end before the phone signs
 * in, then opens the page from the hub. The tests compare what is seen on the screen with the
 * player object that the client holds. Nearly every tap is followed by a wait, so that boxes and
 * answers have time to arrive before something is read.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/text/Localisation.h"
#include "client/text/balanceText.h"
#include "client/ui/HUDBox.h"
#include "client/ui/MainMenuManager.h"
#include "online/backend/Accounts.h"
#include "tests/support/Phone.h"

class Profile : public testing::Test {
protected:
    // The state is a copy, so a test names just the fields it cares about and the rest keep their
    // defaults. The account is stored before signsIn, because the phone signs in with that name
    // and password.
    void opens(Accounts::State state) {
        state.name = "Aye";
        Accounts(stage.services.backEnd).ofName("aye", "secret", state);
        phone.signsIn("aye", "secret");
        phone.drags({540, 500}, {540, 1800});  // to the end of the hub
        phone.waits(1);
        phone.taps("btnMyProfile");
        phone.waits(1);
    }
    // Takes one picture for each language: looks("profile") makes "profile" and "profile-my". The
    // half second lets the page take over the new texts first.
    void looks(const std::string& name) {
        for (auto language : {ELanguage::English, ELanguage::Myanmar}) {
            phone.does([=] { Localisation::instance()->ChangeLanguage(language); });
            phone.waits(0.5);
            phone.picture(name + (language == ELanguage::English ? "" : "-my"));
        }
        // Whatever follows in the same test starts from English again.
        phone.does([] { Localisation::instance()->ChangeLanguage(ELanguage::English); });
    }
    std::string status() { return phone.player().status_message; }
    std::int64_t gems() { return phone.player().gems; }
    // Leaves two seconds for the answer but does not check that the name was taken; that is up to
    // the caller. After a refusal the field is still open, and the next typing goes on from the
    // text in it.
    void rename(const std::string& name) {
        phone.taps("btnChangeNickname");
        phone.taps("inputFieldNickname");
        phone.types(name);
        phone.taps("btnSubmit");
        phone.waits(2);
    }

    // The stage comes before the phone, which keeps to it from its constructor on; members are
    // destroyed in reverse order, so the phone goes first.
    Stage stage;
    Phone phone{stage};
};

// Dashes would say that nobody knows.
TEST_F(Profile, AnEmptyPurseReadsAlikeEverywhere) {
    opens({.credits = 0, .gems = 0});
    // Several panes have a label called txtGems, so the search starts at the pane and not at the
    // root. The wait comes first because the pane may have been opened by the line just before.
    const auto gemsIn = [this](std::string_view pane) {
        phone.waits(1);
        return phone.does([&] { return client().find(pane)->object().find("txtGems")->get<Label>()->text; });
    };
    EXPECT_EQ(gemsIn("PlayerInfoSetter"), "0");
    EXPECT_EQ(gemsIn("Box_MyProfileExtended"), "0");
    phone.taps("btnStore");
    EXPECT_EQ(gemsIn("Box_Shop"), "0");
    // The bank is opened by a direct call, not by a tap, so this step does not depend on where its
    // button is.
    phone.does([] { the<MainMenuManager>().CreateBox(MenuType::BankMenu); });
    EXPECT_EQ(gemsIn("Menu_Bank"), "0");
}

// What is on its way when a box opens comes while it does.
TEST_F(Profile, NoBoxShowsAnEarlierPurse) {
    phone.signsIn();
    phone.gets("credits", 691852);
    for (const std::string box : {"Box_Shop", "Box_MyProfileExtended", "Box_ExploreChests", "Box_Spin"}) {
        // Shows or hides the box itself, without its button, so that nothing lies between the
        // opening and the new amount.
        const auto shows = [&](bool on) {
            auto& found = static_cast<HUDBox&>(*client().find(box));
            on ? found.Show() : found.Hide();
        };
        // Read anew in each round, since the round before has changed the purse.
        const auto before = phone.player().credits;
        const auto text = phone.does([&] { return balanceText(before); });
        phone.does([&] { shows(true); });
        // Sent straight after Show with no wait between, so the box starts to open while the
        // client still holds the old amount.
        phone.gets("credits", 11111);
        phone.waits(1);
        // The old amount can be written in two ways, and the box must have dropped both by now.
        EXPECT_FALSE(phone.sees(text) || phone.sees(MyUtility::GetBankerCurrency(before))) << box;
        phone.does([&] { shows(false); });
        phone.waits(1);
    }
}

TEST_F(Profile, ShowsThePlayerAndTakesHisStatus) {
    opens({.credits = 1'250'000, .gems = 400});
    looks("profile");
    // First the way out: a text was typed, but cancelling must leave the stored status empty.
    phone.taps("btnEditNote");
    phone.types("မင်္ဂလာပါ");
    phone.taps("btnCancelEdit");
    phone.waits(1);
    EXPECT_EQ(status(), "") << "abandoned";

    phone.taps("btnEditNote");
    phone.types("မင်္ဂလာပါ");
    phone.presses(Key::Enter);
    phone.waits(1);
    const auto stored = status();
    EXPECT_NE(stored, "");
    EXPECT_NE(stored, "မင်္ဂလာပါ") << "texts by players are stored in Zawgyi";
    looks("profile-status");
    // The field is filled from the stored text and saved unedited. If the change of encoding were
    // not undone on the way in, or were made twice, the result would differ from what was stored.
    phone.taps("btnEditNote");
    phone.presses(Key::Enter);
    phone.waits(1);
    EXPECT_EQ(status(), stored) << "opening the field changes nothing";
}

TEST_F(Profile, LeadsBackToTheMenuOfItsTab) {
    opens({});
    // The page is left for this tab and opened once more from there. The first Back must therefore
    // end at the tab, where btnFriends is, and only the second at the hub.
    phone.taps("btnOthers");
    phone.waits(1);
    phone.taps("btnMyProfile");
    phone.waits(1);
    phone.presses(Key::Back);
    phone.waits(1);
    EXPECT_TRUE(phone.couldTap("btnFriends"));
    phone.presses(Key::Back);
    phone.settlesIn();
    EXPECT_TRUE(phone.couldTap("btnStore") && phone.seesObject("PlayerInfoSetter"));
}

// The numbers: 290 gems pay for one change at 150 and leave 140, which is too few for the next, so
// the last tap brings the message and no field.
TEST_F(Profile, ANicknameIsFreeOnceAndThenCostsGems) {
    opens({.gems = 290});
    EXPECT_EQ(phone.reads("txtName"), "Player 1");
    EXPECT_EQ(gems(), 290);
    rename("ab");  // too short
    EXPECT_EQ(gems(), 290);
    // The refused "ab" is still in the field, so one more letter makes "abc". Enter only ends the
    // typing; the gems go when btnSubmit is tapped.
    phone.taps("inputFieldNickname");
    phone.types("c");
    phone.presses(Key::Enter);
    phone.waits(1);
    EXPECT_EQ(gems(), 290) << "who ends a text has not paid yet";
    phone.taps("btnSubmit");
    phone.waits(2);
    EXPECT_EQ(phone.reads("txtName"), "abc");
    EXPECT_EQ(gems(), 140);
    phone.taps("btnChangeNickname");
    phone.waits(1);
    EXPECT_FALSE(phone.seesObject("inputFieldNickname"));
    EXPECT_TRUE(phone.sees("A new nickname costs 150 gems. You don't have that many."));
}

TEST_F(Profile, ShowsWhatWasDoneThoughTheAnswerGotLost) {
    opens({.gems = 290});
    // Every request but the one for the nickname returns an empty optional and is answered as
    // usual.
    stage.services.instead = [this](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        if (!request.url.ends_with("/nickname")) return {};
        // The back-end does the work and takes the gems, but its answer is thrown away. Status 0
        // with an empty body is what the client gets instead.
        stage.services.backEnd.answer(request);
        return BackEnd::Answer{0, ""};
    };
    rename("abc");
    phone.waits(5);
    EXPECT_EQ(phone.reads("txtName"), "abc");
    // 290 less 150, so the change was charged once although the client never saw it confirmed.
    EXPECT_EQ(gems(), 140);
}

TEST_F(Profile, EndsTheSession) {
    opens({});
    phone.taps("btnOthers");
    phone.waits(1);
    phone.taps("btnMyProfile");
    phone.waits(1);
    // The page has to be scrolled before btnLogout can be tapped.
    phone.drags({540, 500}, {540, 1800});
    phone.waits(1);
    phone.taps("btnLogout");
    phone.taps("btnEnter");
    phone.waitsForObject("LoginMenu");
    phone.waits(1);
    // The profile page must be gone as well, and nothing may cover the login buttons.
    EXPECT_FALSE(phone.seesObject("Box_MyProfileExtended"));
    EXPECT_TRUE(phone.couldTap("btnLoginGuest"));
}
