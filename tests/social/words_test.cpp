#include <gtest/gtest.h>

#include "client/lobby/Box_Nickname.h"
#include "tests/social/Company.h"

// Names and phrases in Myanmar, typed by one and read by another, wherever a person's words are drawn: stacked letters,
// all signs, and short words whose stored form does not tell its encoding.
TEST(Words, OfOnePersonAreReadByAnother) {
    const std::string name = "ကျော်ကြီး မြေ", friendsName = "ဘင်္ဂလားဒေ့ချ်";
    Company people({name, friendsName});
    for (int i : {0, 1}) people[i].taps("btnChat");
    people[0].taps("inputField");
    people[0].types("ဟေ့");
    people[0].taps("btnSubmit");
    people[1].waitsToSee(people.nickname(0));
    for (const std::string phrase : {"ရှုံး", "ခဏစောင့်ပါ", "ဓာတ်ပုံ", "ဆက်တင်များ", "အနိုင်ရသူ", "ကစားသူများ", "မရှိပါ", "တစ်စုံ", "လျှို့ဝှက်",
                                     "မြှုပ်နှံ", "ချဲ့ ပျံ့", "ကျွန်တော် ဒင်္ဂါး ကြိုက်တယ်", "ဥက္ကဋ္ဌ ပြဿနာ ဘဏ္ဍာရေး", "၎င်းတို့ ဧည့်သည် နို့"}) {
        people[0].taps("inputField");
        people[0].types(phrase);
        people[0].waits(0.1);
        EXPECT_TRUE(people[0].sees(phrase)) << "while it is typed: " << phrase;
        people[0].taps("btnSubmit");
        people[1].waitsToSee(phrase, 5);
    }
    people[0].taps("inputField");
    people[0].types("လျှို့ဝှက် ဥက္ကဋ္ဌ");
    people[0].waits(0.1);
    people[0].picture("words-typed");
    people[1].picture("words-read");
    for (int i : {0, 1}) {
        people[i].taps("btnGame");
        people[i].settlesIn();
    }

    for (int i : {0, 1}) {
        people[i].does([] { Box_Nickname::instance()->Show(150); });
        people[i].waits(1);
        people[i].types(people.names[i]);
        people[i].taps("btnSubmit");
        people[i].waits(1);
        people.sits(static_cast<std::size_t>(i));
    }
    people.waits(8);  // until no notice names them
    EXPECT_TRUE(people[0].sees(friendsName));
    EXPECT_TRUE(people[1].sees(name));
    people[0].picture("words-table");
}
