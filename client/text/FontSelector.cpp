#include "client/text/FontSelector.h"

#include "client/text/UI_FontManager.h"

SCRIPT(FontSelector, Script, strID, bChangeAtStart, bChangeFont, bManualLanguage, txtFont)
SCRIPT(MyFontSelector, FontSelector)
SCRIPT(TextValidator, Script)
SCRIPT(UI_FontManager, Script, stockFontUnicode, stockFontMyanmar)

void FontSelector::created() {
    FindLabel();
    if (auto* texts = Localisation::instance()) {
        curLanguage = texts->curLanguage;
        if (!bChangeFont) return;
        ActivateFont(curLanguage, true);
        if (bChangeAtStart && !strID.empty()) SetTextInternal(strID, true, ELanguage::None);
    }
    Awaked();
}

void FontSelector::enabled() {
    FindLabel();
    ActivateFont(curLanguage);
}

void FontSelector::started() { Started(); }
void FontSelector::destroyed() {}

Label* FontSelector::FindLabel() {
    if (!txtFont) txtFont = object().get<Label>();
    if (!txtFont) txtFont = object().below<Label>(false)[0];
    return txtFont;
}

void FontSelector::SetText(const std::string& id, bool localise, ELanguage manualLanguage, bool) {
    SetTextInternal(id, localise, manualLanguage);
}
void FontSelector::SetText(const std::string& id, bool localise, bool) {
    SetTextInternal(id, localise, ELanguage::None);
}
void FontSelector::SetText(ELanguage language, const std::string& id, bool localise, bool) {
    if (!txtFont || !Localisation::instance()) return;
    ActivateFont(language);
    ShowText(id, localise);
}

void FontSelector::SetTextInternal(const std::string& id, bool localise, ELanguage manualLanguage) {
    if (!FindLabel() || !Localisation::instance()) return;
    ActivateFont(manualLanguage == ELanguage::None ? curLanguage : manualLanguage);
    ShowText(id, localise);
}

void FontSelector::ShowText(const std::string& id, bool localise) {
    const std::string text = localise ? Localisation::instance()->GetText(id) : id;
    strID = id;
    bLocalise = localise;
    txtFont->text = text;
}

std::string FontSelector::Text() const { return txtFont ? txtFont->text : std::string(); }
void FontSelector::Text(const std::string& value) { SetTextInternal(value, false, ELanguage::None); }

void FontSelector::SetColor(Colour colour) {
    if (txtFont) txtFont->colour = colour;
}
void FontSelector::SetColor(Colour colorTop, Colour) { SetColor(colorTop); }
void FontSelector::SetShadowColor(Colour colour) { SetColor(colour); }
void FontSelector::SetOutlineColor(Colour colour) { SetColor(colour); }

void FontSelector::ActivateFont(ELanguage, bool) {}

void FontSelector::OnLanguageChanged(bool) {
    if (bManualLanguage || !Localisation::instance()) return;
    curLanguage = Localisation::instance()->curLanguage;
    ActivateFont(curLanguage);
    SetTextInternal(strID, bLocalise, ELanguage::None);
}
