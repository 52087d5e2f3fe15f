/*
 * Puts the back-end through its rules on sessions, money, friends, bans and lists, by direct calls
 * and through BackEndDoor over real connections. The BackEnd tests prepare accounts through
 * Accounts where a plain guest won't do, and speak through Callers, whose refusals come back as a
 * status to compare. Days pass by adding to backEnd.now. The door tests use a real HTTP client,
 * and a Stranger where the bytes must be broken or slow.
 */
#include <gmock/gmock.h>
#include <httplib.h>

#include <deque>
#include <mutex>

#include "online/backend/Accounts.h"
#include "online/backend/BackEndDoor.h"
#include "tests/backend/Caller.h"
#include "tests/online/Stranger.h"

TEST(BackEnd, AGuestComesBackByHisDevice) {
    BackEnd backEnd;
    // Two sign-ins from one phone give the same player but a token each, so both sessions stand
    // side by side until one is ended.
    Caller first(backEnd, "phone one"), again(backEnd, "phone one"), other(backEnd, "phone two");
    EXPECT_EQ(first.id, again.id);
    EXPECT_NE(first.id, other.id);
    EXPECT_NE(first.token, again.token);
    EXPECT_EQ(backEnd.userOf(first.token), first.user);

    // The token in the header is enough here, and it comes back unchanged. A new account holds
    // 50000, and the money tests below count from that.
    const Json session = first.post("/auth/authorize");
    EXPECT_EQ(session["token"], first.token);
    EXPECT_EQ(session["player"]["credits"], 50000);

    first.post("/auth/logout");
    EXPECT_EQ(backEnd.userOf(first.token), "");
    EXPECT_EQ(first.get("/players/me")["refused"], 401);
    EXPECT_EQ(again.get("/players/me")["_id"], again.id);
}

TEST(BackEnd, ASessionEndsWhereOneSignsOutOrByItself) {
    BackEnd backEnd;
    Accounts(backEnd).ofName("kyaw", "secret word", {});
    Caller phone(backEnd, "phone"), tablet(backEnd, "tablet"), guest(backEnd, "guest");
    for (auto* device : {&phone, &tablet})
        device->token = device->post("/auth", {{"email", "kyaw"}, {"password", "secret word"}})["token"];
    const std::string kyaw = tablet.get("/players/me")["_id"];
    phone.post("/auth/logout");
    EXPECT_EQ(phone.get("/players/me")["refused"], 401);
    EXPECT_EQ(tablet.get("/players/me")["_id"], kyaw);

    // Both sit on one device, and thirty more sign-ins follow there. The second is used every hour
    // and lasts; the first is left idle and goes. Time alone does not end it, for the guest has
    // been idle as long and still answers below.
    Caller first(backEnd, "shared"), second(backEnd, "shared");
    for (int hour = 0; hour < 30; ++hour, backEnd.now += std::chrono::hours(1)) {
        Caller(backEnd, "shared");
        EXPECT_EQ(second.get("/players/me")["_id"], second.id) << "who plays stays signed in";
    }
    EXPECT_EQ(first.get("/players/me")["refused"], 401);
    // Daily use carries the session past a month. The last use is on day 39, the loop adds one
    // more day and the line after it 30, so the session is 31 days idle when it is refused.
    for (int day = 0; day < 40; ++day, backEnd.now += std::chrono::hours(24))
        EXPECT_EQ(guest.get("/players/me")["_id"], guest.id);
    backEnd.now += std::chrono::hours(24 * 30);
    EXPECT_EQ(guest.get("/players/me")["refused"], 401);
}

TEST(BackEnd, TakesMoneyOnlyFromThoseWhoHaveIt) {
    BackEnd backEnd;
    Caller player(backEnd, "phone");
    Accounts accounts(backEnd);
    // Caller::add gives this company's name as its secondary reason, so the player is made a
    // member of it before money moves.
    backEnd.companyChanged({1, "Tamrel_1234", player.user, {player.user}});
    EXPECT_EQ(player.add("me", "credits", -50000)["credits"], 0);
    EXPECT_EQ(player.add("me", "credits", -1)["text"], "ID_NotEnoughCredits");
    backEnd.companyChanged({1, "Tamrel_1234", player.user, {player.user}, true, true, "", "gems"});
    EXPECT_EQ(player.add("me", "gems", -1)["text"], "ID_NotEnoughGems");
    // One above 2 to the power of 53, which a double can't hold, so the sum is seen to stay a
    // whole number all the way. Adding INT64_MAX would overflow; that throws and leaves the
    // balance as it was.
    accounts.give(player.id, "credits", 9007199254740993);
    EXPECT_EQ(player.get("/players/me")["credits"], 9007199254740993);
    EXPECT_THROW(accounts.give(player.id, "credits", INT64_MAX), std::runtime_error);
    EXPECT_EQ(player.add("me", "bank_credits", 5)["refused"], 400);
    EXPECT_EQ(player.get("/players/me")["credits"], 9007199254740993);
}

TEST(BackEnd, ChecksTheSignatureOfWhateverMovesMoney) {
    BackEnd backEnd;
    Caller player(backEnd, "phone"), other(backEnd, "other phone");
    backEnd.companyChanged({1, "Yangon", player.user, {player.user}});
    const Json body = {
        {"reason_primary", "bet_tamrel"}, {"reason_secondary", "raise"}, {"type", "credits"}, {"amount", -5}};
    EXPECT_EQ(player.post("/players/me/value", body)["refused"], 403);
    // Signed with the right key, but for another path than the one asked, so it counts no more
    // than no signature.
    EXPECT_EQ(player.signedPost("/players/me/value", body, "/players/me/temporary_value")["refused"], 403);
    EXPECT_EQ(player.signedPost("/players/me/value", body)["credits"], 49995);

    std::swap(player.token, other.token);  // signed by somebody else than the one who is signed in
    EXPECT_EQ(player.signedPost("/players/me/value", body)["refused"], 403);
}

TEST(BackEnd, MoneyOnlyMovesBetweenStakeBankAndPlayers) {
    BackEnd backEnd;
    // The account is made a reseller before anybody signs in. The Caller on the same device then
    // gets this account and may send money on.
    Accounts(backEnd).ofDevice("one", {.role = "reseller"});
    Caller one(backEnd, "one"), two(backEnd, "two");
    const auto before = backEnd.held("credits");
    const auto with = [](std::int64_t amount, const char* direction = "") {
        return Json{{"type", "credits"}, {"amount", amount}, {"transaction_type", direction}};
    };
    EXPECT_EQ(one.signedPost("/players/me/temporary_values/exchange", with(5000),
                             "/player/me/temporary_value/exchange")["temporary_credits"],
              5000);
    EXPECT_EQ(one.signedPost("/players/me/bank/values", with(1000, "deposit"))["bank_credits"], 1000);
    EXPECT_EQ(one.signedPost("/players/me/bank/values", with(1001, "withdrawl"))["refused"], 400);
    EXPECT_EQ(one.post("/players/me/bank/password", {{"password", "sealed"}})["bank_password"], "sealed");
    EXPECT_FALSE(two.get("/players/" + one.id).contains("bank_password"));
    EXPECT_EQ(one.signedPost("/players/me/bank/values", with(-5, "deposit"))["refused"], 400);
    // 50000 less 5000 staked, 1000 banked and 4000 sent leaves 40000. The refund brings the stake
    // back, so 45000 in hand, 1000 in the bank and 54000 with the other are the 100000 both began
    // with.
    EXPECT_EQ(one.signedPost("/players/" + two.id + "/value/transfer", with(4000))["credits"], 40000);
    EXPECT_EQ(one.signedPost("/players/" + two.id + "/value/transfer", with(-4000))["refused"], 400);
    EXPECT_EQ(one.signedPost("/players/me/temporary_value/refund", Json::object(),
                             "/player/me/temporary_value/refund")["credits"],
              45000);
    EXPECT_EQ(two.get("/players/me")["credits"], 54000);
    EXPECT_EQ(backEnd.held("credits"), before);

    // Going by the ending takes in types such as bank_credits too. The sum can match only if the
    // starting money is written in the ledger as well.
    std::int64_t written = 0;
    for (auto& payment : backEnd.ledger())
        if (payment.type.ends_with("credits")) written += payment.amount;
    EXPECT_EQ(written, before);
}

// New accounts cost nothing, so nobody can gather what they begin with.
TEST(BackEnd, StartingMoneyStaysWithItsAccount) {
    BackEnd backEnd;
    Caller thief(backEnd, "thief"), guest(backEnd, "guest");
    const std::string way = "/players/" + thief.id + "/value/transfer";
    EXPECT_EQ(guest.signedPost(way, {{"type", "credits"}, {"amount", 50000}})["refused"], 400);
    Accounts(backEnd).give(guest.id, "credits", 20000);
    EXPECT_EQ(guest.signedPost(way, {{"type", "credits"}, {"amount", 20000}})["text"], "ID_PlayBeforeSending");

    int opened = 0;
    // Each body names a device of its own, but all come from one caller and the clock is not
    // moved, so 100 of the 400 are refused.
    for (int i = 0; i < 400; ++i) {
        const std::string body = R"({"guest_device_id": "new )" + std::to_string(i) + R"("})";
        opened += backEnd.answer({"POST", "/v1/auth/guest", {{"caller", "192.168.1.9"}}, body}).status == 200;
    }
    EXPECT_EQ(opened, 300);
}

// New accounts cost nothing, and each line stays.
TEST(BackEnd, NobodyFillsTheBooks) {
    BackEnd backEnd;
    Caller player(backEnd, "phone");
    // 50000 would pay for far more than 1000 such deposits, so the number of moves stops the loop
    // and not the balance. The bound of 5000 ends it if nothing is ever refused.
    const Json coin = {{"type", "credits"}, {"amount", 1}, {"transaction_type", "deposit"}};
    int moves = 0;
    while (moves < 5000 && player.signedPost("/players/me/bank/values", coin).contains("credits")) ++moves;
    EXPECT_EQ(moves, 1000);
    int spins = 0;  // that were never paid, and are asked back
    // Reads spins anew at each call, so every request has its own number and none is taken for a
    // repeat of an earlier one.
    const auto asksBack = [&] {
        return player.signedPost("/players/me/custom_data/value/update", {{"custom_data_key", "spins"},
                                                                          {"value", 1},
                                                                          {"reason_primary", "jackpot"},
                                                                          {"once", std::to_string(spins) + " won"}});
    };
    while (spins < 10000 && asksBack().contains("credits")) ++spins;
    EXPECT_EQ(spins, 5000);
    const std::string way = "/players/me/custom_data/value";
    const Json told = {
        {"custom_data_key", "x"}, {"amount", 1}, {"once", "a"}, {"reason_primary", std::string(900, 'x')}};
    EXPECT_EQ(player.signedPost(way, told)["refused"], 400);
}

// An answer that was lost, or two who see to the same payment.
TEST(BackEnd, ANumberedPaymentIsMadeOnce) {
    BackEnd backEnd;
    Accounts(backEnd).ofDevice("phone", {.role = "reseller"});
    Caller player(backEnd, "phone"), friendly(backEnd, "friend");
    backEnd.companyChanged({1, "Yangon", player.user, {player.user, friendly.user}});
    struct Case {
        const char* what;
        std::string path, signedPath;
        Json body;
        std::int64_t left;  // of his 50,000
    };
    const Json amount = {{"type", "credits"}, {"amount", 100}},
               bet = {{"reason_primary", "bet_tamrel"}, {"reason_secondary", "raise"}, {"type", "credits"}};
    // Keys in more win over those in body, which is how the amount becomes 101 below. The body is
    // a copy, so bet and amount stay as they are for the next case.
    const auto with = [](Json body, Json more) {
        body.update(more);
        return body;
    };
    const std::string me = "/players/me/";
    for (auto& c :
         {Case{"in the note", me + "value", "", with(bet, {{"note", "once a"}, {"amount", -100}}), 49900},
          Case{"beside the note", me + "value", "", with(bet, {{"note", "x"}, {"once", "b"}, {"amount", -100}}), 49800},
          Case{"a stake", me + "temporary_values/exchange", "/player/me/temporary_value/exchange",
               with(amount, {{"note", "no_commision"}, {"once", "c"}}), 49700},
          Case{"a transfer", "/players/" + friendly.id + "/value/transfer", "", with(amount, {{"once", "d"}}), 49600},
          Case{"into the bank", me + "bank/values", "", with(amount, {{"transaction_type", "deposit"}, {"once", "e"}}),
               49500}}) {
        SCOPED_TRACE(c.what);
        // Three equal requests move the money once and show the same balance each time. The same
        // number with an amount of 101 is no repeat but a conflict, and moves nothing.
        for (int i = 0; i < 3; ++i) EXPECT_EQ(player.signedPost(c.path, c.body, c.signedPath)["credits"], c.left);
        EXPECT_EQ(player.signedPost(c.path, with(c.body, {{"amount", 101}}), c.signedPath)["refused"], 409);
        EXPECT_EQ(player.get("/players/me")["credits"], c.left);
    }
    // Everybody has numbers of his own, and what was refused may be tried again.
    EXPECT_EQ(friendly.signedPost(me + "value", with(bet, {{"note", "once a"}, {"amount", -100}}))["credits"], 50000);
    // 60000 is more than the 49500 left, so it is refused and its number stays free. With 20000
    // more there are 69500, and both tries end at 9500 because the second is a repeat.
    const Json dear = with(bet, {{"amount", -60000}, {"note", "once f"}});
    EXPECT_EQ(player.signedPost(me + "value", dear)["refused"], 400);
    Accounts(backEnd).give(player.id, "credits", 20000);
    for (int i = 0; i < 2; ++i) EXPECT_EQ(player.signedPost(me + "value", dear)["credits"], 9500);
}

TEST(BackEnd, FriendsAndBlocks) {
    BackEnd backEnd;
    Caller one(backEnd, "one"), two(backEnd, "two");
    one.post("/users/friend_requests/" + two.user);
    one.post("/users/friend_requests/" + two.user);
    const Json asked = two.get("/combinations/requests?order_by=updated_at&order=desc&fields=")["friend_requests"];
    ASSERT_EQ(asked.size(), 1u);
    EXPECT_EQ(asked[0]["sender"]["user_id"], one.user);
    const std::string answer = "/users/friend_requests/" + asked[0]["_id"].get<std::string>() + "/respond";
    // Only the one who was asked may answer; the sender can't accept for him.
    EXPECT_EQ(one.post(answer, {{"respond_status", true}})["refused"], 403);
    two.post(answer, {{"respond_status", true}});
    // Friends are listed here by player id, while friends_list and blocks_list hold user ids.
    EXPECT_EQ(one.get("/users/friends?fields=name")[0]["_id"], two.id);
    EXPECT_EQ(two.get("/users/me")["friends_list"], Json::array({one.user}));

    EXPECT_EQ(two.post("/users/blocked_users/" + one.user)["blocks_list"], Json::array({one.user}));
    two.post("/users/friends/" + one.user + "/remove");
    EXPECT_TRUE(one.get("/users/friends").empty());
    one.post("/users/friend_requests/" + two.user);
    EXPECT_TRUE(two.get("/users/friend_requests").empty());
}

TEST(BackEnd, ABannedPlayerLosesHisWayToOthers) {
    BackEnd backEnd;
    Caller player(backEnd, "phone");
    // The ban hides the token from userOf but does not end the session: once the 24 hours are
    // over, the same token works again. The player can't lift the ban himself.
    const Json banned =
        player.post("/players/me/ban", {{"banned", true}, {"num_hours", 24}, {"banned_reason", "words"}});
    EXPECT_EQ(banned["is_banned"], true);
    EXPECT_EQ(backEnd.userOf(player.token), "");
    EXPECT_EQ(player.post("/players/me/ban", {{"banned", false}})["refused"], 403);
    backEnd.now += std::chrono::hours(25);
    EXPECT_EQ(player.get("/players/me")["is_banned"], false);
    EXPECT_EQ(backEnd.userOf(player.token), player.user);
}

// Everybody can read it, and say it first.
TEST(BackEnd, ASocialIdOpensOnlyAnAccountOfItsPhone) {
    BackEnd backEnd;
    const auto opens = [&](const char* phone) {
        return Caller(backEnd, phone).post("/auth/facebook", {{"fb_id", "123"}, {"name", "Mya"}})["player"]["_id"];
    };
    const Json thief = opens("thief's"), owner = opens("own");
    EXPECT_TRUE(owner.is_string());
    EXPECT_NE(owner, thief);
    EXPECT_EQ(opens("own"), owner);
}

// He would be made one, with a bot's money and the right to give himself more.
TEST(BackEnd, NobodySignsUpAsABotThatIsStillToCome) {
    BackEnd backEnd;
    Caller phone(backEnd, "phone");
    const auto signsUp = [&](const char* name) {
        return phone.post("/users/register", {{"username", name}, {"password", "secret word"}});
    };
    EXPECT_EQ(signsUp("Bot106")["refused"], 403);
    EXPECT_EQ(signsUp("botahtaung7")["username"], "botahtaung7");

    Accounts accounts(backEnd);
    const auto name = Accounts::nameOfBot(107);
    EXPECT_EQ(signsUp(name.c_str())["refused"], 403);
    accounts.ofName(name, "his own word", {});  // as older books may have him
    // An account that a person already holds must not become a bot's, so asking for it as one
    // throws.
    EXPECT_THROW(accounts.ofName(name, "the bot's word", {.isBot = true}), std::runtime_error);
}

TEST(BackEnd, CustomDataCountsAndKeeps) {
    BackEnd backEnd;
    Caller player(backEnd, "phone"), other(backEnd, "other");
    const std::string me = "/players/me/custom_data/";
    player.signedPost(me + "value", {{"custom_data_key", "wins"}, {"amount", 2}});
    player.signedPost(me + "values", {{"custom_data_keys", {"wins", "losses"}}, {"amounts", {1, 60}}});
    player.signedPost(me + "value/update", {{"custom_data_key", "badge_url"}, {"value", "x"}});
    // The first push puts pro in, the second may repeat it, and the third finds it there and adds
    // nothing, which leaves two.
    for (bool twice : {false, true, false})
        player.signedPost(
            me + "array",
            {{"custom_data_key", "favourites"}, {"type", "push"}, {"value", "pro"}, {"allow_duplicate", twice}});
    EXPECT_EQ(player.get("/players/me")["custom_data"],
              Json::parse(R"({"wins": 3, "losses": 60, "badge_url": "x", "favourites": ["pro", "pro"]})"));
    EXPECT_EQ(player.signedPost(me + "values", {{"custom_data_keys", {"a", "b"}}, {"amounts", {1}}})["refused"], 400);
    EXPECT_EQ(player.signedPost("/players/" + other.id + "/custom_data/value/update",
                                {{"custom_data_key", "rank_points"}, {"value", 0}})["refused"],
              403);
    // The oldest account is the player, who signed in first. Three fields come back for the two
    // asked: _id is added, and the space after the comma does no harm.
    const Json first = other.get(
        "/players?order_by=created_at&order=asc&page_index=0&count_per_page=1"
        "&fields=name,%20custom_data");
    ASSERT_EQ(first.size(), 1u);
    EXPECT_EQ(first[0]["_id"], player.id);
    EXPECT_EQ(first[0].size(), 3u);
    // The other has no wins at all and sorts below the player's 3, so he leads only when the order
    // is ascending.
    for (auto* order : {"desc", "asc"})
        EXPECT_EQ(other.get(std::string("/players?order_by=custom_data.wins&order=") + order)[0]["_id"],
                  order[0] == 'd' ? player.id : other.id);
}

// A house runs for months. One whose clock is set ahead still keeps everything.
TEST(BackEnd, ForgetsOldRecordsWhileItRuns) {
    using std::chrono::hours;
    BackEnd backEnd;
    const auto lines = [&] {
        return Caller(backEnd, "phone").get("/chat_messages?type=public&count_per_page=100").size();
    };
    const auto runs = [&](int days) {
        for (int hour = 0; hour < 24 * days; ++hour, backEnd.now += hours(1)) backEnd.tidiesUp();
    };
    const auto before = lines();
    const auto says = [&] {
        Caller(backEnd, "phone")
            .post("/chat_messages", {{"room_name", "public"}, {"type", "public"}, {"message", "x"}});
    };
    says();
    // After 25 days the line is still kept. Ten more make 35, and by then it is gone with whatever
    // was there before it.
    runs(25);
    EXPECT_EQ(lines(), before + 1);
    runs(10);
    EXPECT_EQ(lines(), 0);
    says();
    // One leap of 400 days is not 400 days of running. Twenty rounds within the next 200 seconds
    // must leave the new line alone.
    backEnd.now += hours(24 * 400);
    for (int i = 0; i < 20; ++i, backEnd.now += std::chrono::seconds(10)) backEnd.tidiesUp();
    EXPECT_EQ(lines(), 1);
}

TEST(BackEnd, RefusesWhatItCannotRead) {
    BackEnd backEnd;
    Caller player(backEnd, "phone");
    EXPECT_EQ(player.get("/no/such/thing")["refused"], 404);
    EXPECT_EQ(player.get("/players/nobody")["refused"], 404);
    EXPECT_EQ(player.get("/players/")["refused"], 400);
    // A refusal is an object with two entries, so a size of 1 shows that a list came back in spite
    // of the quote signs and the negative count.
    EXPECT_EQ(player.get("/players?order_by=%27%22)--&count_per_page=-5").size(), 1u);
    const Json odd = player.get("/players?order_by=custom_data.%01%00%22%FF");
    EXPECT_TRUE(odd.is_array()) << odd;
    EXPECT_EQ(player.signedPost("/players/me/value", {{"type", "credits"}, {"amount", 1.5}})["refused"], 400);
    // Some bodies go to answer directly, because a Caller sends only what dump has written, and
    // that is well-formed JSON.
    const WebRequest garbled{"POST", "/v1/auth/guest", {}, "{\"guest_device_id\": "};
    EXPECT_EQ(backEnd.answer(garbled).status, 400);
    const WebRequest wrongKind{"POST", "/v1/auth/guest", {}, "[]"};
    EXPECT_EQ(backEnd.answer(wrongKind).status, 400);
    const WebRequest deep{
        "POST", "/v1/auth/guest", {}, "{\"a\":" + std::string(90'000, '[') + std::string(90'000, ']') + "}"};
    EXPECT_EQ(backEnd.answer(deep).status, 400);
    Json wide;
    for (int i = 0; i < 2000; ++i) wide[std::to_string(i)] = 0;
    EXPECT_EQ(backEnd.answer({"POST", "/v1/auth/guest", {}, wide.dump()}).status, 400);
    std::string questions = "/players?0";
    for (int i = 1; i < 200; ++i) questions += "&" + std::to_string(i);
    EXPECT_EQ(player.get(questions)["refused"], 400);
    EXPECT_EQ(backEnd.answer({"GET", "http://" + std::string(1000, 'x') + "/v1/applications"}).status, 404);
}

// The order of what is hidden would tell it.
TEST(BackEnd, ListsAreSortedByWhatEverybodySees) {
    BackEnd backEnd;
    Caller one(backEnd, "one"), two(backEnd, "two");
    one.post("/users/phones", {{"ph_no", "0971"}});
    two.post("/users/phones", {{"ph_no", "0972"}});
    const std::string order = "&order=asc&fields=name";
    const Json usual = one.get("/users?order_by=" + order);
    // By phone number the first would now come after the second, so a list that really sorted by
    // it would turn round. The second writes his old number again, which keeps the order of
    // writing the same.
    one.post("/users/phones", {{"ph_no", "0973"}});
    two.post("/users/phones", {{"ph_no", "0972"}});
    EXPECT_EQ(one.get("/users?order_by=ph_no" + order), usual);
}

TEST(BackEnd, RemembersAcrossAStart) {
    const std::string file = testing::TempDir() + "backend_test.db";
    // What an earlier run left has to go, or its 7 gems would still be there and make 14.
    for (auto* end : {"", "-wal", "-shm"}) std::remove((file + end).c_str());
    std::string token;
    {
        BackEnd backEnd(file);
        Caller player(backEnd, "phone");
        Accounts(backEnd).give(player.id, "gems", 7);
        token = player.token;
        // While the first BackEnd is open, a second one on the same file throws, so the inner
        // scope must end before the next one starts.
        EXPECT_THROW(BackEnd{file}, std::exception) << "the books are one house's";
    }
    BackEnd backEnd(file);
    Caller player(backEnd, "phone");
    EXPECT_EQ(player.get("/players/me")["gems"], 7);
    EXPECT_EQ(backEnd.userOf(token), player.user);
}

TEST(BackEndDoor, AnswersOtherMachinesWithinLimits) {
    BackEnd backEnd;
    std::mutex lock;
    // Port 0 lets the system choose a free one, which door.port() then tells. The lock lets one
    // request at a time into the BackEnd, whatever thread the door calls from.
    BackEndDoor door("127.0.0.1", 0, [&](const WebRequest& request) {
        std::lock_guard hold(lock);
        return backEnd.answer(request);
    });
    httplib::Client phone("127.0.0.1", door.port());
    const auto session = phone.Post("/v1/auth/guest", R"({"guest_device_id": "phone"})", "application/json");
    ASSERT_TRUE(session);
    const Json reply = Json::parse(session->body);
    const auto me = phone.Get("/v1/players/me", {{"X-Auth-Token", reply["token"].get<std::string>()}});
    ASSERT_TRUE(me);
    EXPECT_EQ(Json::parse(me->body)["_id"], reply["player"]["_id"]);
    EXPECT_EQ(phone.Get("/v1/players/me")->status, 401);
    // A body this large may be cut off before the client has sent it all, and then there is no
    // response to read; if there is one, it says 413.
    const auto large = phone.Post("/v1/auth/guest", std::string(1 << 20, ' '), "application/json");
    EXPECT_TRUE(!large || large->status == 413);
    // A PNG file begins with a byte outside ASCII, and the three letters follow it.
    EXPECT_EQ(phone.Get("/v1/pictures/face1.png")->body.substr(1, 3), "PNG");
    EXPECT_EQ(phone.Get("/v1/pictures/face1.x1")->status, 404) << "a picture has one name";
    EXPECT_ANY_THROW(BackEndDoor("127.0.0.1", door.port(), {}));

    struct Case {
        const char* what;
        std::string request;
        int status;
    };
    const std::string post = "POST /v1/auth/guest HTTP/1.1\r\n";
    std::string headers;
    // Six bytes each make 1200 in all, so the number of headers is what gets refused, not their
    // size.
    for (int i = 0; i < 200; ++i) headers += "X: x\r\n";
    // The flood is only announced: no body follows, so the refusal has to come from the header
    // alone. The status is read after the nine characters of HTTP/1.1 and a space.
    for (auto& bad : std::vector<Case>{
             {"an announced flood", post + "Content-Length: 300000\r\n\r\n", 413},
             {"a body in pieces", post + "Transfer-Encoding: chunked\r\n\r\n5\r\n", 415},
             {"a packed body", post + "Content-Encoding: gzip\r\nContent-Length: 9\r\n\r\n", 415},
             {"an endless head", post + "X: " + std::string(70'000, 'x'), 431},
             {"too many headers", post + headers + "\r\n", 431},
             {"no request", "hello\r\n\r\n", 400},
         })
        EXPECT_EQ(Stranger(door.port(), bad.request).hears().substr(9, 3), std::to_string(bad.status)) << bad.what;
}

TEST(BackEndDoor, SlowCallersHoldUpNobody) {
    BackEndDoor door("127.0.0.1", 0, [](const WebRequest&) { return BackEnd::Answer{}; });
    // A deque builds each Stranger in place and doesn't move it later. All forty stay connected
    // with their heads unfinished while somebody else asks.
    std::deque<Stranger> slow;
    for (int i = 0; i < 40; ++i) slow.emplace_back(door.port(), "GET / HTTP/1.1\r\nHost:");
    const auto begun = std::chrono::steady_clock::now();
    EXPECT_EQ(httplib::Client("127.0.0.1", door.port()).Get("/")->status, 200);
    EXPECT_LT(std::chrono::steady_clock::now() - begun, std::chrono::seconds(1));
}

TEST(BackEndDoor, ManyRequestsOfOneHoldUpNobodyElse) {
    BackEndDoor door("127.0.0.1", 0, [](const WebRequest& request) {
        if (request.url.ends_with("/slow")) std::this_thread::sleep_for(std::chrono::milliseconds(300));
        return BackEnd::Answer{200, ""};
    });
    // All twelve carry one token. One after another they would take 3.6 seconds. After the 50
    // milliseconds of waiting, a slow one still has about 250 to go, so an answer within 200 can't
    // have waited behind it.
    std::deque<Stranger> lines;
    for (int i = 0; i < 12; ++i) lines.emplace_back(door.port(), "GET /slow HTTP/1.1\r\nX-Auth-Token: one\r\n\r\n");
    std::this_thread::sleep_for(std::chrono::milliseconds(50));  // all of them wait by now
    const auto begun = std::chrono::steady_clock::now();
    EXPECT_EQ(httplib::Client("127.0.0.1", door.port()).Get("/", {{"X-Auth-Token", "other"}})->status, 200);
    EXPECT_LT(std::chrono::steady_clock::now() - begun, std::chrono::milliseconds(200));
}

TEST(Accounts, StandReadyInTheStateThatIsAskedFor) {
    BackEnd backEnd;
    Accounts accounts(backEnd);
    const auto rich = accounts.ofDevice("phone", {.name = "Aye Aye", .credits = 2'000'000, .role = "moderator"});
    const auto poor = accounts.ofName("kyaw", "secret word", {.name = "Kyaw", .credits = 0});
    accounts.befriend(rich, poor);
    accounts.block(poor, rich);

    Caller phone(backEnd, "phone");
    EXPECT_EQ(phone.id, rich);
    EXPECT_EQ(phone.get("/players/me")["credits"], 2'000'000);
    // The one who blocked him still stands in his list of friends, so blocking alone ends no
    // friendship.
    EXPECT_EQ(phone.get("/users/friends")[0]["name"], "Kyaw");
    EXPECT_EQ(phone.post("/auth", {{"email", "kyaw"}, {"password", "secret words"}})["refused"], 401);
    const Json session = phone.post("/auth", {{"email", "Kyaw"}, {"password", "secret word"}});
    EXPECT_EQ(session["player"]["_id"], poor);
    EXPECT_EQ(session["user"]["blocks_list"], Json::array({phone.user}));

    // Asking for a device that already has an account changes that account, so the ban reaches the
    // session that is open.
    accounts.ofDevice("phone", {.bannedFor = "words"});
    EXPECT_EQ(backEnd.userOf(phone.token), "");
}

TEST(BackEnd, GuessingPasswordsGetsSlow) {
    BackEnd backEnd;
    Accounts(backEnd).ofName("kyaw", "secret word", {});
    Caller phone(backEnd, "phone");
    const auto tries = [&](const char* name, const char* password) {
        const Json answer = phone.post("/auth", {{"email", name}, {"password", password}});
        return answer.contains("refused") ? answer["refused"].get<int>() : 200;
    };
    // Wrong tries count against the name in capitals or not, so both spellings together make five.
    // The sixth is turned away even with the right password, but two minutes later it is let in.
    for (int i = 0; i < 5; ++i) EXPECT_EQ(tries(i % 2 ? "kyaw" : "KYAW", "guess"), 401);
    EXPECT_EQ(tries("kyaw", "secret word"), 429);
    backEnd.now += std::chrono::minutes(2);
    EXPECT_EQ(tries("kyaw", "secret word"), 200);
}
