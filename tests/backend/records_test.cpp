/*
 * Plays client sessions against a BackEnd inside the test process and checks the answers, from the
 * shop and clans to seasons, nicknames, phone codes and the shipped data. Each test makes its own
 * BackEnd and one Caller per device; an answer is Json, in which "refused" holds a status and
 * "text" a reason. Where a test needs gems or keys, Accounts gives the device its account before
 * the Caller for it is made. Tests let days go by by moving backEnd.now, and they tell who sits at
 * a table through companyChanged. The expected sums start from the 50000 credits of a new account.
 */
#include <gmock/gmock.h>

#include "client/core/GameType.h"
#include "client/rewards/DailyQuestManager.h"
#include "engine/drawing/image.h"
#include "engine/drawing/pictures.h"
#include "online/backend/Accounts.h"
#include "online/backend/Books.h"
#include "tests/backend/Caller.h"

// The body of a purchase names only the currency. The price is not in it, so the back-end has to
// take it from its own records.
static Json buy(const char* money) { return {{"reason_primary", "buy"}, {"type", money}}; }

TEST(BackEndShop, SellsOnceForTheShownPrice) {
    BackEnd backEnd;
    // 45 gems lie between two prices: silver costs 30 and leaves 15, while gold costs more than 45
    // and is refused. The account has to exist before the Caller with the same device name, or the
    // player would start without these gems.
    Accounts(backEnd).ofDevice("phone", {.gems = 45});
    Caller player(backEnd, "phone");
    EXPECT_EQ(player.get("/sellable_items?type=badge&fields=gems&count_per_page=50").size(), 6u);
    EXPECT_EQ(player.post("/sellable_items/badge-gold/buy", buy("gems"))["text"], "ID_NotEnoughGems");
    // Silver is sold for gems, so an offer of credits is refused, and it must cost nothing: the
    // purchase below still starts from 45 gems.
    EXPECT_EQ(player.post("/sellable_items/badge-silver/buy", buy("credits"))["refused"], 400);
    const Json after = player.post("/sellable_items/badge-silver/buy", buy("gems"));
    EXPECT_EQ(after["gems"], 15);
    EXPECT_EQ(after["sellable_item_ids"], Json::array({"badge-silver"}));
    EXPECT_EQ(player.post("/sellable_items/badge-silver/buy", buy("gems"))["refused"], 409);
    EXPECT_EQ(player.get("/sellable_items/me?type=")[0]["_id"], "badge-silver");

    // Only what a player owns can be put on show, so gold is refused. Silver is put there twice,
    // and the second update moves the same record from index 0 to 3; a second record would make
    // the list below two long.
    EXPECT_EQ(player.post("/my_sellable_items/badge-gold/update", {{"index", 0}})["refused"], 403);
    player.post("/my_sellable_items/badge-silver/update", {{"index", 0}});
    player.post("/my_sellable_items/badge-silver/update", {{"index", 3}});
    const Json shown = player.get("/my_sellable_items?order_by=index&order=asc");
    ASSERT_EQ(shown.size(), 1u);
    EXPECT_EQ(shown[0]["index"], 3);
    EXPECT_EQ(shown[0]["sellable_item"]["secondary_type"], "silver");
    Caller other(backEnd, "other");
    // A shown item is deleted by the id of its own record, not by that of the badge. To another
    // player the record does not exist, hence 404, and the owner's own request must still find it
    // afterwards.
    const std::string record = "/my_sellable_items/" + shown[0]["_id"].get<std::string>() + "/delete";
    EXPECT_EQ(other.post(record)["refused"], 404);
    player.post(record);
    EXPECT_TRUE(player.get("/my_sellable_items").empty());
}

TEST(BackEndShop, APresentIsPaidOnceAndClaimedOnce) {
    BackEnd backEnd;
    Caller giver(backEnd, "giver"), friendly(backEnd, "friend");
    // The cake costs its giver 1000 credits, 50000 to 49000, and brings the receiver 500 when it
    // is claimed, 50000 to 50500.
    giver.post("/ingame_gifts/gift-cake/send/players", {{"receiver_player_ids", {friendly.id}}});
    EXPECT_EQ(giver.get("/players/me")["credits"], 49000);
    const Json got = friendly.get("/ingame_gifts/me");
    ASSERT_EQ(got.size(), 1u);
    const Json claim = {{"reason_primary", got[0]["_id"]}};
    // The claim names one present by its id, and only its receiver may use it. The second claim by
    // the friend gets 404, because a claimed present is gone.
    EXPECT_EQ(giver.post("/ingame_gifts/gift-cake/claim", claim)["refused"], 403);
    EXPECT_EQ(friendly.post("/ingame_gifts/gift-cake/claim", claim)["credits"], 50500);
    EXPECT_EQ(friendly.post("/ingame_gifts/gift-cake/claim", claim)["refused"], 404);
    // The giver's own list has an entry for this present too. Its id must be worth nothing in the
    // friend's hands, else one cake could be claimed through two records.
    const Json giversOwn = {{"reason_primary", giver.get("/ingame_gifts/me")[0]["_id"]}};
    EXPECT_EQ(friendly.post("/ingame_gifts/gift-cake/claim", giversOwn)["refused"], 403);
}

// The longest of the requests that are kept under their number.
TEST(BackEndShop, APresentForAWholeTableIsPaidOnce) {
    BackEnd backEnd;
    Caller giver(backEnd, "giver");
    Json table = Json::array();
    for (int seat = 0; seat < 6; ++seat) table.push_back(Caller(backEnd, "seat " + std::to_string(seat)).id);
    // The request is sent twice with the same "once", as a client does that has lost the first
    // answer. Six cakes cost 6000, so both answers must say 44000; a second payment would leave
    // 38000.
    const Json present = {{"receiver_player_ids", table}, {"once", "a number"}};
    for (int times = 0; times < 2; ++times)
        EXPECT_EQ(giver.post("/ingame_gifts/gift-cake/send/players", present)["credits"], 44000);
}

TEST(BackEndRewards, ChestsCostTheirKeysAndQuestsPayOnceADay) {
    BackEnd backEnd;
    Accounts(backEnd).ofDevice("phone", {.keys = 20});
    Caller player(backEnd, "phone");
    const auto claim = [&](const std::string& reward, int keys) {
        // The client sends the price as a negative amount of keys. A call with -5 therefore asks
        // to be given 5 keys, and it has to be refused as a wrong price is.
        return player.post("/rewards/" + reward + "/claim",
                           {{"claimed_type", "chest"}, {"type", "keys"}, {"amount", -keys}});
    };
    EXPECT_EQ(claim("coin005", 5)["refused"], 400);
    EXPECT_EQ(claim("coin001", -5)["refused"], 400);
    // Coins are handed over at once: 20 keys become 15, 50000 credits become 51000, and the record
    // is already claimed. A phone bill waits for a number in a second request.
    const Json coins = claim("coin001", 5);
    EXPECT_EQ(coins["player"]["keys"], 15);
    EXPECT_EQ(coins["player"]["credits"], 51000);
    EXPECT_EQ(coins["claimed_reward"]["claimed"], true);

    EXPECT_EQ(player.get("/rewards/claimed_info")["can_claim"], true);
    const Json bill = claim("bill001", 12)["claimed_reward"];
    EXPECT_EQ(player.get("/rewards/claimed_info")["can_claim"], false);
    // The second step takes the id of the claimed reward, not "bill001". It works once; the same
    // bill cannot be sent to a number again, hence 409.
    const std::string phone = "/rewards/claimed_rewards/" + bill["_id"].get<std::string>() + "/claim";
    EXPECT_EQ(player.post(phone, {{"ph_no", "0979"}})["claimed"], true);
    EXPECT_EQ(player.post(phone, {{"ph_no", "0979"}})["refused"], 409);
    EXPECT_EQ(player.get("/claimed_rewards/me?order_by=updated_at&order=desc").size(), 2u);
    // A fresh account has keys enough and gets its bill, but the limit of one a month belongs to
    // the phone number. "+95 979" has to count as the "0979" that was used above, so another
    // spelling does not help.
    Accounts(backEnd).ofDevice("new account", {.keys = 20});
    Caller again(backEnd, "new account");
    const Json second =
        again.post("/rewards/bill001/claim", {{"claimed_type", "chest"}, {"type", "keys"}, {"amount", -12}});
    EXPECT_EQ(again.post("/rewards/claimed_rewards/" + second["claimed_reward"]["_id"].get<std::string>() + "/claim",
                         {{"ph_no", "+95 979"}})["text"],
              "ID_OnePhoneBillAMonth");

    // Each claim adds 1000 to the 51000 that the chest left. The second one on the same day is
    // refused, and a day later the quest pays again, up to 53000.
    EXPECT_EQ(player.post("/daily_quests/quest-tamrel_play/claim")["credits"], 52000);
    EXPECT_EQ(player.post("/daily_quests/quest-tamrel_play/claim")["text"], "ID_AlreadyClaimed");
    backEnd.now += std::chrono::hours(24);
    EXPECT_EQ(player.post("/daily_quests/quest-tamrel_play/claim")["credits"], 53000);
}

TEST(BackEndClans, APoolIsSharedOutAndNothingIsLost) {
    BackEnd backEnd;
    Accounts(backEnd).ofDevice("owner", {.gems = 100});
    Caller owner(backEnd, "owner"), member(backEnd, "member"), stranger(backEnd, "stranger");
    EXPECT_EQ(stranger.post("/clans", {{"title", "Lions"}})["text"], "ID_NotEnoughGems");
    const std::string clan = owner.post("/clans", {{"title", "Lions"}, {"logo_type", "lion"}})["clan_id"];
    // Taken after the clan is founded and compared at the end: donating, sharing out and ending
    // the clan may move credits but neither make nor lose one.
    const auto before = backEnd.held("credits");
    // The search ignores case and finds a part of a name, so "lIO" finds "Lions". A search without
    // a match gives an empty list, not a refusal.
    EXPECT_EQ(member.get("/clans/find?name=lIO")[0]["_id"], clan);
    EXPECT_EQ(member.get("/clans/find?name=tiger").size(), 0u);

    member.post("/clans/" + clan + "/requests");
    const Json asked = owner.get("/combinations/requests")["clan_requests"];
    ASSERT_EQ(asked.size(), 1u);
    const std::string answer = "/clans/requests/" + asked[0]["_id"].get<std::string>() + "/respond";
    // One who asks to join must not be able to let himself in. Only the owner's answer makes him a
    // member.
    EXPECT_EQ(member.post(answer, {{"respond_status", true}})["refused"], 404);
    owner.post(answer, {{"respond_status", true}});
    EXPECT_EQ(member.get("/players/me")["clan"]["name"], "Lions");

    // An odd sum, so that a coin stays over. The member keeps 48999; sharing 1001 between two
    // gives 500 each, which makes 49499 for him, and 1 stays in the clan.
    member.post("/clans/donate", {{"type", "credits"}, {"amount", 1001}});
    EXPECT_EQ(member.get("/clans/me")["credits"], 1001);
    EXPECT_EQ(member.post("/clans/distribute")["refused"], 403);
    owner.post("/clans/distribute");
    EXPECT_EQ(member.get("/players/me")["credits"], 49499);
    EXPECT_FALSE(owner.post("/clans/players/" + stranger.id + "/kick").contains("refused")) << "he has just left";
    member.post("/clans/messages", {{"message", "hello"}});
    EXPECT_EQ(owner.get("/clans/messages")[0]["player_id"], member.id);

    // When the owner quits, the clan ends and its last coin goes with him: 50000 + 500 + 1 =
    // 50501. The member must be left without a clan, and the old id must take no more requests.
    EXPECT_EQ(owner.post("/clans/quit")["credits"], 50501);
    EXPECT_EQ(member.get("/players/me")["clan_id"], "");
    EXPECT_EQ(stranger.post("/clans/" + clan + "/requests")["text"], "ID_ClanGone");
    EXPECT_EQ(backEnd.held("credits"), before);
}

TEST(BackEndCompetitions, ASeasonEndsWithAPrize) {
    BackEnd backEnd;
    Caller one(backEnd, "one"), two(backEnd, "two");
    const std::string tournament = "/tournaments/grand-tournament";
    Json scores = {{"check_participate", false}, {"game_type", "tamrel"}, {"scores", 9'000'000}};
    // Nobody sits at a table yet, so the score must not count, however large it is.
    two.post(tournament + "/players/me/scores", scores);
    EXPECT_TRUE(one.get(tournament + "/scores").empty()) << "who plays nowhere scores nothing";
    // From here on both sit at table 1 with two as its master. The 500 credits laid there are the
    // most that the round can bring as a score, so the claimed 9'000'000 counts as 500 for each of
    // them.
    backEnd.companyChanged({1, "Yangon_1", two.user, {two.user, one.user}, true});
    Accounts(backEnd).layOnTable(one.id, "credits", 500);
    one.post(tournament + "/players/me/scores", scores);
    two.post(tournament + "/players/me/scores", scores);
    two.post(tournament + "/players/me/scores", scores);
    // One is not the master of the table, so he may not report for another player.
    EXPECT_EQ(one.post(tournament + "/players/" + two.id + "/scores", scores)["refused"], 403);
    EXPECT_EQ(one.get(tournament + "/player/rank"), Json::parse(R"({"score": 500, "rank": 2, "total": 2})"));
    const Json rows = one.get(tournament + "/scores?order_by=score&order=desc&fields=player,score,images,category");
    EXPECT_EQ(rows[0]["player"]["_id"], two.id);
    EXPECT_EQ(rows[0]["score"], 500) << "a round brings no more, however often it is told";
    EXPECT_EQ(rows[0]["category"], "tournament");

    // Moves the clock by whole weeks, back as well when negative, and then asks for the season.
    // The request matters as much as the clock: a season that is over is closed when somebody
    // looks at it.
    const auto looksIn = [&](int weeks) {
        backEnd.now += std::chrono::hours(24 * 7 * weeks);
        return one.get(tournament + "/info")["num_players"];
    };
    EXPECT_EQ(looksIn(1), 0);
    EXPECT_TRUE(one.get(tournament + "/scores").empty());
    // The first prize is 100000. Two players with 500 each get 50000 of it, which doubles the
    // 50000 they had, and each finds a notice with that amount.
    for (auto* equal : {&one, &two}) {
        EXPECT_EQ(equal->get("/players/me")["credits"], 100000) << "equals share";
        EXPECT_EQ(equal->get("/notifications/me?order_by=created_at&order=asc")[0]["amount"], 50000);
    }

    // A clock that went ahead ends a season too early. When it is over, its winner gets the prize, but nobody twice.
    const auto scores100 = [&](Caller& who) {
        Accounts(backEnd).layOnTable(who.id, "credits", 100);
        scores["scores"] = 100;
        return who.post(tournament + "/players/me/scores", scores)["score"];
    };
    EXPECT_EQ(scores100(one), 100);
    // Three weeks ahead, one is alone in his season and gets the whole 100000. Back again, his
    // score still stands, and two draws level with him. At the real end each is due half: two gets
    // his 50000, and one, who has been paid, gets nothing more.
    looksIn(3);
    EXPECT_EQ(one.get("/players/me")["credits"], 200000);
    EXPECT_EQ(looksIn(-3), 1);
    EXPECT_EQ(scores100(two), 100);
    looksIn(1);
    EXPECT_EQ(one.get("/players/me")["credits"], 200000);
    EXPECT_EQ(two.get("/players/me")["credits"], 150000);
}

TEST(BackEndCompetitions, ASeasonKeepsTheDaysThatItBeganWith) {
    const std::string file = testing::TempDir() + "season_test.db", tournament = "/tournaments/grand-tournament";
    // A database left by an earlier run would bring its old season along. SQLite keeps the last
    // changes in the "-wal" and "-shm" files beside it, so these have to go too.
    for (auto* end : {"", "-wal", "-shm"}) std::remove((file + end).c_str());
    // 700 periods of 30 days, which is where the 700 in the season's name below comes from. It is
    // day 21000 since 1970, the first of July 2027.
    const auto began = Books::Time(std::chrono::hours(24 * 30 * 700));
    {
        // The inner block closes the books before the BackEnd opens the same file. What is written
        // here has to be there first, for the back-end to go on with a season of 30 days.
        Books books(file);  // when it was held for a month
        books.remember("season grand-tournament", "grand-tournament 700");
        books.remember("days of season grand-tournament", "30");
    }
    BackEnd backEnd(file);
    backEnd.now = began;
    Caller one(backEnd, "one");
    backEnd.companyChanged({1, "Yangon_1", one.user, {one.user}, true});
    Accounts(backEnd).layOnTable(one.id, "credits", 500);
    one.post(tournament + "/players/me/scores", {{"scores", 100}});
    // The first and the last day of the old season. If its length changed to a week under way, the
    // score would be gone by day 29 and the count would be 0.
    for (int days : {0, 29}) {
        backEnd.now = began + std::chrono::hours(24 * days);
        EXPECT_EQ(one.get(tournament + "/info")["num_players"], 1);
    }
    const auto coins = one.get("/players/me")["credits"].get<std::int64_t>();
    backEnd.now = began + std::chrono::hours(24 * 30);
    const Json next = one.get(tournament + "/info");
    EXPECT_EQ(next["num_players"], 0);
    // Day 30 is the 31st of July. Another season of 30 days would end late in August, while one of
    // a week is over before the 6th. Dates written year first can be compared as text.
    EXPECT_LT(next["end_date"], "2027-08-06") << "a week";
    EXPECT_EQ(one.get("/players/me")["credits"], coins + 100000);
}

TEST(BackEndCompetitions, NobodyWinsByLosing) {
    BackEnd backEnd;
    Accounts(backEnd).ofDevice("one", {.gems = 100});
    Caller one(backEnd, "one"), two(backEnd, "two");
    one.post("/clans", {{"title", "Lions"}, {"logo_type", "lion"}});
    backEnd.companyChanged({1, "Yangon_1", one.user, {one.user}, true});
    Accounts(backEnd).layOnTable(one.id, "credits", 500);
    const std::string war = "/clan_wars/first-clan-war", tournament = "/tournaments/grand-tournament";
    // A negative score, which must be no way to win. The clan still gets a place in the list, but
    // with 0, and the 0 must bring no prize when the season is over.
    const Json lost = {{"check_participate", false}, {"game_type", "tamrel"}, {"scores", -100}};
    one.post(tournament + "/players/me/scores", lost);
    one.post(war + "/clans/me/scores", lost);
    EXPECT_EQ(two.get(war + "/scores")[0]["score"], 0);
    const Json coins = one.post("/clans/quit")["credits"];
    EXPECT_EQ(two.get(war + "/scores"), Json::array()) << "a clan that has ended stands nowhere";
    backEnd.now += std::chrono::hours(24 * 7);
    // Closes the season by looking at it, a week later; without this request the check below would
    // pass before any prize could be paid.
    two.get(tournament + "/info");
    EXPECT_EQ(one.get("/players/me")["credits"], coins);
}

// Nobody has looked at the clan war since its season ended.
TEST(BackEndCompetitions, AClanThatEndsSharesItsLastPrize) {
    BackEnd backEnd;
    Accounts(backEnd).ofDevice("one", {.gems = 100});
    Caller one(backEnd, "one");
    one.post("/clans", {{"title", "Lions"}, {"logo_type", "lion"}});
    backEnd.companyChanged({1, "Yangon_1", one.user, {one.user}, true});
    Accounts(backEnd).layOnTable(one.id, "credits", 500);
    one.post("/clan_wars/first-clan-war/clans/me/scores", {{"scores", 100}});
    const auto coins = one.get("/players/me")["credits"].get<std::int64_t>();
    backEnd.now += std::chrono::hours(24 * 7);
    // Quitting ends the clan, and before that the season that is over has to be closed. The clan
    // is its only winner, and the prize of 300000 goes to its only member instead of being lost
    // with the clan.
    EXPECT_EQ(one.post("/clans/quit")["credits"], coins + 300000);
}

TEST(BackEndPlayers, AGuestIsCalledByHisNickname) {
    BackEnd backEnd;
    Caller guest(backEnd, "guest"), other(backEnd, "other");
    guest.post("/players/nickname", {{"nickname", "Aye"}, {"amount", 0}});
    EXPECT_EQ(other.get("/players/" + guest.id)["name"], "Aye");
    EXPECT_EQ(other.get("/players/find?name=ay")[0]["_id"], guest.id);
    // Names are compared without regard to case, so "aYE" is taken. The last two hold no letter at
    // all: one is made of characters that draw nothing, the other of pictures. The first pair is
    // written out to give the list its type.
    for (auto& [name, why] : {std::pair("Aye", "ID_NicknameTaken"),
                              {"aYE", "ID_NicknameTaken"},
                              {" A\u200by\u0430e ", "ID_NicknameTaken"},
                              {"\u200b \u3164", "ID_InvalidNickname"},
                              {"🚀🚀🚀", "ID_InvalidNickname"}})
        EXPECT_EQ(other.post("/players/nickname", {{"nickname", name}, {"amount", 0}})["text"], why) << name;

    // The name comes from outside here, so the sign-in is not refused; the player gets another
    // name instead.
    const Json stranger = other.post("/auth/facebook", {{"fb_id", "7"}, {"name", "Aye"}})["player"];
    EXPECT_NE(stranger["name"], "Aye") << "two would be called so";

    Accounts(backEnd).ofDevice("bot", {.name = "Min Thu", .isBot = true});
    Caller uncle(backEnd, "uncle");
    uncle.post("/players/nickname", {{"nickname", "\u1026\u1038ဝဝ"}, {"amount", 0}});
    Caller win(backEnd, "win");
    // Two ways to write what looks the same in Burmese: the digit zero in place of the letter wa,
    // and the two vowel signs in the other order. The name is kept as it was typed, but every such
    // spelling of it is taken afterwards.
    const std::string zero = "၀င်းကို", swapped = "ဝင်းက\u102f\u102d";
    EXPECT_EQ(win.post("/players/nickname", {{"nickname", swapped}, {"amount", 0}})["nickname"], swapped);
    // "Min Thu" belongs to a bot, whose name is taken like a player's. In the last one, U+1025
    // with U+102E stands for the single letter U+1026 of uncle's name, and zeros stand for its
    // letters.
    for (auto& name : {std::string("ဝင်းကို"), zero, std::string("Min Thu"), std::string("\u1025\u102e\u1038၀၀")})
        EXPECT_EQ(other.post("/players/nickname", {{"nickname", name}, {"amount", 0}})["text"], "ID_NicknameTaken")
            << name;
    for (auto* part : {"%E1%80%80%E1%80%AD%E1%80%AF", "%E1%80%80%E1%80%AF%E1%80%AD"})  // two letters and its vowels
        EXPECT_EQ(other.get(std::string("/players/find?name=") + part)[0]["_id"], win.id);
    EXPECT_EQ(other.get("/players/find?name=min%20TH")[0]["name"], "Min Thu");
    // A lone quotation mark must be searched for as text. It matches no name, and a refusal would
    // not be of size 0.
    EXPECT_EQ(other.get("/players/find?name=%22").size(), 0u);
}

TEST(BackEndTexts, PrivateMessagesReachOnlyTheirReaders) {
    BackEnd backEnd;
    Caller one(backEnd, "one"), two(backEnd, "two"), three(backEnd, "three");
    one.post("/private_messages/" + two.id, {{"message", "first"}});
    // Gives the two messages different times, so that the newest-first order below is certain.
    backEnd.now += std::chrono::seconds(1);
    two.post("/private_messages/" + one.id, {{"message", "second"}});
    const Json read = one.get("/private_messages/players/" + two.id + "?order_by=updated_at&order=desc&fields=");
    ASSERT_EQ(read.size(), 2u);
    EXPECT_EQ(read[0]["message"], "second");
    EXPECT_TRUE(three.get("/private_messages/players/" + two.id).empty());
    EXPECT_EQ(two.get("/private_messages/last_active_players/").size(), 1u);
    EXPECT_EQ(two.get("/notifications/me/count"), 1);
    EXPECT_EQ(two.get("/notifications/me")[0]["player_to"]["_id"], one.id);
    two.post("/notifications/delete/all");
    EXPECT_EQ(two.get("/notifications/me/count"), 0);

    for (auto* text : {"are", "you", "there"}) one.post("/private_messages/" + two.id, {{"message", text}});
    EXPECT_EQ(two.get("/notifications/me/count"), 1) << "a notice tells who wrote, not how often";
    // Reading the conversation takes its notice away, without a request to delete it.
    two.get("/private_messages/players/" + one.id);
    EXPECT_EQ(two.get("/notifications/me/count"), 0);

    // Blocking goes by the user id, while messages go by the player id. A message from a blocked
    // player may be sent but must raise no notice.
    two.post("/users/blocked_users/" + three.user);
    three.post("/private_messages/" + two.id, {{"message", "third"}});
    EXPECT_EQ(two.get("/notifications/me/count"), 0);

    // A refused text is evidence, and nobody reads it.
    one.post("/chat_messages", {{"room_name", "banned"}, {"type", "private"}, {"message", "words"}});
    // The text was sent with "banned" and "private" as its room and type, so each list that might
    // give it out under one of these words is asked for.
    for (auto* query : {"", "?type=banned", "?type=private", "?room_name=private", "?type=public"})
        EXPECT_TRUE(three.get(std::string("/chat_messages") + query).empty()) << query;
}

TEST(BackEndPhones, ACodeProvesANumberAndWearsOut) {
    BackEnd backEnd;
    Caller player(backEnd, "phone");
    // Without a way to send messages there can be no code, and the client is told so with 503.
    EXPECT_EQ(player.post("/otp/smspoh/generate", {{"ph_no", "0979"}})["refused"], 503);
    std::string sms;
    backEnd.sendSms = [&](const std::string&, const std::string& text) { sms = text; };
    const auto generate = [&] { player.post("/otp/smspoh/generate", {{"ph_no", "0979"}}); };
    const auto verify = [&](const std::string& code) {
        return player.post("/otp/verify", {{"ph_no", "0979"}, {"code", code}});
    };
    generate();
    // Five wrong guesses use the code up, so even the right one, the last five characters of the
    // message, is refused after them. A minute later a new code can be had.
    for (int i = 0; i < 5; ++i) EXPECT_EQ(verify("1")["refused"], 400);
    EXPECT_EQ(verify(sms.substr(sms.size() - 5))["refused"], 400);
    backEnd.now += std::chrono::minutes(1);
    generate();
    for (int i = 0; i < 2; ++i)  // the first answer may be lost
        EXPECT_EQ(verify(sms.substr(sms.size() - 5))["ph_no"], "0979");
}

// Somebody else's number: neither more codes nor more accounts help.
TEST(BackEndPhones, NobodyGuessesHisWayToANumber) {
    BackEnd backEnd;
    int sent = 0;
    std::string sms;
    backEnd.sendSms = [&](const std::string&, const std::string& text) { ++sent, sms = text; };
    int guesses = 0;
    for (int account = 0; account < 4; ++account) {
        Caller thief(backEnd, "phone " + std::to_string(account));
        // The clock moves two minutes after each round, more than the minute after which a new
        // code is sent above. What stops the guessing is thus not the wait between two codes.
        for (int code = 0; code < 4; ++code, backEnd.now += std::chrono::minutes(2)) {
            thief.post("/otp/smspoh/generate", {{"ph_no", "0979"}});
            thief.post("/otp/smspoh/generate", {{"ph_no", "0979"}});
            for (int i = 0; i < 5; ++i)
                guesses += thief.post("/otp/verify", {{"ph_no", "0979"}, {"code", "1"}})["text"] == "ID_CodeWrong";
        }
    }
    // Two codes with five guesses each, out of 80 attempts from four accounts. Only answers that
    // call the code wrong count as guesses. The limits have to follow the number, for a new
    // account would bring new ones otherwise.
    EXPECT_EQ(guesses, 10);
    EXPECT_EQ(sent, 2);
    // The limits must wear off, or a stranger could shut the owner out of his number for good.
    backEnd.now += std::chrono::hours(25);
    Caller owner(backEnd, "owner");
    owner.post("/otp/smspoh/generate", {{"ph_no", "0979"}});
    EXPECT_EQ(owner.post("/otp/verify", {{"ph_no", "0979"}, {"code", sms.substr(sms.size() - 5)}})["ph_no"], "0979");
}

// What a fresh install ships with speaks the client's words and has its pictures.
TEST(BackEndData, IsWhatClientsUnderstand) {
    BackEnd backEnd;
    Caller player(backEnd, "phone");
    for (auto& quest : player.get("/daily_quests?count_per_page=100")) {
        DailyQuestType type;
        EXPECT_TRUE(parse(quest["type"].get<std::string>(), type)) << quest["type"];
    }
    // Kept in a variable because items() only refers to the Json it is called on.
    const Json game = player.get("/combinations/home?configurations=game")["game"];
    for (auto& [name, entry] : game["game_types"].items()) {
        GameType type;
        EXPECT_TRUE(parse(name, type)) << name;
    }
    for (auto& tier : game["room_infos"]) {
        EnvironmentType type;
        EXPECT_TRUE(parse(tier["environment_type"].get<std::string>(), type)) << tier["environment_type"];
        // Exactly one of the two prices is set: a tier for coins asks no gems, and one for gems no
        // coins.
        EXPECT_EQ(tier["coins"] == 0, tier["gems"] != 0) << tier["name"];
    }

    for (auto* kind :
         {"avaters", "sticker_groups", "sticker_groups/stickers-owl/stickers", "sellable_items", "ingame_gifts",
          "ads_campaigns/advertisements", "rewards", "daily_quests", "notes", "tournaments", "clan_wars"})
        for (auto& record : player.get("/" + std::string(kind) + "?count_per_page=100"))
            for (auto& [size, address] : record["images"].items()) {
                // The file name without its ending is the name by which the program knows the
                // picture, so a record that points to a picture nobody draws fails here.
                const std::string url = address, file = url.substr(url.rfind('/') + 1);
                EXPECT_TRUE(url.starts_with("https://any.host/v1/pictures/")) << url;
                EXPECT_TRUE(hasPicture(file.substr(0, file.rfind('.')))) << url;
            }
    const auto picture = backEnd.answer({"GET", "https://any.host/v1/pictures/badge-gold.png"});
    const auto image = Image::decode(picture.body);
    ASSERT_TRUE(image);
    EXPECT_EQ(image->width(), 300);
    // A picture is found by its name; a path that climbs out of the folder finds nothing.
    EXPECT_EQ(backEnd.answer({"GET", "/v1/pictures/../secret.png"}).status, 404);
}
