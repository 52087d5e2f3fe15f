/*
 * Checks what is kept on the device: preferences, secrets, arrays stored as text, and the
 * encryption of single texts. Each test has a folder of its own, and starts() throws the client
 * away and opens the same folder with a new one, as a restart would. Whatever is read after that
 * must have come from the files. One test reads those files raw, and replaces the key that lies
 * beside them, to see what can be learnt without it.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "client/core/OV_Encryption.h"
#include "client/core/OV_Profile.h"
#include "client/core/PlayerProfile.h"
#include "engine/engine.h"
#include "engine/storage/files.h"
#include "engine/storage/settings.h"

// A device that can be switched off and on.
class Saved_ : public testing::Test {
protected:
    Saved_() {
        // mkdtemp writes over the six X in place, so it needs a text of its own that it may
        // change.
        std::string name = testing::TempDir() + "savedXXXXXX";
        folder = mkdtemp(name.data());
        starts();
    }
    ~Saved_() override { std::filesystem::remove_all(folder); }
    void starts() {
        // The old client has to close its files before the new one opens them; a plain assignment
        // would build the new one first.
        client_.reset();
        client_ = std::make_unique<Client>();
        client_->settings = std::make_unique<Settings>(folder + "/settings", false);
    }
    std::string folder;
    std::unique_ptr<Client> client_;
};

TEST_F(Saved_, PreferencesHaveTheirDefaultsAndStay) {
    EXPECT_EQ(OV_Profile::Locale(), "mm");
    EXPECT_EQ(OV_Profile::CurAds, 0);
    EXPECT_FALSE(OV_Profile::AlreadyRated);
    EXPECT_EQ(OV_Profile::User(), "");

    OV_Profile::Locale = "global";
    OV_Profile::ShareCount = OV_Profile::ShareCount + 2;
    OV_Profile::AlreadyRated = true;
    // A table that cannot be read counts as empty: A is then added twice and B once.
    OV_Profile::AdsCountTable = "no JSON";
    for (auto* id : {"A", "A", "B"}) OV_Profile::AddAdsShowedCount(id);
    starts();
    EXPECT_EQ(OV_Profile::Locale(), "global");
    EXPECT_EQ(OV_Profile::ShareCount, 2);
    // A flag is stored as the number 1 or 0.
    EXPECT_EQ(BaseProfile::GetIntValue("AlreadyRated"), 1);
    EXPECT_EQ(OV_Profile::GetAdsShowedCount("A"), 2);
    EXPECT_EQ(OV_Profile::GetAdsShowedCount("C"), 0);

    OV_Profile::AccessToken = "token";
    // Clears the session, but leaves defaults behind it and sets the time at which this life
    // started.
    PlayerProfile::ClearSavedData();
    starts();
    EXPECT_EQ(OV_Profile::AccessToken(), "");
    EXPECT_EQ(PlayerProfile::Server(), "Myanmar");
    EXPECT_FLOAT_EQ(PlayerProfile::VolumeSFX, 0.8f);
    EXPECT_FLOAT_EQ(PlayerProfile::VolumeMusic, 0.4f);
    EXPECT_FALSE(PlayerProfile::LifeStartTime().empty());
}

TEST_F(Saved_, SecretsAreReadableOnThisDeviceOnly) {
    OV_Profile::AccessToken = "a-token-of-the-session";
    OV_Profile::User = "a plain record";
    // Closes the settings, so that the file read raw below is complete.
    client_->settings.reset();
    const std::string file = readFile(folder + "/settings");
    EXPECT_NE(file.find("a plain record"), std::string::npos);
    EXPECT_EQ(file.find("a-token-of"), std::string::npos);
    for (auto* name : {"/settings", "/settings.key"})
        EXPECT_EQ(std::filesystem::status(folder + name).permissions(),
                  std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
    starts();
    EXPECT_EQ(OV_Profile::AccessToken(), "a-token-of-the-session");

    // With a different key a secret reads as empty, without an error, and what was stored plainly
    // is still there.
    writeFile(folder + "/settings.key", std::string(32, 'x'));  // another device
    starts();
    EXPECT_EQ(OV_Profile::AccessToken(), "");
    EXPECT_EQ(OV_Profile::User(), "a plain record");
}

TEST_F(Saved_, ArraysAreOneTextEach) {
    BaseProfile::SetIntArrayValue("numbers", {3, -1, 20});
    EXPECT_EQ(BaseProfile::GetStringValue("numbers"), "3|-1|20");
    // An empty array is refused, and the numbers stored before stay, as the next steps show.
    EXPECT_FALSE(BaseProfile::SetIntArrayValue("numbers", {}));
    // In spite of its name this adds: 3 becomes 8. The next call would bring -1 to -2, but the
    // result is held at 0.
    BaseProfile::SetIntArrayValueWithIndex("numbers", 0, 5);
    BaseProfile::AddToIntArrayValueWithIndex("numbers", 1, -1);
    EXPECT_EQ(BaseProfile::GetStringValue("numbers"), "8|0|20");
    // An index past the end throws, and so does any index of an array that was never stored.
    EXPECT_THROW(BaseProfile::GetIntArrayIndex("numbers", 3), std::out_of_range);
    EXPECT_THROW(BaseProfile::SetIntArrayValueWithIndex("nothing", 0, 1), std::out_of_range);

    // Texts behave otherwise: reading an entry of a missing array gives "" and stores ten empty
    // entries, which are nine line breaks. That is why index 9 can be set next.
    EXPECT_EQ(BaseProfile::GetStringArrayIndex("texts", 3), "");
    EXPECT_EQ(BaseProfile::GetStringValue("texts"), std::string(9, '\n'));
    BaseProfile::SetStringArrayValueWithIndex("texts", 9, "last");
    EXPECT_EQ(BaseProfile::GetStringArrayIndex("texts", 9), "last");
    BaseProfile::SetFloatArrayValue("floats", {0.1f, 1e20f});
    // Compared exactly, so the stored text must have enough digits to give the same float again.
    EXPECT_EQ(BaseProfile::GetFloatArrayIndex("floats", 0), 0.1f);
    BaseProfile::SetBoolArrayValue("flags", {true, false});
    EXPECT_EQ(BaseProfile::GetStringValue("flags"), "True|False");
    EXPECT_TRUE(BaseProfile::GetBoolArrayIndex("flags", 0));
}

TEST_F(Saved_, TextsUnderAKey) {
    const std::string key(16, 'k'), vector(16, 'v');
    // Padding is added in any case: 15 bytes fill one block of 16, while 16 bytes need a second
    // block.
    EXPECT_EQ(OV_Encryption::EncryptStringToBytes(std::string(15, 'a'), key, vector).size(), 16u);
    EXPECT_EQ(OV_Encryption::EncryptStringToBytes(std::string(16, 'a'), key, vector).size(), 32u);
    const auto enciphered = OV_Encryption::EncryptStringToBytes("မြန်မာ", key, vector);
    EXPECT_EQ(OV_Encryption::DecryptStringFromBytes(enciphered, key, vector), "မြန်မာ");
    // A key of the wrong length is refused before anything else, even for an empty text.
    EXPECT_THROW(OV_Encryption::EncryptStringToBytes("", "", vector), std::invalid_argument);
    EXPECT_THROW(OV_Encryption::EncryptStringToBytes("a", "short", vector), std::invalid_argument);
    // Seven bytes are no whole number of blocks. Damaged data throws another type than a wrong key
    // length does, so a caller can tell them apart.
    EXPECT_THROW(OV_Encryption::DecryptStringFromBytes("damaged", key, vector), std::runtime_error);
}
