#include <gtest/gtest.h>

#include <filesystem>

#include "client/account/OV_Player.h"
#include "client/cards/AvaterCard.h"
#include "client/core/OV_Config.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_IngameChat.h"
#include "client/table/Emoji.h"
#include "client/text/Localisation.h"
#include "client/ui/UI_Slider.h"
#include "client/variants/Box_TamrelRaise.h"
#include "engine/drawing/canvas.h"
#include "tests/social/Company.h"

static constexpr std::size_t everybody = 5;

static void savePicture(const std::string& name) {  // of this client, in the size of a phone
    std::filesystem::create_directories("build/store");
    Canvas canvas(1080, 1920);
    canvas.draw(client().root);
    canvas.save("build/store/" + name + ".png");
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

// One of the others raises once, and all go along until it is the first one's turn with four cards in his hand.
static void playUntilAsked(Company& people) {
    bool raised = false;
    for (int turn = 0; turn < 400; ++turn) {
        if (people[0].does([] { return isAsked() && cardsHeld() >= 4; })) return;
        for (std::size_t i = 0; i < everybody; ++i) {
            if (!people[i].does(isAsked) || !people[i].couldTap("btnAccept")) continue;
            decides(people[i], i > 0 && !raised);
            raised |= i > 0;
        }
        people.waits(0.5);
    }
    ADD_FAILURE() << "Never asked";
}

// Five people in the middle of a round who have something to say, as the pages of the stores show them: written to
// build/store, in both languages.
TEST(StorePage, AFullTable) {
    Company people({"Thida", "Aung", "Hla Hla", "Ko Min", "Su Su"});
    for (std::size_t i = 0; i < everybody; ++i) {
        people[i].does([name = people.names[i]] {
            OV_Player::UpdateNickname(name, {"update", "nickname", ""}, "gems", -150).letGo();
        });
        people[i].taps("btnTamrel");
    }
    people.waits(1);
    for (std::size_t i = 0; i < everybody; ++i) people[i].taps("btnItem", 3);
    for (std::size_t i = 0; i < everybody; ++i) people[i].waitsUntil(Company::sitting);
    people[0].waitsUntil([] { return PhotonUtility::GetRoomProperties<bool>("game_started"); }, 60);
    playUntilAsked(people);
    people.waits(1.5);

    const auto sticker =
        people[1].does([] { return OV_Config::instance()->Host() + "/v1/pictures/sticker-owl-lucky.png"; });
    for (auto language : {ELanguage::English, ELanguage::Myanmar}) {
        const bool english = language == ELanguage::English;
        people[0].does([&] {
            Localisation::instance()->ChangeLanguage(language);
            auto* question = Box_TamrelRaise::instance();  // its amounts are written when it is asked
            question->Show(rooms().me(), false);
            question->onSliderChanged(question->slider->Value());
        });
        people[1].does([&] { Box_IngameChat::instance()->onSend("sticker", "owl-lucky", sticker); });
        people[2].does([&] { Box_IngameChat::instance()->onSend(english ? "What a hand!" : "ဖဲကောင်းလိုက်တာ", "", ""); });
        people[3].does([&] { AvaterManager::instance()->ShowEmoji(rooms().me(), static_cast<int>(Emoji::Cool)); });
        people.waits(1.2);
        people[0].does([&] { savePicture(english ? "table" : "table-my"); });
        people.waits(4);
    }
    EXPECT_EQ(people[0].does([] { return rooms().players().size(); }), everybody);
}
