#include <gtest/gtest.h>

#include <filesystem>

#include "client/cards/AvaterCard.h"
#include "client/core/OV_Config.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_IngameChat.h"
#include "client/table/Emoji.h"
#include "client/text/Localisation.h"
#include "engine/drawing/canvas.h"
#include "tests/social/Company.h"

// Five people in the middle of a round who have something to say, as the pages of the stores show them: written to
// build/store in the size of a phone, in both languages.
TEST(StorePage, AFullTable) {
    Company people({"Thida", "Aung", "Hla Hla", "Ko Min", "Su Su"});
    for (std::size_t i = 0; i < 5; ++i) people.sits(i);
    people[0].waitsUntil([] { return PhotonUtility::GetRoomProperties<bool>("game_started"); }, 60);
    people[0].waitsUntil([] { return AvaterManager::instance()->myAvater->avaterCard->GetNumActiveCards() > 1; }, 60);

    const auto sticker =
        people[1].does([] { return OV_Config::instance()->Host() + "/v1/pictures/sticker-owl-lucky.png"; });
    for (auto language : {ELanguage::English, ELanguage::Myanmar}) {
        const bool english = language == ELanguage::English;
        people[0].does([&] { Localisation::instance()->ChangeLanguage(language); });
        people[1].does([&] { Box_IngameChat::instance()->onSend("sticker", "owl-lucky", sticker); });
        people[2].does([&] { Box_IngameChat::instance()->onSend(english ? "What a hand!" : "ဖဲကောင်းလိုက်တာ", "", ""); });
        people[3].does([&] { AvaterManager::instance()->ShowEmoji(rooms().me(), static_cast<int>(Emoji::Cool)); });
        people.waits(1.5);
        people[0].does([&] {
            std::filesystem::create_directories("build/store");
            Canvas canvas(1080, 1920);
            canvas.draw(client().root);
            canvas.save(english ? "build/store/table.png" : "build/store/table-my.png");
        });
        people.waits(4);
    }
    EXPECT_EQ(people[0].does([] { return rooms().players().size(); }), 5u);
}
