/*
 * Puts known cards into a real AvaterCardManager and checks the scores it returns and publishes,
 * and the labels made from them. Row builds the smallest scene that can score; its scores method
 * lays out a hand, publishes the names and asks for the count, after which published reads the
 * player's properties. Fixed tables cover the special hands, and random deals are compared with
 * countedScore. The last tests call the dealer comparison and the reading of card names directly.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "client/cards/AvaterCardManager.h"
#include "client/cards/CardsManager.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonUtility.h"
#include "tests/support/Counting.h"

namespace {

// The local player's row of cards, without a table around it.
struct Row {
    // Builds a manager with one row of five cards and runs a frame before looking either of them
    // up. The row gets its player before it is handed to the manager.
    Row() {
        buildText(client_.root,
                  "<AvaterCardManager><AvaterCard name='row'><Card name='cards' "
                  "repeat='5'/></AvaterCard></AvaterCardManager>");
        client_.frame(0.05f);
        rows = AvaterCardManager::instance();
        row = rows->object().find("row")->get<AvaterCard>();
        row->myPlayer = rooms().me();
        rows->AssignAvaterCard(row);
    }
    // Lays out at most five cards, the size of the row, and returns what the manager counts. The
    // game type is set first, as it is global and would otherwise be that of the case before.
    int scores(GameType game, const std::vector<std::string>& names) {
        GlobalVariables::gameType = game;
        // The same row serves many hands, so the points of the last one are wiped. Otherwise a
        // shorter hand would leave old points on the cards it does not assign.
        for (auto* card : row->cards) card->points = -1;
        std::string list;
        for (std::size_t i = 0; i < names.size(); ++i) {
            row->AssignCard(static_cast<int>(i), names[i]);
            list += names[i] + ",";
        }
        // The list ends in a comma. It is published before the count is asked for, so that row and
        // property describe the same hand.
        PhotonUtility::SetPlayerProperties(rooms().me(), "cards", list);
        return rows->GetCurrentScores(game, true);
    }
    // Reads a property of the local player. Call scores first, or the value belongs to an earlier
    // hand.
    int published(const char* key) { return PhotonUtility::GetPlayerProperties<std::int32_t>(rooms().me(), key); }

    Client client_;
    // Both pointers are looked up in the constructor, and Row never deletes them.
    AvaterCardManager* rows;
    AvaterCard* row;
};

}  // namespace

TEST(Scores, FollowTheRulesOfEachGame) {
    // The returned score and the published one are checked apart because they can differ. A null
    // label means that the text is not checked.
    struct Case {
        GameType game;
        Hand cards;
        int returned, scores;
        const char* label;
    };
    using enum GameType;
    // Two, Three and Four in BuuGyi hold no three cards that make tens: the last digit 9 is
    // returned, but -1 is published. Three Kings in ShanKoeMee score 0 like other tens, and only
    // their label, 5x, tells them apart.
    const Case cases[] = {
        {BuuGyi, {"Club_Two", "Club_Eight", "Club_Ten", "Club_Four", "Club_Nine"}, 3, 3, nullptr},
        {BuuGyi, {"Club_Two", "Club_Three", "Club_Four"}, 9, -1, nullptr},
        {BuuGyi, {"Club_Three", "Heart_Three", "Club_Four"}, 0, 0, nullptr},
        {KoeMee, {"Club_Nine", "Heart_Nine", "Spade_Nine"}, 7, 7, nullptr},
        {KoeMee, {"Club_Ten", "Heart_King", "Spade_Jack"}, 0, 0, nullptr},
        {ShanKoeMee, {"Club_Seven", "Heart_Eight"}, 5, 5, "5"},
        {ShanKoeMee, {"Club_King", "Heart_Queen", "Heart_Jack"}, 0, 0, "0"},
        {ShanKoeMee, {"Club_King", "Heart_King", "Spade_King"}, 0, 0, "5x"},
        {Blackjack, {"Club_Ace", "Heart_Ace"}, 99, 99, "San Pan"},
        {Blackjack, {"Club_Ten", "Heart_Ace"}, 98, 98, "Blackjack"},
        {Blackjack, {"Club_Ace", "Heart_Five", "Spade_Five"}, 20, 20, "20"},
        {Blackjack, {"Club_Ace", "Heart_Ace", "Spade_King"}, 21, 21, "*Twenty One*"},
        {Blackjack, {"Club_Ace", "Heart_Two", "Spade_Three", "Spade_Four"}, 10, 10, "10"},
        {Blackjack, {"Club_Ace", "Heart_Two", "Spade_Three", "Spade_Four", "Heart_Ace"}, 97, 97, "Paut!"},
        {Blackjack, {"Club_Ten", "Heart_Nine", "Spade_Five"}, 0, 0, "Dead"},
        {Tamrel, {"Club_Ten", "Heart_Ten", "Spade_Nine", "Heart_Nine", "Club_Ace"}, 310, 310, "TwoPairs"},
        {Tamrel, {"Club_Eight", "Heart_Ace"}, 114, 114, "HighCard"},
    };
    Row row;
    for (auto& c : cases) {
        const auto name = testing::PrintToString(c.cards);
        // This call lays out the hand, so it has to come before the published score and the label
        // are read.
        EXPECT_EQ(row.scores(c.game, c.cards), c.returned) << name;
        EXPECT_EQ(row.published("scores"), c.scores) << name;
        if (c.label) {
            EXPECT_EQ(row.rows->GetFinalScoresString(c.game, true), c.label) << name;
        }
    }
}

// The labels count seven cards: two of the player's and five for everybody.
TEST(Scores, LabelTexasPokerHands) {
    // The second number is the published temp_scores, which is 0 in all cases but the full house.
    struct Case {
        Hand cards;
        int scores, temp;
        const char* text;
    };
    // These scores run on one scale for all categories: a pair of Kings is 26 and a pair of Aces
    // 27. The 22 beside the full house fits a pair of Nines on that scale. Ace to Five is expected
    // as a high card, so the Ace does not count low here.
    const Case cases[] = {
        {{"Club_King", "Heart_King", "Spade_Two", "Spade_Five", "Heart_Nine"}, 26, 0, "One Pair(King)"},
        {{"Club_Five", "Heart_Five", "Spade_Five", "Spade_Nine", "Heart_Nine"}, 76, 22, "Full House(5)"},
        {{"Club_Ten", "Heart_Jack", "Spade_Queen", "Spade_King", "Heart_Ace"}, 68, 0, "Royal Straight"},
        {{"Club_Six", "Heart_Seven", "Spade_Eight", "Spade_Nine", "Heart_Ten"}, 63, 0, "Straight(10)"},
        {{"Heart_Two", "Heart_Seven", "Heart_Eight", "Heart_Nine", "Heart_King"}, 71, 0, "Flush(Heart)"},
        {{"Club_Ace", "Heart_Two", "Spade_Three", "Spade_Four", "Heart_Five"}, 13, 0, "High Card(Ace)"},
    };
    Row row;
    for (auto& c : cases) {
        const auto name = testing::PrintToString(c.cards);
        EXPECT_EQ(row.scores(GameType::TexasPoker, c.cards), c.scores) << name;
        EXPECT_EQ(row.published("temp_scores"), c.temp) << name;
        EXPECT_EQ(AvaterCardManager::ConvertScoreToTypeTexasPoker(c.scores), c.text) << name;
    }
    // Covers both ends of the scale: -1 and 116 lie outside it and give N/A, while 0 has a text of
    // its own. Both 113 and 115 read as a royal flush.
    const std::pair<int, const char*> texts[] = {{-1, "N/A"},
                                                 {0, "None"},
                                                 {27, "One Pair(Ace)"},
                                                 {86, "Four Kinds"},
                                                 {99, "Four Of a Kind(Ace)"},
                                                 {113, "Royal Flush"},
                                                 {115, "Royal Flush"},
                                                 {116, "N/A"}};
    for (auto& [scores, text] : texts) EXPECT_EQ(AvaterCardManager::ConvertScoreToTypeTexasPoker(scores), text);
    // Tamrel has its own scale, on which 60 is already a royal flush.
    EXPECT_EQ(AvaterCardManager::ConvertScoreToTypeTamrel(34), "Full House(8)");
    EXPECT_EQ(AvaterCardManager::ConvertScoreToTypeTamrel(60), "Royal Flush(Spade)");
}

TEST(Scores, AgreeWithASecondWayOfCounting) {
    struct Case {
        GameType game;
        std::size_t cards;
    };
    using enum GameType;
    // Tamrel is dealt five cards only, since countedScore needs a full poker hand.
    const Case cases[] = {{BuuGyi, 5},    {KoeMee, 3},    {ShanKoeMee, 2}, {ShanKoeMee, 3}, {Blackjack, 2},
                          {Blackjack, 3}, {Blackjack, 4}, {Blackjack, 5},  {Tamrel, 5}};
    Row row;
    Hand deck;
    for (auto& [name, kind] : Names<CardInfoType>::all) deck.emplace_back(name);
    std::mt19937 chance(7);
    // Each round shuffles once and all nine cases take their cards from the front of the same
    // deck, which makes 2700 comparisons.
    for (int round = 0; round < 300; ++round) {
        std::ranges::shuffle(deck, chance);
        for (auto& c : cases) {
            const Hand hand(deck.begin(), deck.begin() + static_cast<std::ptrdiff_t>(c.cards));
            row.scores(c.game, hand);
            // The published score is the one compared, because countedScore also gives -1 for a
            // BuuGyi hand without tens.
            EXPECT_EQ(row.published("scores"), countedScore(c.game, hand))
                << nameOf(c.game) << " " << testing::PrintToString(hand);
        }
    }
}

TEST(Scores, DecideBetweenPlayerAndDealer) {
    struct Case {
        const char *dealer, *player;
        bool won;
    };
    // Where no special hand decides, the last digit does: Two and Six make 8 and beat Two and Five
    // with 7. In the third case both sides have nine, and the dealer's two cards hold against the
    // player's three.
    const Case cases[] = {
        {"Club_Seven,Heart_Seven,Spade_Seven", "Club_Nine,Heart_King", true},  // nine on two cards beats three alike
        {"Club_Seven,Heart_Seven,Spade_Seven", "Club_Two,Heart_Five", false},
        {"Club_King,Heart_Nine", "Club_Two,Heart_Three,Spade_Four", false},
        {"Club_King,Heart_Five", "Club_Ace,Heart_Four", true},  // even, and an Ace is the higher card
        {"Club_Two,Heart_Five", "Club_Two,Heart_Six", true},
    };
    Row row;
    // These players never join a room; their cards property is filled in by hand.
    auto dealer = std::make_shared<RoomPlayer>(), player = std::make_shared<RoomPlayer>();
    for (auto& c : cases) {
        dealer->properties["cards"] = std::string(c.dealer);
        player->properties["cards"] = std::string(c.player);
        int mine = 0, his = 0;
        EXPECT_EQ(row.rows->IsPlayerWonForShanKoeMee(dealer, player, "", "", mine, his), c.won) << c.dealer;
    }
    int multiple = 0, count = 0;
    // Each call writes multiple anew, so it is checked before the next one.
    const auto score = [&](const char* cards) {
        return row.rows->CalculateShanKoeMeeScores(cards, multiple, count, true);
    };
    // Three Sevens add up to 21, a last digit of 1, yet three alike score 57 and pay five times.
    EXPECT_EQ(score("Club_Seven,Heart_Seven,Spade_Seven,"), 57);
    EXPECT_EQ(multiple, 5);
    // Four and Nine make 13, so 3, and the shared suit doubles it. The mixed suits of the next
    // hand leave the multiple at 1.
    EXPECT_EQ(score("Heart_Four,Heart_Nine"), 3);
    EXPECT_EQ(multiple, 2);
    EXPECT_EQ(score("Heart_Four,Spade_Nine,Heart_Two"), 5);
    EXPECT_EQ(multiple, 1);
}

TEST(Cards, NamesAreReadForgivingly) {
    // An unknown suit is read as Club and a missing rank as 1. The case of the rank matters: Ace
    // is 14, but ace is 1, while a small first letter in the suit does no harm.
    const std::tuple<const char*, CardType, int> cases[] = {{"heart_Ace", CardType::Heart, 14},
                                                            {"heart_ace", CardType::Heart, 1},
                                                            {"Spade_One", CardType::Spade, 14},
                                                            {"Nothing_Seven", CardType::Club, 7},
                                                            {"Spade", CardType::Spade, 1}};
    for (auto& [name, suit, rank] : cases) {
        int read = 0;
        EXPECT_EQ(CardsManager::GetCardTypeAndPoints(name, read), suit) << name;
        EXPECT_EQ(read, rank) << name;
    }
    // Set before the card is made, as its points are expected by the rules of this game, where a
    // King is ten.
    GlobalVariables::gameType = GameType::ShanKoeMee;
    EXPECT_EQ(CardBrief("club_king").points, 10);
    // The comma at the end adds no empty card, so lists like those Row publishes give the right
    // number.
    EXPECT_EQ(cardsOf("Heart_Ace,Club_Ten,").size(), 2u);
    EXPECT_TRUE(cardsOf("").empty());
}
