/*
 * Plays a round of Tamrel with five phones and saves pictures of three moments, each in both
 * languages. savePage turns what a client shows into a framed page, playUntil answers for
 * everybody until the wanted moment is on the first screen, and inEach sets the language, lets the
 * scene be shown anew and saves it. The order matters: the winner's page needs the round that the
 * table's page has left in the middle.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "client/account/OV_Player.h"
#include "client/cards/AvaterCard.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_IngameChat.h"
#include "client/table/Box_Winner.h"
#include "client/table/Emoji.h"
#include "client/text/Localisation.h"
#include "client/text/MMText.h"
#include "client/ui/UI_Slider.h"
#include "client/variants/Box_TamrelRaise.h"
#include "engine/drawing/canvas.h"
#include "engine/drawing/image.h"
#include "tests/social/Company.h"

static constexpr std::size_t everybody = 5;

// A page of the store: what this client shows, in a golden frame below a line that says what it is.
static void savePage(const std::string& name, const std::string& ground, const std::string& line) {
    std::filesystem::create_directories("build/store");
    Canvas canvas(1080, 1920);
    const auto& screen = *canvas.surface();
    // The first drawing is the bare client. Its pixels are copied out, since the same canvas is
    // drawn over below.
    canvas.draw(client().root);
    std::vector<std::uint32_t> pixels;
    for (int y = 0; y < screen.h; ++y) pixels.insert(pixels.end(), row(screen, y), row(screen, y) + screen.w);

    // The page is built into the client's own tree, over everything else. The frame's 900x1600 is
    // five sixths of 1080x1920, so the screen keeps its proportions.
    auto& page = buildText(client().root, R"(<Area name="page">
        <Picture name="ground" rect="fill -40"/>
        <Picture sprite="shine" rect="top 1500x1500 +0+300"/>
        <Title text="" name="line" size="104" colour="white" rect="top *40x200 +0+50"/>
        <Picture sprite="badge-won" rect="top 928x1640 +0+270"/>
        <Picture name="screen" rect="top 900x1600 +0+290"/>
    </Area>)");
    page.find("ground")->need<Picture>().sprite = ground;
    page.find("line")->need<Label>().text = MMText::shownText(line);
    page.find("screen")->need<Picture>().image = std::make_shared<Image>(screen.w, screen.h, std::move(pixels));
    canvas.draw(client().root);
    canvas.save("build/store/" + name + ".png");
    // Otherwise the page would lie over the client and be in the next picture too.
    page.destroy();
}

static int cardsHeld() { return AvaterManager::instance()->myAvater->avaterCard->GetNumActiveCards(); }

static bool isAsked() {
    auto* box = Box_TamrelRaise::instance();
    return box && box->bActive;
}

static void decides(Phone& phone, bool raises) {
    if (raises) phone.does([] { Box_TamrelRaise::instance()->slider->Value(2); });
    phone.taps(raises ? "btnRaiseDouble" : "btnAccept");
}

// One of the others raises once, and all go along until the first one sees this.
static void playUntil(Company& people, bool (*seen)()) {
    // Counted anew in each call, so each call may bring one raise. If the first player is asked
    // first he accepts and this stays false; the next one asked raises, and whoever follows
    // accepts.
    bool raised = false;
    for (int turn = 0; turn < 400; ++turn) {
        // Looked at before anybody answers in this turn, so a question to the first player that is
        // waited for stays open on his screen.
        if (people[0].does(seen)) return;
        for (std::size_t i = 0; i < everybody; ++i) {
            // An active box is not enough: its button must also take a tap, or the player is left
            // for the next turn.
            if (!people[i].does(isAsked) || !people[i].couldTap("btnAccept")) continue;
            decides(people[i], i > 0 && !raised);
            raised |= i > 0;
        }
        people.waits(0.5);
    }
    // Reached after 400 turns, at least 200 seconds on the stage's clock.
    ADD_FAILURE() << "It never came.";
}

static const std::pair<ELanguage, const char*> languages[]{{ELanguage::English, ""}, {ELanguage::Myanmar, "-my"}};

// The pages of the stores, written to build/store in both languages: the games, five people in the middle of a round
// who have something to say, and the one who wins it.
TEST(StorePage, TheGamesATableAndAWinner) {
    Company people({"Thida", "Aung", "Hla Hla", "Ko Min", "Su Su"});
    std::size_t seen = 0;  // whose screen it is
    // Takes seen by reference, so the last page comes from the winner's phone although this is
    // written before he is known. The scene is shown after the language has changed, because texts
    // already written would stay in the old one.
    const auto inEach = [&](auto shows, const std::string& name, const std::string& ground, const char* english,
                            const char* myanmar) {
        for (auto& [language, ending] : languages) {
            people[seen].does([&] { Localisation::instance()->ChangeLanguage(language); });
            shows(language);
            people[seen].does(
                [&] { savePage(name + ending, ground, language == ELanguage::English ? english : myanmar); });
        }
    };
    people[0].settlesIn();
    inEach([&](ELanguage) { people.waits(1); }, "games", "tile-plum", "Nine games, one app", "ဂိမ်းကိုးမျိုး တစ်နေရာတည်း");

    for (std::size_t i = 0; i < everybody; ++i) {
        people[i].does([name = people.names[i]] {
            OV_Player::UpdateNickname(name, {"update", "nickname", ""}, "gems", -150).letGo();
        });
        people[i].taps("btnTamrel");
    }
    people.waits(1);
    // All five finish one step before any begins the next, so they arrive together; that they
    // share one room is checked further down.
    for (std::size_t i = 0; i < everybody; ++i) people[i].taps("btnItem", 3);
    for (std::size_t i = 0; i < everybody; ++i) people[i].waitsUntil(Company::sitting);
    people[0].waitsUntil([] { return PhotonUtility::GetRoomProperties<bool>("game_started"); }, 60);
    playUntil(people, [] { return isAsked() && cardsHeld() >= 4; });
    people.waits(1.5);

    const auto talks = [&](ELanguage language) {
        people[0].does([] {
            auto* question = Box_TamrelRaise::instance();  // its amounts are written when it is asked
            question->Show(rooms().me(), false);
            // Passes the value the slider already has, so its texts are written again without the
            // slider being moved.
            question->onSliderChanged(question->slider->Value());
        });
        const char* said = language == ELanguage::English ? "What a hand!" : "ဖဲကောင်းလိုက်တာ";
        // The talk comes from two other phones and needs a moment to reach the first one, whose
        // screen is saved.
        people[2].does([&] { Box_IngameChat::instance()->onSend(said, "", ""); });
        people[3].does([&] { AvaterManager::instance()->ShowEmoji(rooms().me(), static_cast<int>(Emoji::Cool)); });
        people.waits(1.2);
    };
    inEach(talks, "table", "tile-ruby", "Play Tamrel live", "Tamrel ကို တိုက်ရိုက်ကစားပါ");
    EXPECT_EQ(people[0].does([] { return rooms().players().size(); }), everybody);

    playUntil(people, [] { return Box_Winner::instance()->bActive; });
    people.waits(1);
    // Each phone compares the winner with its own player, and the one that finds itself there
    // gives the last page.
    for (std::size_t i = 0; i < everybody; ++i)
        if (people[i].does([] { return Box_Winner::instance()->winner == rooms().me(); })) seen = i;
    const auto wins = [&](ELanguage) {
        people[seen].does([] {
            auto* box = Box_Winner::instance();
            // A temporary made from winner is passed, so that Show is not handed the box's own
            // field.
            box->Show(Player(box->winner));
        });
        people.waits(1);
    };
    inEach(wins, "winner", "tile-ember", "Take the pot", "ပွဲတိုင်း အနိုင်ယူပါ");
}
