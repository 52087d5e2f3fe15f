/*
 * Follows prizes from the button to the balance: treasure chests, quests, gifts and videos, and
 * also the player's own phrases and things. A button is often tapped twice, or the answer to a
 * claim is lost, after which the player must have paid and received exactly once. Lists are
 * counted through the boxes' itemsList, inside phone.does because they belong to the client.
 */
#include "client/account/PlayerUtility.h"
#include "client/catalogue/OV_SellableItem.h"
#include "client/core/GlobalVariables.h"
#include "client/rewards/BonusTime.h"
#include "client/rewards/Box_DailyLoginBonus.h"
#include "client/rewards/Box_EarnFreeCoins.h"
#include "client/rewards/Box_MyGifts.h"
#include "client/rewards/Box_MyRewards.h"
#include "client/rewards/Box_MyTexts.h"
#include "client/rewards/Box_MyThings.h"
#include "client/rewards/DailyQuestManager.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "engine/device/device.h"
#include "tests/rewards/Hub.h"
#include "tests/support/Believer.h"

class Prizes : public Hub {};

TEST_F(Prizes, AChestTakesItsKeysOnce) {
    // Enough for the first chest at 5 keys and the next at 12, which leaves 7.
    gets("keys", 24);
    scrollsTo("btnRewards");
    phone.taps("btnRewards");
    phone.waits(1.5);
    phone.picture("treasure-chests");
    phone.taps("btnBuy");
    // The second tap comes while the first is under way and must not take another 5 keys.
    if (phone.couldTap("btnBuy")) phone.taps("btnBuy");  // at once again
    phone.waits(0.7);
    phone.picture("treasure-chest-opens");
    phone.waits(2);
    phone.picture("treasure-received");
    EXPECT_EQ(has(&OV_Player::keys), 19);
    phone.taps("Collect");
    phone.waits(1);

    // The answer is lost: the prize is shown all the same.
    phone.taps("btnNext");
    losesAnswerTo("/claim");
    phone.taps("btnBuy");
    phone.waits(3);
    // 19 less 12: the keys are taken once although no answer came.
    EXPECT_EQ(has(&OV_Player::keys), 7);
    phone.taps("Collect");
    phone.waits(1);
    phone.taps("btnBuy");
    phone.waits(1);
    // The third try fails, as 7 keys are fewer than the 12 it takes.
    EXPECT_TRUE(phone.sees("enough keys"));
    phone.taps("btnEnter");
    phone.taps("btnInfo");
    phone.waits(2);
    phone.picture("treasure-catalogue");
    phone.does([] { Box_MyRewards::instance()->Show(); });
    phone.waits(2);
    // Both rewards are listed, including the one whose answer was lost.
    EXPECT_EQ(phone.does([] { return Box_MyRewards::instance()->itemsList.size(); }), 2u);
    phone.picture("my-rewards");
}

// A round that was played at a table counts; the quest is claimed when all are played.
TEST(Quests, APlayedOneIsPaidOnce) {
    Stage stage;
    // A second player joins the same kind of table so that a round can be played.
    Phone phone(stage), other(stage);
    for (auto* one : {&phone, &other}) {
        one->signsIn();
        one->taps("btnTamrel");
        one->taps("btnItem");
    }
    phone.waitsUntil(
        [] {
            // Rounds are added by the quest's type but counted under its id, so the quest has to
            // be looked up first.
            for (auto& quest : GlobalVariables::dataArrayDailyQuests)
                if (quest["type"] == "tamrel_play" && DailyQuestManager::GetNumTimesCompleted(quest["_id"]) == 1)
                    return true;
            return false;
        },
        60);
    phone.does([] {
        // With the round from the table this makes ten, more than the quest needs; it must still
        // read 5/5.
        for (int round = 0; round < 9; ++round)
            DailyQuestManager::AddCompletionToDailyQuest(DailyQuestType::tamrel_play);
        PhotonNetworkManager::LeaveTable();
    });
    phone.waitsForObject("btnTamrel");
    phone.settlesIn();
    phone.taps("btnDailyQuests");
    phone.waits(2);
    phone.picture("quests");
    EXPECT_TRUE(phone.sees("Completed 5/5"));
    const auto coins = [&] { return phone.player().credits; };
    const auto before = coins();
    auto& services = stage.services;
    services.instead = [&](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        if (!request.url.ends_with("/claim")) return {};
        // The claim is booked before its answer is dropped, so the next one meets a quest that is
        // already paid.
        services.backEnd.answer(request);
        return BackEnd::Answer{0, ""};
    };
    // The first tap gets no answer, so the button has to stay for another try. The second is told
    // that the quest is already claimed, and the button goes.
    for (const bool bLost : {true, false}) {
        phone.taps("btnClaim");
        phone.waits(1);
        EXPECT_EQ(phone.couldTap("btnClaim"), bLost);
        services.instead = nullptr;
    }
    EXPECT_TRUE(phone.sees("already yours"));
    phone.picture("quest-claimed");
    phone.waits(1);
    // Two claims, one payment of 1000.
    EXPECT_EQ(coins(), before + 1000);
}

TEST_F(Prizes, OwnPhrasesAreKeptInBothEncodings) {
    const auto phrases = [&] { return phone.does([] { return Box_MyTexts::instance()->items; }); };
    phone.does([] { Box_MyTexts::instance()->Show(); });
    phone.waits(1);
    phone.taps("btnAddText");
    phone.taps("inputFieldText");
    // Four characters, one fewer than allowed.
    phone.types("Hey!");
    phone.taps("btnSubmit");
    phone.waitsToSee("at least 5 characters.");
    phone.waits(3);
    phone.taps("inputFieldText");
    // The refused text is still in the field, so this is added to it.
    phone.types(" Well played");
    phone.taps("btnSubmit");
    phone.waits(2);
    ASSERT_EQ(phrases().size(), 1u);
    EXPECT_EQ(phrases()[0].localised_title, "Hey! Well played");

    phone.taps("btnAddText");
    phone.taps("inputFieldText");
    phone.types("ကံကောင်းပါစေ ညီလေး");
    phone.taps("btnSubmit");
    phone.waits(2);
    ASSERT_EQ(phrases().size(), 2u);
    phone.picture("my-texts");
    // The newest phrase comes first in the list.
    const auto newest = phrases()[0];
    EXPECT_EQ(newest.localised_title, "ကံကောင်းပါစေ ညီလေး");
    // Zawgyi uses the code points of Myanmar letters differently from Unicode, so a phrase in this
    // script can't be the same in both.
    EXPECT_NE(newest.title_zawgyi, newest.localised_title);

    phone.taps("btnEdit");
    phone.taps("inputFieldText");
    // Editing starts from the present text, and what is typed goes to its end.
    phone.types(" ကောင်းတယ်");
    phone.taps("btnSubmit");
    phone.waits(2);
    EXPECT_EQ(phrases()[0].localised_title, "ကံကောင်းပါစေ ညီလေး ကောင်းတယ်");
    phone.taps("btnDelete");
    phone.waits(1);
    EXPECT_EQ(phrases().size(), 1u);
}

TEST_F(Prizes, ThingsAreUsedAndPutOnTheProfile) {
    gets("gems", 500);
    phone.does([] {
        for (auto* item : {"badge-gold", "badge-lion", "car-taxi"})
            OV_SellableItem::BuySellableItem(item, {"buy", "", ""}, "gems").letGo();
    });
    phone.waits(1);
    phone.does([] { Box_MyThings::instance()->Show(); });
    phone.waits(2);
    phone.picture("my-things");
    EXPECT_EQ(phone.does([] { return Box_MyThings::instance()->itemsList.size(); }), 3u);

    phone.does([] {
        // While badges are being chosen the list leaves out the car, so two of the three things
        // remain.
        GlobalVariables::bChoosingBadges = true;
        GlobalVariables::mySellableItemIndex = 3;
        Box_MyThings::instance()->Show();
    });
    phone.waits(2);
    EXPECT_EQ(phone.does([] { return Box_MyThings::instance()->itemsList.size(); }), 2u);
    phone.taps("Put here");
    phone.waits(2);
    phone.does([] {
        // The flag is static and outlives the box, so it has to be taken back before all things
        // are listed again.
        GlobalVariables::bChoosingBadges = false;
        Box_MyThings::instance()->Show();
    });
    phone.waits(1);
    phone.taps("toggleSelectedItems");
    phone.waits(1);
    // The toggle leaves only what is in use, the one badge put on the profile.
    EXPECT_EQ(phone.does([] { return Box_MyThings::instance()->itemsList.size(); }), 1u);
}

TEST_F(Prizes, ElevenVideosADay) {
    // Outcome 2 is a video seen to its end, which is paid; 1 is one that was broken off.
    const auto watches = [&](int outcome) {
        phone.does([=] { Box_EarnFreeCoins::instance()->OnRewardedVideoCompleted(outcome); });
        phone.waits(0.5);
    };
    struct Videos : AdsService {
        bool supported() const override { return true; }
    };
    const auto shows = [&] {
        phone.does([] {
            client().device->ads = std::make_unique<Videos>();
            Box_EarnFreeCoins::instance()->Show();
        });
        phone.waits(1);
    };
    shows();
    // The first visit comes before believes(phone), when no videos are offered; the same steps
    // afterwards show the button.
    EXPECT_FALSE(phone.couldTap("btnWatchVideo")) << "this house pays for none";
    believes(phone);
    shows();
    phone.picture("free-coins");
    watches(1);
    EXPECT_TRUE(phone.sees("to its end"));
    phone.taps("btnEnter");
    for (int video = 0; video < 11; ++video) watches(2);
    phone.picture("video-reward");
    // A video pays either coins or gems, so the two counts together must give one payment for
    // each.
    EXPECT_EQ(payments("rewarded_video", "credits") + payments("rewarded_video", "gems"), 11);
    const auto coins = has(&OV_Player::credits) - 50000, gems = has(&OV_Player::gems);
    EXPECT_EQ(coins % 1000, 0);
    // With a gem taken as 1000 coins, each video is worth 5000 to 9000, and eleven of them 55000
    // to 99000.
    EXPECT_TRUE(coins + 1000 * gems >= 55000 && coins + 1000 * gems <= 99000);
    phone.taps("btnEnter");
    // The twelfth of the day is turned down with a message.
    phone.taps("btnWatchVideo");
    phone.waits(0.5);
    EXPECT_TRUE(phone.sees("all videos of today"));

    // The next day begins at midnight where he is.
    using namespace std::chrono_literals;
    const auto watched = [&] {
        phone.does([] { Box_DailyLoginBonus::instance()->CheckDailyLogin(); });
        phone.waits(1);
        return phone.does([] { return PlayerUtility::AdsShownCount(GlobalVariables::Player()); });
    };
    const auto left = phone.does([] { return untilTomorrow(); });
    // Stops half an hour before local midnight, where the count must still be 11; the hour after
    // that leads half an hour past it.
    passes(std::chrono::duration_cast<std::chrono::minutes>(left) - 30min);
    EXPECT_EQ(watched(), 11);
    passes(1h);
    EXPECT_EQ(watched(), 0);
}

// Half of a gift's value is the receiver's, once.
TEST_F(Prizes, AGiftIsClaimedByWhoGotIt) {
    Phone other(phone.stage());
    other.signsIn();
    // The id is copied here because the next call runs on the other phone, whose player is the
    // sender.
    const auto id = phone.player().my_id;
    other.does([id] { OV_IngameGift::SendIngameGiftAsGiftInternal("gift-rose", {"gift", "", ""}, {id}).letGo(); });
    other.waits(1);
    const auto coins = has(&OV_Player::credits);
    const auto opens = [](Phone& one) {
        one.does([] { Box_MyGifts::instance()->Show(); });
        one.waits(2);
    };
    opens(other);
    // The sender may see the gift but can't claim it.
    EXPECT_FALSE(other.couldTap("btnClaim"));
    opens(phone);
    phone.picture("my-gifts");
    losesAnswerTo("/claim");
    phone.taps("btnClaim");
    phone.waits(3);
    // The gift's value is 500 and half of it is paid, even though the answer was lost.
    EXPECT_EQ(has(&OV_Player::credits), coins + 250);
    opens(phone);
    // A claimed gift leaves the list, so it can't be claimed again.
    EXPECT_TRUE(phone.sees("No gifts yet"));
}
