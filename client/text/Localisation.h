#pragma once
#include <string>
#include <string_view>

#include "engine/engine.h"
#include "engine/storage/json.h"

enum class ELanguage { English, MyanmarOriginal, Myanmar, Myanmar_Zawgyi, Chinese, Thailand, Malaysia, None };
NAMES(ELanguage, English, MyanmarOriginal, Myanmar, Myanmar_Zawgyi, Chinese, Thailand, Malaysia, None)

// One text in every language that the tables have.
struct LanguageText {
    std::string English;
    std::string MyanmarOriginal;  // as people write it: for what leaves the app
    std::string Myanmar;          // shaped for the display font
    std::string Myanmar_Zawgyi;
    std::string Chinese, Thailand, Malaysia;

    void SetData(const Json& row);
};

// The texts of the interface by their id, and the language in which they are shown.
class Localisation : public Script {
public:
    // None without a word when the scene has none: every caller tests.
    static Localisation* instance() { return sceneSingleton<Localisation>(""); }

    // A text that is no id comes back unchanged. None stands for the current language.
    std::string GetText(std::string_view textID, ELanguage language = ELanguage::None) const;
    std::string GetLocalisedText(std::string_view key, ELanguage newLanguage) const;

    void ChangeLanguage(ELanguage);  // shown at once everywhere, and kept for the next start
    ELanguage Language() const { return curLanguage; }
    void Language(ELanguage language) { curLanguage = language; }  // neither kept nor announced
    void SetLocalLanguage();

    void created() override;

    ELanguage curLanguage = ELanguage::English;

private:
    void ChooseLanguage();
};

// The text of this id in the current language, with the values in the places of {0}, {1} and so on.
std::string translated(std::string_view textID, const std::vector<std::string>& values = {});
