/*
 * Reads the string tables of the layout folders into one map, and answers lookups by id in the
 * current or a given language. The tables are filled when they are first used and only read after
 * that; each Localisation adds its own current language. That language comes from the profile or,
 * when none is saved, from the country of the network. ChangeLanguage then stores it and announces
 * it to whatever shows texts.
 */
#include "client/text/Localisation.h"

#include <filesystem>
#include <fstream>
#include <functional>
#include <unordered_map>

#include "client/core/OV_Events.h"
#include "client/core/PlayerProfile.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/text/MMText.h"
#include "client/text/OV_CodeConverter.h"
#include "client/ui/Messenger.h"
#include "engine/storage/folders.h"

SCRIPT(Localisation, Script)

// ---- the tables, read once for all clients

namespace {

// Lets the map be searched with a string_view without building a string first; the transparent
// equal_to of the map is needed for it as well.
struct ByText : std::hash<std::string_view> {
    using is_transparent = void;
};

struct Tables {
    std::unordered_map<std::string, LanguageText, ByText, std::equal_to<>> texts;
    std::vector<std::string> problems;

    Tables();
    void read(const std::filesystem::path&);
};

}  // namespace

// A missing or null column gives an empty text, and a number its digits, so an id may be written
// as 12 without quotes.
static std::string column(const Json& row, const char* name) {
    const auto found = row.find(name);
    if (found == row.end() || found->is_null()) return {};
    return found->is_string() ? found->get<std::string>() : found->dump();
}

static std::string shaped(const std::string& text) {
    return MMText::processText(text, MMText::TEXT_UNICODE, true, false);
}

void LanguageText::SetData(const Json& row) {
    English = shaped(column(row, "EN"));  // may name a language in its own letters
    MyanmarOriginal = column(row, "UNICODE");
    Myanmar = shaped(MyanmarOriginal);
    Myanmar_Zawgyi = column(row, "MY");
    Thailand = column(row, "TH");
    Malaysia = column(row, "ML");
}

void Tables::read(const std::filesystem::path& file) {
    const std::string name = file.parent_path().filename();
    std::ifstream in(file);
    // Parses without exceptions: a file that can't be opened or is broken gives a value that is no
    // object, and ends in the problem below.
    const Json document = Json::parse(in, nullptr, false);
    if (!document.is_object() || !document.contains("Sheet1")) {
        problems.push_back("The texts of " + name + " can't be read");
        return;
    }
    for (auto& row : document["Sheet1"]) {
        const std::string id = row.is_object() ? column(row, "STRING_ID") : "";
        if (id.empty()) {
            problems.push_back("A text of " + name + " has no id");
            continue;
        }
        // The first text of an id wins; a later one is only reported.
        auto [place, isNew] = texts.try_emplace(id);
        if (isNew)
            place->second.SetData(row);
        else
            problems.push_back(id + " already in the list");
    }
}

Tables::Tables() {
    std::vector<std::filesystem::path> files;
    for (auto& folder : std::filesystem::directory_iterator(layoutFolder()))
        if (auto file = folder.path() / "texts.json"; std::filesystem::exists(file)) files.push_back(file);
    // A directory is listed in no fixed order, and for a doubled id the order decides which text
    // wins.
    std::sort(files.begin(), files.end());
    for (auto& file : files) read(file);
}

static const Tables& tables() {
    static const Tables all;
    return all;
}

// ---- lookup

std::string Localisation::GetText(std::string_view textID, ELanguage language) const {
    return GetLocalisedText(textID, language);
}

std::string Localisation::GetLocalisedText(std::string_view key, ELanguage newLanguage) const {
    const auto found = tables().texts.find(key);
    if (found == tables().texts.end()) return std::string(key);
    const LanguageText& text = found->second;
    const auto orEnglish = [&](const std::string& other) { return other.empty() ? text.English : other; };
    switch (newLanguage == ELanguage::None ? curLanguage : newLanguage) {
        case ELanguage::English:
            return text.English;
        case ELanguage::MyanmarOriginal:
            return orEnglish(text.MyanmarOriginal);
        case ELanguage::Myanmar:
            return orEnglish(text.Myanmar);
        case ELanguage::Myanmar_Zawgyi:
            if (!text.Myanmar_Zawgyi.empty()) return text.Myanmar_Zawgyi;
            return orEnglish(OV_CodeConverter::ConvertUnicodeToZawgyi(text.MyanmarOriginal));
        case ELanguage::Thailand:
            return orEnglish(text.Thailand);
        case ELanguage::Malaysia:
            return orEnglish(text.Malaysia);
        case ELanguage::Chinese:
        case ELanguage::None:
            break;
    }
    // Chinese comes here, and so does None as the current language: the id itself is returned.
    return std::string(key);
}

// ---- the current language

static bool parseSaved(ELanguage& language) {
    // Parsed apart, so that the caller's language keeps its value when this returns false.
    ELanguage saved;
    if (!parse(PlayerProfile::Language(), saved)) return false;
    // The other forms of Myanmar are for texts that leave the app.
    if (saved == ELanguage::MyanmarOriginal || saved == ELanguage::Myanmar_Zawgyi || saved == ELanguage::None)
        return false;
    language = saved;
    return true;
}

void Localisation::created() {
    for (auto& problem : tables().problems) client().log(problem);
    // Early, for the texts that are looked up before ChooseLanguage has run.
    parseSaved(curLanguage);
    callLater(0.2, [this] { ChooseLanguage(); });
}

void Localisation::ChooseLanguage() {
    client().log("Profile Language : " + PlayerProfile::Language());
    if (PlayerProfile::Language().empty())
        SetLocalLanguage();
    else
        parseSaved(curLanguage);
    callLater(0.2, [this] { ChangeLanguage(curLanguage); });  // reaches what has started meanwhile
}

void Localisation::SetLocalLanguage() {
    const std::string country = OV_NativeWrapper::NetworkCountryISO();
    client().log("countryCode : " + country);
    // Compared in small letters; every other code, an empty one too, means English.
    curLanguage = country == "mm" ? ELanguage::Myanmar : ELanguage::English;
    PlayerProfile::Language = nameOf(curLanguage);
}

void Localisation::ChangeLanguage(ELanguage language) {
    // First, because the listeners read curLanguage from here instead of getting it with the
    // message.
    curLanguage = language;
    client().log("Changed to : " + nameOf(language));
    PlayerProfile::Language = nameOf(language);
    Messenger<bool>::Invoke("OnLanguageChanged", true);
    OV_Events::FirePlayerRefreshEvent(true);  // amounts of money are words of a language, too
}

std::string translated(std::string_view textID, const std::vector<std::string>& values) {
    auto* texts = Localisation::instance();
    const std::string pattern = texts ? texts->GetText(textID) : std::string(textID);
    std::string text;
    for (std::size_t i = 0; i < pattern.size(); ++i) {
        const bool bPlace = pattern[i] == '{' && i + 2 < pattern.size() && pattern[i + 2] == '}';
        // One digit only. The size of values stands for no place, and a character below the digits
        // wraps round to a huge index, so both are copied as they are. With the values 3 and 5,
        // {0} of {1} becomes 3 of 5, and {2} would stay.
        const std::size_t index = bPlace ? pattern[i + 1] - '0' : values.size();
        if (index < values.size()) {
            text += values[index];
            // With the step of the loop three characters are passed; the inserted value itself
            // isn't searched for places.
            i += 2;
        } else {
            text += pattern[i];
        }
    }
    return text;
}
