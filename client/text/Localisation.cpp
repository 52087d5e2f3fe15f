#include "client/text/Localisation.h"

SCRIPT(Localisation, Script)

void LanguageText::SetData(const Json&) { NOT_BUILT(); }

std::string Localisation::GetText(std::string_view textID, ELanguage language) const {
    return GetLocalisedText(textID, language);
}
std::string Localisation::GetLocalisedText(std::string_view key, ELanguage) const { NOT_BUILT(std::string(key)); }
void Localisation::ChangeLanguage(ELanguage language) {
    curLanguage = language;
    NOT_BUILT();
}
void Localisation::SetLocalLanguage() { NOT_BUILT(); }
void Localisation::created() { NOT_BUILT(); }
void Localisation::ChooseLanguage() { NOT_BUILT(); }

std::string translated(std::string_view textID, const std::vector<std::string>& values) {
    auto* texts = Localisation::instance();
    const std::string pattern = texts ? texts->GetText(textID) : std::string(textID);
    std::string text;
    for (std::size_t i = 0; i < pattern.size(); ++i) {
        const bool bPlace = pattern[i] == '{' && i + 2 < pattern.size() && pattern[i + 2] == '}';
        const std::size_t index = bPlace ? pattern[i + 1] - '0' : values.size();
        if (index < values.size()) {
            text += values[index];
            i += 2;
        } else {
            text += pattern[i];
        }
    }
    return text;
}
