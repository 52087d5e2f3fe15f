/*
 * Checks the client's texts against the tables, layouts and sources that use them, then tries
 * language switching, short money amounts and the masking of insults. The fixture gives each test
 * a Client of its own, and the tests that look texts up add a Localisation to its root first.
 * PlayerProfile::Language is reached through its class and not through that Client, so the tests
 * that depend on it set it anew for each case.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "client/core/PlayerProfile.h"
#include "client/text/FontSelector.h"
#include "client/text/MMText.h"
#include "client/text/WordUtility.h"
#include "client/text/balanceText.h"
#include "engine/device/device.h"
#include "engine/drawing/myanmar.h"
#include "engine/storage/folders.h"
#include "engine/storage/settings.h"

class Texts : public testing::Test {
protected:
    Texts() {
        c.settings = std::make_unique<Settings>(":memory:", false);
        c.device = std::make_unique<Device>();
    }
    // The time is a running sum of doubles: ten steps of 0.05 end just below 0.5, so waits(0.5)
    // runs eleven frames.
    void waits(double seconds) {
        for (double t = 0; t < seconds; t += 0.05) c.frame(0.05);
    }
    Client c;
};

// Expected Burmese stands in the tests as it is written; this gives it the display form that
// labels hold, so the two can be compared.
static std::string shaped(const char* text) { return MMText::processText(text, MMText::TEXT_UNICODE, true, false); }

TEST_F(Texts, EveryFolderHasItsOwn) {
    c.root.add<Localisation>();
    // A line the client has logged while the tables were added counts as a failure.
    for (auto& line : c.lines) ADD_FAILURE() << line;
}

// Labels get the display form; the font draws what was written.
TEST_F(Texts, TheDisplayFormIsReadBack) {
    const auto& tables = c.root.add<Localisation>();
    for (auto& file : std::filesystem::recursive_directory_iterator(layoutFolder())) {
        if (file.path().filename() != "texts.json") continue;
        std::ifstream in(file.path());
        const Json document = Json::parse(in);
        for (auto& row : document["Sheet1"]) {
            const std::string id = row["STRING_ID"], text = tables.GetText(id, ELanguage::MyanmarOriginal);
            // Both sides are brought into writing order, because the display form may place signs
            // differently from the original.
            EXPECT_EQ(inWritingOrder(tables.GetText(id, ELanguage::Myanmar)), inWritingOrder(text)) << id;
            // The same round trip with the text shaped here, so it does not depend on what the
            // tables hold.
            EXPECT_EQ(inWritingOrder(MMText::processText(text, MMText::TEXT_UNICODE, true, true)), inWritingOrder(text))
                << id;
        }
    }
}

// Relies on GetText handing an unknown name back unchanged: a text equal to its own ID means that
// no table has it.
TEST_F(Texts, EveryNamedOneExists) {
    const auto& tables = c.root.add<Localisation>();
    const auto reads = [&](const std::filesystem::directory_entry& entry) {
        const auto kind = entry.path().extension();
        if (kind != ".xml" && kind != ".cpp") return;
        std::ifstream in(entry.path());
        const std::string file(std::istreambuf_iterator<char>(in), {});
        for (auto at = file.find("\"ID_"); at != file.npos; at = file.find("\"ID_", at + 1)) {
            // The search stops on the opening quote, so the name starts one further on. With that
            // quote at 10 and the closing one at 19, the length is 19 - 10 - 1 = 8, as in
            // ID_Coins.
            const std::string id = file.substr(at + 1, file.find('"', at + 1) - at - 1);
            if (id.ends_with('_') || id.ends_with('0')) continue;  // the rest of its name is computed
            EXPECT_NE(tables.GetText(id), id) << entry.path().filename();
        }
    };
    for (auto& folder : {layoutFolder(), assetPath("")})
        for (auto& entry : std::filesystem::recursive_directory_iterator(folder)) reads(entry);
}

// Three labels differ in how they got their text: an ID from the layout is translated, the same ID
// set with false stays as literal text, and an inactive label is translated too.
TEST_F(Texts, LabelsFollowTheLanguage) {
    auto& tables = c.root.add<Localisation>();
    auto& id = *buildText(c.root, "<Text text='ID_Coins'/>").get<FontSelector>();
    auto& name = *buildText(c.root, "<Text/>").get<FontSelector>();
    auto& hidden = *buildText(c.root, "<Text text='ID_Gems'/>").get<FontSelector>();
    hidden.object().setActive(false);
    name.SetText("ID_Coins", false);
    EXPECT_EQ(id.Text(), "Coins");

    tables.ChangeLanguage(ELanguage::Myanmar);
    EXPECT_EQ(id.Text(), shaped("ဒင်္ဂါး"));
    EXPECT_EQ(hidden.Text(), shaped("ကျောက်မျက်"));
    EXPECT_EQ(name.Text(), "ID_Coins");
    EXPECT_EQ(tables.GetText("ID_Coins", ELanguage::MyanmarOriginal), "ဒင်္ဂါး");
    EXPECT_EQ(tables.GetText("Aung Aung"), "Aung Aung");

    // The next change of language comes after this label is gone, so the switch must not depend on
    // a label that was there before.
    id.object().destroy();
    c.frame(0.05);
    tables.ChangeLanguage(ELanguage::English);
    EXPECT_EQ(hidden.Text(), "Gems");
}

// A saved language wins over the country, and the country counts only when nothing is saved. A
// saved language that can't be shown gives English, even in a country that would have given
// Myanmar.
TEST_F(Texts, TheFirstStartSpeaksTheLanguageOfTheCountry) {
    const struct {
        const char *saved, *country, *language;
    } cases[] = {
        {"", "mm", "Myanmar"},
        {"", "sg", "English"},
        {"English", "mm", "English"},
        {"Thailand", "mm", "Thailand"},
        {"Myanmar_Zawgyi", "mm", "English"},  // no language to show
    };
    for (auto& [saved, country, language] : cases) {
        PlayerProfile::Language = std::string(saved);
        // Has to be in place before the Localisation is added, since that is what asks for the
        // country.
        c.device->plugIn = [country = country](std::string_view method, const PlugIn::Arguments&) -> PlugIn::Answer {
            if (method == "GetNetworkCountryISO") return std::string(country);
            return {};
        };
        auto& tables = c.root.addChild("texts").add<Localisation>();
        waits(0.5);
        EXPECT_EQ(nameOf(tables.curLanguage), language) << saved << " " << country;
        // The choice is also written back to the profile, so an empty or unusable entry is
        // replaced.
        EXPECT_EQ(PlayerProfile::Language(), language);
        tables.object().destroy();
        c.frame(0.05);
    }
}

// In English 999'999 is rounded to 1000K and does not move up to 1M. In Myanmar shortening starts
// at 100,000, so 150'000 / 100'000 gives 1.5 and 99'999 is written out. Without the negative flag
// zero shows as dashes; with it, as nothing.
TEST_F(Texts, MoneyIsWrittenShort) {
    const std::string lakh = shaped("သိန်း");
    const struct {
        const char* language;
        std::int64_t amount;
        bool thousands, negative;
        std::string text;
    } cases[] = {
        {"English", 0, true, false, "-----"},
        {"English", 0, true, true, ""},
        {"English", 999, true, false, "999"},
        {"English", 1000, true, false, "1K"},
        {"English", 1500, true, false, "1.5K"},
        {"English", 999'999, true, false, "1000K"},
        {"English", 1'000'000, true, false, "1M"},
        {"English", 2'500'000, true, false, "2.5M"},
        {"English", -1500, true, false, "-1.5K"},
        {"English", 123'456, false, false, "123456"},
        {"English", 9'007'199'254'740'993, true, false, "9,007,199,255M"},
        {"Myanmar", 0, true, false, "-----"},
        {"Myanmar", -5, true, false, "-----"},
        {"Myanmar", -5, true, true, "-5"},
        {"Myanmar", 99'999, true, false, "99,999"},
        {"Myanmar", 150'000, true, false, "1.5" + lakh},
    };
    for (auto& [language, amount, thousands, negative, text] : cases) {
        PlayerProfile::Language = std::string(language);
        EXPECT_EQ(MyUtility::toShortCurrency(amount, thousands, negative), text) << language << " " << amount;
        EXPECT_EQ(balanceText(0), "0");
    }
    EXPECT_EQ(MyUtility::GetBankerCurrency(1'234'567), "1,234,567");
    EXPECT_EQ(MyUtility::GetBankerCurrency(-123'456), "-123,456");
    EXPECT_EQ(MyUtility::GetBankerCurrency(0), "0");
}

// Each character of a bad word, signs included, becomes one asterisk. Latin words must stand alone
// and match in case, while Burmese ones are also found inside a longer run. The count is of
// different words: "dog or dog" gives 1.
TEST_F(Texts, InsultsAreMasked) {
    const struct {
        std::string said, masked;
        int words;
    } cases[] = {
        {"", "", 0},
        {"stupid!", "******!", 1},
        {"dog or dog", "*** or ***", 1},
        {"Dog", "Dog", 0},
        {"I pass, my class has football", "I pass, my class has football", 0},
        {"စပတ်", "**တ်", 1},
        {"ဂိမ်းစပြီ", "ဂိမ်းစပြီ", 0},  // "the game begins"
        {"ခွေးကောင်", "****ကောင်", 1},
        {"ေခြးေကာင္", "****ေကာင္", 1},    // the same in Zawgyi, as chats have it
        {"လ\u102f\u102dး", "****", 1},  // with its signs in another order
        {"ေျမရိုး", "*******", 1},        // Zawgyi with the longer form of a letter
    };
    for (auto& [said, masked, words] : cases) {
        // Starts at a value no case expects, so a text without insults shows that the count is
        // really set to 0.
        int count = -1;
        EXPECT_EQ(WordUtility::ReplaceBadWords(said, count), masked);
        EXPECT_EQ(count, words) << said;
    }
}
