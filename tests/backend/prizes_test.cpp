#include <gtest/gtest.h>

#include "online/backend/Accounts.h"
#include "online/backend/Inside.h"
#include "tests/backend/Caller.h"
#include "tests/support/Believer.h"

static constexpr const char* me = "/players/me/value";

static Json asked(const char* primary, const std::string& secondary, const char* type, std::int64_t amount,
                  const std::string& note = "", const std::string& once = "") {
    return {{"reason_primary", primary},
            {"reason_secondary", secondary},
            {"type", type},
            {"amount", amount},
            {"note", note},
            {"once", once}};
}

// A changed program, correctly signed, asks for the most that there is and then for more.
TEST(BackEndPrizes, ArePaidAsHighAndAsOftenAsThereAreAny) {
    const struct {
        const char *primary, *secondary, *type;
        std::int64_t most;
        int times, later;  // within the hour: of a new account, and of an older one
        const char* note = "";
    } prizes[] = {
        {"bonus", "hourly_bonus", "credits", 20000, 2, 5},
        {"bonus", "daily_bonus", "gems", 4, 2, 5},
        {"daily_login", "0", "credits", 1000, 1, 1},
        {"daily_login", "0", "gems", 0, 0, 0},
        {"daily_login", "31", "credits", 0, 0, 0},
        {"rewarded_video", "free_gems", "gems", 9, 22, 55},
        {"reward", "facebook_share", "credits", 50000, 1, 1, "rewarded_facebook_share"},
        {"reward", "facebook_share", "credits", 100000, 2, 2, "rewarded_facebook_invite"},
        {"roulette_won", "roulette", "credits", 0, 0, 0},
        {"jackpot", "gems", "gems", 0, 0, 0},
        {"icon_pack", "pack_01", "gems", 0, 0, 0},
        {"buy_chat_pack", "chat_pack_pro", "gems", 0, 0, 0, "refund"},
        {"buy", "gems", "gems", 0, 0, 0},
        {"convert to gems", "coins_10000", "credits", 0, 0, 0},
    };
    for (auto& prize : prizes)
        for (const bool isOld : {false, true}) {
            SCOPED_TRACE(std::string(prize.primary) + " " + prize.secondary + " " + prize.type);
            BackEnd backEnd;
            backEnd.witness = std::make_shared<Believer>();
            Caller player(backEnd, "phone");
            if (isOld) backEnd.now += std::chrono::hours(24 * 10);
            const auto has = [&] { return player.get("/players/me")[prize.type].get<std::int64_t>(); };
            const auto before = has();
            const auto asks = [&](std::int64_t amount) {
                return player.signedPost(me, asked(prize.primary, prize.secondary, prize.type, amount, prize.note));
            };
            asks(prize.most + 1);
            const int times = isOld ? prize.later : prize.times;
            for (int i = 0; i < times + 3; ++i) asks(std::max<std::int64_t>(prize.most, 1));
            EXPECT_EQ(has(), before + prize.most * times);
        }
}

// Who opens his chest on time gets it, and once more on a phone that knows nothing of it.
TEST(BackEndPrizes, ANewPlayerIsRefusedNothing) {
    BackEnd backEnd;
    Caller player(backEnd, "phone");
    for (int hour = 0; hour < 30; ++hour, backEnd.now += std::chrono::minutes(60))
        EXPECT_FALSE(player.signedPost(me, asked("bonus", "hourly_bonus", "credits", 20000)).contains("refused"));
    backEnd.now -= std::chrono::minutes(59);
    EXPECT_FALSE(player.signedPost(me, asked("bonus", "hourly_bonus", "credits", 20000)).contains("refused"));
}

TEST(BackEndPrizes, NobodyIsPaidForWhatNobodyHasSeen) {
    BackEnd backEnd;
    Caller player(backEnd, "phone");
    EXPECT_EQ(player.signedPost(me, asked("rewarded_video", "free_gems", "gems", 9))["refused"], 410);
    EXPECT_EQ(player.signedPost(me, asked("facebook", "invite", "credits", 30))["refused"], 410);
    const auto offered = [&] { return player.get("/combinations/home?settings=game")["game"]["configs"]; };
    EXPECT_EQ(offered()["bonus_watch_video"], 0);
    backEnd.witness = std::make_shared<Believer>();
    EXPECT_GT(offered()["bonus_watch_video"], 0);
}

// What a player owns adds to his chests, whatever his custom data says of it.
TEST(BackEndPrizes, ACarAddsToTheChest) {
    BackEnd backEnd;
    Accounts(backEnd).ofDevice("phone", {.gems = 1000});
    Caller player(backEnd, "phone");
    const Json cars = player.get("/sellable_items?type=car");
    const std::int64_t extra = cars[0]["bonus_credits"];
    ASSERT_GT(extra, 0);
    player.signedPost("/players/me/custom_data/value/update",
                      {{"custom_data_key", "cur_car_bonus_credits"}, {"value", 1000000}});
    const Json prize = asked("bonus", "hourly_bonus", "credits", 20000 + extra);
    EXPECT_EQ(player.signedPost(me, prize)["credits"], 70000);
    player.post("/sellable_items/" + cars[0]["_id"].get<std::string>() + "/buy", {{"type", "gems"}});
    EXPECT_EQ(player.signedPost(me, prize)["credits"], 90000 + extra);
}

TEST(BackEndPrizes, ASpinIsPaidOnceAndWinsOnce) {
    BackEnd backEnd;
    Accounts(backEnd).ofDevice("phone", {.credits = 1000, .gems = 100});
    Caller player(backEnd, "phone");
    for (int i = 0; i < 2; ++i) {  // an answer was lost
        EXPECT_EQ(player.signedPost(me, asked("roulette_bet", "roulette", "credits", -10, "once 7"))["credits"], 990);
        EXPECT_EQ(player.signedPost(me, asked("jackpot", "spin", "gems", -10, "once 7 wheel"))["gems"], 90);
    }
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(player.signedPost(me, asked("roulette_won", "roulette", "credits", 360, "once 7 won"))["credits"],
                  1350);
        EXPECT_EQ(player.signedPost(me, asked("jackpot", "gems", "gems", 15, "once 7 wheel won"))["gems"], 105);
    }
    EXPECT_EQ(player.signedPost(me, asked("jackpot", "credits", "credits", 500, "once 7 wheel won"))["refused"], 409);
}

// The app was closed while its charge was on the way, and has asked for the price back before.
TEST(BackEndPrizes, APriceThatWasAskedBackIsNotTaken) {
    BackEnd backEnd;
    Accounts(backEnd).ofDevice("phone", {.credits = 1000, .gems = 100});
    Caller player(backEnd, "phone");
    const auto spins = [&](int amount, const char* why, const char* number) {
        player.signedPost(
            "/players/me/custom_data/value",
            {{"custom_data_key", "spins"}, {"amount", amount}, {"reason_primary", why}, {"note", number}});
    };
    spins(1, "daily", "once a");
    const Json before = player.get("/players/me");
    player.signedPost(me, asked("roulette_won", "roulette", "credits", 360, "once 1 won"));
    player.signedPost(me, asked("roulette_bet", "roulette", "credits", -10, "once 1"));
    player.signedPost(me, asked("jackpot", "gems", "gems", 10, "once 2 won"));
    player.signedPost(me, asked("jackpot", "spin", "gems", -10, "once 2"));
    spins(1, "jackpot", "once 3 won");
    spins(-1, "", "once 3");
    const Json after = player.get("/players/me");
    for (auto* what : {"credits", "gems", "custom_data"}) EXPECT_EQ(after[what], before[what]);
}

// The wheel's free spin comes as custom data, which can be written in more ways than one.
TEST(BackEndPrizes, AWonFreeSpinIsOne) {
    BackEnd backEnd;
    Accounts(backEnd).ofDevice("phone", {.gems = 10});
    Caller player(backEnd, "phone");
    player.signedPost(me, asked("jackpot", "spin", "gems", -10, "once 1"));
    const auto spins = [&](int count) {
        return player
            .signedPost(
                "/players/me/custom_data/value/update",
                {{"custom_data_key", "spins"}, {"value", count}, {"reason_primary", "jackpot"}, {"note", "once 1 won"}})
            .contains("custom_data");
    };
    EXPECT_TRUE(spins(1));
    EXPECT_FALSE(spins(2));
}

// New accounts cost nothing, and a clan's pool could carry the money of many to one.
TEST(BackEndClans, NobodyGetsMoreThanADayAllows) {
    BackEnd backEnd;
    Accounts accounts(backEnd);
    accounts.ofDevice("owner", {.credits = 0, .gems = 100});
    accounts.ofDevice("member", {.credits = 9'000'000});
    Caller owner(backEnd, "owner"), member(backEnd, "member");
    const std::string clan = owner.post("/clans", {{"title", "Lions"}})["clan_id"];
    member.post("/clans/" + clan + "/requests");
    owner.post("/clans/requests/" + owner.get("/clans/requests")[0]["_id"].get<std::string>() + "/respond",
               {{"respond_status", true}});
    for (int most : {750'000, 1'000'000}) {
        member.post("/clans/donate", {{"type", "credits"}, {"amount", 1'500'000}});
        owner.post("/clans/distribute");
        EXPECT_EQ(owner.get("/players/me")["credits"], most);
    }
    EXPECT_EQ(owner.post("/clans/distribute")["text"], "ID_DailyTransferLimit");
    EXPECT_EQ(owner.post("/clans/quit")["text"], "ID_DailyTransferLimit");
    backEnd.now += std::chrono::hours(25);
    owner.post("/clans/distribute");
    EXPECT_EQ(owner.get("/players/me")["credits"], 1'500'000);
}

// Free spins come one a period, and only the wheel's own phone bill can be won with one.
TEST(BackEndPrizes, AFreeSpinIsWorthOnePrize) {
    BackEnd backEnd;
    Caller player(backEnd, "phone");
    const auto spins = [&](int amount, const char* why, const std::string& number) {
        const Json reply = player.signedPost(
            "/players/me/custom_data/value",
            {{"custom_data_key", "spins"}, {"amount", amount}, {"reason_primary", why}, {"note", "once " + number}});
        return reply.contains("refused") ? -1 : reply["custom_data"]["spins"].get<int>();
    };
    const auto bill = [&](const std::string& reward, const std::string& number) {
        return player.post("/rewards/" + reward + "/claim",
                           {{"claimed_type", "jackpot"}, {"type", ""}, {"amount", 0}, {"note", "once " + number}});
    };
    EXPECT_EQ(bill("bill001", "1 won")["refused"], 400);
    EXPECT_EQ(spins(5, "daily", "a"), -1);
    for (int i = 0; i < 2; ++i) EXPECT_EQ(spins(1, "daily", "b"), 1);
    EXPECT_EQ(spins(1, "daily", "c"), -1);
    EXPECT_EQ(player.signedPost("/players/me/custom_data/value/update",
                                {{"custom_data_key", "spins"}, {"value", 99}})["refused"],
              400);
    for (int i = 0; i < 2; ++i) EXPECT_EQ(spins(-1, "", "1"), 0);
    EXPECT_EQ(spins(-1, "", "2"), -1);
    EXPECT_EQ(bill("bill002", "1 won")["refused"], 400);
    const Json won = bill("bill001", "1 won");
    EXPECT_EQ(won["reward"]["ph_bill_amount"], 1000);
    EXPECT_EQ(bill("bill001", "1 won")["claimed_reward"]["_id"], won["claimed_reward"]["_id"]);
    EXPECT_EQ(spins(1, "jackpot", "1 won"), -1);
    backEnd.now += std::chrono::hours(19);
    EXPECT_EQ(spins(1, "daily", "d"), 1);
}

TEST(BackEndShop, ThePriceBringsThePack) {
    BackEnd backEnd;
    Accounts(backEnd).ofDevice("phone", {.gems = 230});
    Caller player(backEnd, "phone");
    const auto push = [&](const char* key, const char* pack) {
        return player.signedPost("/players/me/custom_data/array",
                                 {{"custom_data_key", key}, {"type", "push"}, {"value", pack}});
    };
    EXPECT_EQ(push("chat_packs", "chat_pack_pro")["refused"], 402);
    for (int i = 0; i < 2; ++i) {
        const Json after = player.signedPost(me, asked("buy_chat_pack", "chat_pack_pro", "gems", -20, "once 1"));
        EXPECT_EQ(after["gems"], 210);
        EXPECT_EQ(after["custom_data"]["chat_packs"], Json::array({"chat_pack_pro"}));
    }
    EXPECT_EQ(push("chat_packs", "chat_pack_pro")["custom_data"]["chat_packs"].size(), 1u);
    EXPECT_EQ(player.signedPost(me, asked("buy_chat_pack", "chat_pack_pro", "gems", -20, "once 2"))["refused"], 409);
    EXPECT_EQ(player.signedPost(me, asked("icon_pack", "pack_01", "gems", -1))["refused"], 400);
    EXPECT_EQ(player.signedPost(me, asked("icon_pack", "pack_01", "gems", -200))["gems"], 10);
    EXPECT_EQ(player.signedPost(me, asked("buy_chat_pack", "chat_pack_extreme", "gems", -60))["text"],
              "ID_NotEnoughGems");
    EXPECT_EQ(player.get("/players/me")["custom_data"]["chat_packs"].size(), 1u);
}

// A phone's day begins when it does there: a quest done again just after midnight pays again.
TEST(BackEndRewards, AQuestPaysOnceForEachDayOfThePhone) {
    BackEnd backEnd;
    backEnd.now = std::chrono::sys_days(std::chrono::year(2027) / 1 / 15) + std::chrono::hours(17);
    const std::int64_t today = std::chrono::floor<std::chrono::days>(backEnd.now).time_since_epoch().count();
    Caller player(backEnd, "phone");
    const auto claims = [&](std::int64_t day) {
        const Json reply = player.post("/daily_quests/quest-tamrel_play/claim", {{"day", day}});
        return reply.contains("refused") ? reply["text"].get<std::string>() : "paid";
    };
    EXPECT_EQ(claims(today), "paid");
    EXPECT_EQ(claims(today), "ID_AlreadyClaimed");
    Caller other(backEnd, "other");
    for (int day : {1, 2})  // who comes back after a long time is paid once, not for all days since 1970
        EXPECT_EQ(other.post("/daily_quests/quest-tamrel_play/claim", {{"day", day}}).contains("refused"), day == 2);
    EXPECT_EQ(claims(today + 1), "paid");  // it is after midnight in Yangon
    EXPECT_EQ(claims(today + 2), "ID_NotNow");
    EXPECT_EQ(claims(today), "ID_AlreadyClaimed");
    backEnd.now += std::chrono::hours(48);
    EXPECT_EQ(claims(today + 3), "paid");
    EXPECT_EQ(claims(today + 2), "paid") << "its request was lost until now";

    const Json numbered = {{"day", today + 3}, {"once", "quest 3"}};  // an answer that was lost is asked for days later
    Caller third(backEnd, "third");
    const auto asks = [&] { return third.post("/daily_quests/quest-tamrel_play/claim", numbered).contains("refused"); };
    EXPECT_FALSE(asks());
    backEnd.now += std::chrono::hours(72);
    EXPECT_TRUE(asks());
}

TEST(BackEndShop, WhatIsOfferedNoMoreIsStillBoughtAndOwed) {
    const std::string file = testing::TempDir() + "former_test.db";
    for (auto* end : {"", "-wal", "-shm"}) std::remove((file + end).c_str());
    std::string id;
    {
        BackEnd before(file);
        id = Caller(before, "phone").get("/players/me")["_id"];
    }
    {
        Books books(file);
        Json quest = {{"_id", "old-quest"}, {"credits", 700}};
        books.save("daily_quests", quest);
        Json car = {{"_id", "old-car"}, {"type", "car"}, {"gems", 1}, {"bonus_credits", 300}};
        books.save("sellable_items", car);
        books.change(id, [](Json& player) { player["sellable_item_ids"] = {"old-car"}; });
        books.isNew(id, "bought", {"buy", "sellable_items", "old-car", id, "gems"});
    }
    for (int start = 0; start < 2; ++start) {
        BackEnd backEnd(file);
        Caller player(backEnd, "phone");
        EXPECT_EQ(player.get("/daily_quests").dump().find("old-quest"), std::string::npos);
        EXPECT_EQ(player.post("/daily_quests/old-quest/claim").contains("refused"), start == 1) << "once";
        EXPECT_EQ(player.get("/sellable_items/me").size(), 1u);
        Json price = {{"type", "gems"}};
        EXPECT_EQ(player.post("/sellable_items/old-car/buy", price)["refused"], 404);
        price["once"] = "bought";  // the answer was lost
        EXPECT_FALSE(player.post("/sellable_items/old-car/buy", price).contains("refused"));
        EXPECT_EQ(player.signedPost(me, asked("daily_login", "31", "credits", 500))["text"], "ID_AlreadyClaimed");
        player.signedPost(me, asked("bonus", "hourly_bonus", "credits", 20300));
        EXPECT_EQ(player.get("/players/me")["credits"], 50700 + 20300 * (start + 1));
    }
}

TEST(BackEndPrizes, AClockThatWentAheadBarsNobody) {
    const std::string file = testing::TempDir() + "clock_test.db";
    for (auto* end : {"", "-wal", "-shm"}) std::remove((file + end).c_str());
    const auto gets = [](BackEnd& backEnd, const char* day, std::int64_t amount) {
        return !Caller(backEnd, "phone")
                    .signedPost(me, asked("daily_login", day, "credits", amount))
                    .contains("refused");
    };
    const auto claims = [](BackEnd& backEnd) {
        return !Caller(backEnd, "phone").post("/daily_quests/quest-tamrel_play/claim").contains("refused");
    };
    constexpr std::chrono::hours ahead{24 * 400}, day{24};
    {
        BackEnd backEnd(file);
        backEnd.now += ahead;
        EXPECT_TRUE(gets(backEnd, "0", 1000));
        Caller(backEnd, "phone").post("/players/me/ban", {{"banned", true}, {"num_hours", 24}});
    }
    BackEnd backEnd(file);
    EXPECT_EQ(Caller(backEnd, "phone").get("/players/me")["is_banned"], false);
    EXPECT_TRUE(gets(backEnd, "1", 1500));
    EXPECT_FALSE(gets(backEnd, "2", 2000)) << "as many as days begin";
    backEnd.now += ahead;  // now it is set while the house is open
    EXPECT_TRUE(gets(backEnd, "2", 2000));
    EXPECT_TRUE(claims(backEnd));
    backEnd.now -= ahead - day;
    EXPECT_TRUE(gets(backEnd, "3", 2500));
    EXPECT_TRUE(claims(backEnd));
    EXPECT_FALSE(claims(backEnd));

    Books books("");
    books.now = backEnd.now;
    books.add(books.newId(), "credits", 1, {});
    books.now = {};
    endTheFuture(books);
    auto row = books.base("SELECT at FROM ledger");
    EXPECT_TRUE(row.next() && row.text(0) == books.text(backEnd.now)) << "a clock without a battery changes no date";
}

TEST(BackEndTexts, NoWrongClockTakesALetter) {
    Books books("");
    const auto begun = books.now = std::chrono::system_clock::now();
    const auto opensOn = [&](int day) {
        books.now = begun + std::chrono::days(day);
        endTheFuture(books);
        Broom broom(books);
        for (int i = 0; i < 8; ++i) {  // kinds of records
            books.now += std::chrono::seconds(10);
            broom.sweeps();
        }
    };
    for (int day : {0, 1, 2}) opensOn(day);
    Json letter = {{"message", "See you tomorrow"}};
    books.save("private_messages", letter);
    for (int day : {3, 800, 801, 4, -300, 5, 6, 7}) {
        opensOn(day);
        EXPECT_FALSE(books.find("private_messages", letter["_id"].get<std::string>()).is_null()) << day;
    }
    for (int day : {400, 401, 402}) opensOn(day);
    EXPECT_TRUE(books.find("private_messages", letter["_id"].get<std::string>()).is_null()) << "after a year";
}
