/*
 * Puts social, ads, push and plug-in services with scripted answers into the client's device and
 * checks what the game makes of them. Code that touches the client runs inside phone.does, and
 * waiting on the phone lets the requests it started come to an end. What was earned is read as a
 * difference in the player's credits, while prompts, reminders and videos are checked by the open
 * boxes, the posted JSON and a diary.
 */
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/payments/OV_IAPManager.h"
#include "client/platform/FacebookManager.h"
#include "client/platform/OV_AdsManager.h"
#include "client/platform/OV_PromotionManager.h"
#include "client/platform/OV_PushNotificationsManager.h"
#include "client/platform/Orvanta.h"
#include "client/rewards/PrizeMoney.h"
#include "client/ui/HUDBox.h"
#include "engine/device/device.h"
#include "tests/support/Believer.h"
#include "tests/support/Deployment.h"
#include "tests/support/Phone.h"
#include "tests/ui/Diary.h"

// Answers at once, inside the call that asks, so no test has to wait for the network itself. The
// flag agrees decides how sign-in, sharing and inviting end.
struct Network : SocialNetwork {
    bool exists() const override { return true; }
    std::string userId() const override { return in ? "social-1" : ""; }
    // A refusal also calls done, with userId() still empty, so the caller has to look at the id to
    // learn how it ended.
    void signIn(std::vector<std::string>, std::function<void()> done) override {
        in = agrees;
        done();
    }
    void signOut() override { in = false; }
    void query(const std::string&, Reply reply) override {
        reply(R"({"id": "social-1", "name": "Mya", "birthday": "1996-03-01"})", "");
    }
    void share(const Link&, std::function<void(bool)> done) override { done(agrees); }
    // The message is kept so that a test can read what friends would see. The friends are passed
    // on even when agrees is false.
    void invite(const std::string& message, Invited done) override {
        told = message;
        done(agrees, friends);
    }

    bool in = false, agrees = true;
    std::string told;
    std::vector<std::string> friends = {"a", "b", "c"};
};

// What a phone has beside the game, with answers of our own.
class Outside : public testing::Test {
protected:
    // The network has to be in the device before the phone signs in. Its raw pointer is taken
    // before the move, because made is empty afterwards.
    Outside() {
        phone.does([&] {
            auto made = std::make_unique<Network>();
            network = made.get();
            client().device->social = std::move(made);
        });
        phone.signsIn();
        believes(phone);
    }
    std::int64_t credits() { return phone.player().credits; }
    // Returns the change in credits, so 0 means that nothing was paid, whatever the balance was.
    // The wait between the two readings lets the payment arrive.
    std::int64_t paidFor(std::function<void()> deed) {
        const auto before = credits();
        phone.does(deed);
        phone.waits(2);
        return credits() - before;
    }
    Phone phone;
    // Owned by the device, so it is valid only as long as the device keeps this network.
    Network* network = nullptr;
};

TEST_F(Outside, AShareIsRewardedOnceAndInvitationsTwice) {
    const auto share = [] { FacebookManager::instance()->ShareOnFacebook("ID_Tamrel", "ID_SharingMessage"); };
    const auto invite = [] { FacebookManager::instance()->InviteFriends("ID_Tamrel", "ID_SharingMessage"); };
    network->in = true;
    // A refused share must pay nothing and must not use up the one reward either: the next share,
    // which is agreed to, still brings 50000.
    network->agrees = false;
    EXPECT_EQ(paidFor(share), 0);
    network->agrees = true;
    EXPECT_EQ(paidFor(share), 50000);
    EXPECT_EQ(paidFor(share), 0);
    // Three friends bring 15000, which is 5000 each. The second round is paid as well, the third
    // is not.
    EXPECT_EQ(paidFor(invite), 15000);
    // In UTF-8 the byte EE begins the characters U+E000 to U+EFFF, which are for private use, and
    // it never occurs inside another character. Looking for this one byte is therefore enough.
    EXPECT_EQ(network->told.find('\xEE'), std::string::npos) << "letters that only this game's font has";
    EXPECT_EQ(paidFor(invite), 15000);
    EXPECT_EQ(paidFor(invite), 0);
}

TEST_F(Outside, AShareIsRewardedOnceThoughTheAnswerIsLost) {
    const auto share = [] { FacebookManager::instance()->ShareOnFacebook("ID_Tamrel", "ID_SharingMessage"); };
    network->in = true;
    auto& services = phone.stage().services;
    // An empty result lets a request go its usual way. The request that changes the balance is
    // carried out first and then answered with status 0 and no text, so the back-end has paid
    // while the client can't know it.
    services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        if (!request.url.ends_with("/players/me/value")) return {};
        services.backEnd.answer(request);
        return BackEnd::Answer{0, ""};
    };
    paidFor(share);
    services.instead = nullptr;
    // Pays again what is still noted as owed. The back-end has booked this prize already, so the
    // second attempt must change nothing.
    phone.does([] { OV_IAPManager::instance()->PayPrizes().letGo(); });
    phone.waits(2);
    // One reward of 50000 is in this sum; had the repeated payment counted too, it would be
    // 150000.
    EXPECT_EQ(credits(), 100000);
    EXPECT_EQ(paidFor(share), 0);
    phone.does([] {
        // The share is counted once and no debt is left that a later start would try to pay.
        EXPECT_EQ(GlobalVariables::Player().custom_data.value("share_count", 0), 1);
        EXPECT_TRUE(PrizeMoney::Owed("reward").empty());
    });
}

TEST_F(Outside, AnInvitationCountsThoughNobodyTellsWhoGotIt) {
    network->in = true;
    network->friends.clear();
    // With an empty list the invitation is paid like one friend, 5000, and not like none.
    EXPECT_EQ(paidFor([] { FacebookManager::instance()->InviteFriends("ID_Tamrel", "ID_SharingMessage"); }), 5000);
}

TEST_F(Outside, ASocialAccountOpensByItself) {
    network->agrees = false;
    phone.does([] { Orvanta::LoginWithFacebook(); });
    phone.taps("btnEnter");  // the message that the login was cancelled
    network->agrees = true;
    phone.does([] { Orvanta::LoginWithFacebook(); });
    phone.waits(2);
    // The name comes from the answer of the network's query. The space at the end demands that
    // something follows the first name.
    EXPECT_TRUE(phone.player().name.starts_with("Mya ")) << phone.player().name;
}

TEST_F(Outside, PromptsTakeTurns) {
    const Deployment store(R"({"AppStoreLink_Playstore": "https://store.example/tamrel"})");
    // What each call in a row has to open, with an empty string for nothing: the first three calls
    // stay quiet, the fourth to the seventh bring one box each.
    const char* const turns[] = {
        "", "", "", "Box_FirstTimePromotion", "Box_ShareOnFacebook", "Box_Ratings", "Box_InterstitialAds"};
    // Joins the names of all open boxes that the back button may close, so two prompts at the same
    // time give a name that matches no turn.
    const auto openBox = [] {
        std::string open;
        for (auto* box : client().root.below<HUDBox>(false))
            if (box->bActive && !box->bDisableBackButton) open += box->object().name;
        return open;
    };
    phone.does([] {
        // The count is static, so it is set to 0 to make the first call match the first entry of
        // the list.
        OV_Profile::PromotionShowCount = 0;
        client().device->plugIn = [](auto, auto&) { return PlugIn::Answer(); };
        OV_AdsManager::instance()->cachedAdsList =
            parseJson(R"([{"_id": "1", "store_links": {"playstore": "https://store.example/1"}}])");
    });
    for (auto* box : turns) {
        phone.does([] { OV_PromotionManager::instance()->ShowPromotions(); });
        phone.waits(1);
        EXPECT_EQ(phone.does(openBox), box);
        if (*box) phone.picture(box);
        phone.does([&] {
            // The box of this turn is closed before the next call, else its name would still be in
            // the next result.
            if (auto* shown = client().find(box)) static_cast<HUDBox*>(shown)->Hide(true);
        });
    }
    phone.does([&] {
        // Five calls counted lead to the sixth entry, the ratings box, but this player has rated.
        // Nothing may open, and the count starts again at 0.
        OV_Profile::AlreadyRated = true;
        OV_Profile::PromotionShowCount = 5;
        OV_PromotionManager::instance()->ShowPromotions();
        EXPECT_EQ(openBox(), "") << "each of them once a day";
        EXPECT_EQ(OV_Profile::PromotionShowCount, 0);
    });
}

TEST_F(Outside, RemindersGoToThisDeviceOnly) {
    struct Registered : PushService {
        std::string userId() const override { return "push-1"; }
        std::string token() const override { return "token"; }
        void post(const std::string& json, Posted done) override {
            posted = parseJson(json);
            done(true, "{}");
        }
        Json posted;
    };
    phone.does([] {
        auto made = std::make_unique<Registered>();
        // The reference is taken before the move and stays good, since only the ownership changes
        // hands.
        auto& push = *made;
        client().device->push = std::move(made);
        OV_PushNotificationsManager::instance()->ScheduleLocalNotifications(client().utc() + std::chrono::hours(2),
                                                                            "ready");
        // Exactly one receiver, the id of this device; a longer list would wake other players.
        EXPECT_EQ(push.posted["include_player_ids"], Json({"push-1"}));
        // The 23 characters end after the first digit of the hour, so the date is checked but the
        // minutes, which depend on how long the test ran, are not.
        EXPECT_EQ(push.posted["send_after"].get<std::string>().substr(0, 23), "Monday, 02 March 2026 1");
    });
}

TEST_F(Outside, OnlyTheVideoThatWasAskedForIsPaid) {
    struct Videos : AdsService {
        bool supported() const override { return true; }
        bool ready(const std::string&) const override { return true; }
        // Opening only remembers who wants to know. The test itself then reports the ends of
        // videos, in the order it likes.
        void open(const std::string&, bool, AdsListener& to) override { listener = &to; }
        AdsListener* listener = nullptr;
    };
    phone.does([] {
        auto made = std::make_unique<Videos>();
        auto& videos = *made;
        client().device->ads = std::move(made);
        auto& ads = *OV_AdsManager::instance();
        ads.started();
        auto& diary = buildText(client().root, "<Diary/>").need<Diary>();
        EXPECT_TRUE(ads.ShowRewardedVideoAds(diary.object()));
        // Three ends are reported for one request: one of the wrong kind, the right one, and the
        // right one a second time. The diary may hold a single entry.
        videos.listener->adsFinished("interstitial", VideoOutcome::Finished);
        videos.listener->adsFinished("rewardedVideo", VideoOutcome::Finished);
        videos.listener->adsFinished("rewardedVideo", VideoOutcome::Finished);
        EXPECT_EQ(diary.read(), "video2");
    });
}
