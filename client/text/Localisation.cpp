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
