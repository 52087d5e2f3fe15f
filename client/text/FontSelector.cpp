/*
 * Puts a text into a label and keeps its id, so that it can be looked up anew when the language
 * changes. The other overloads of SetText and the setter Text all end in the first SetText, which
 * stores the id and bLocalise; OnLanguageChanged reads them back. FindLabel searches only while
 * txtFont is empty, and SetText calls it too, so a text can be set before created has run.
 */
#include "client/text/FontSelector.h"

#include "client/text/MMText.h"
#include "client/text/UI_FontManager.h"
#include "client/ui/Messenger.h"

SCRIPT(FontSelector, Script, strID, bChangeAtStart, bChangeFont, bManualLanguage, txtFont)
SCRIPT(MyFontSelector, FontSelector)
SCRIPT(TextValidator, Script)
SCRIPT(UI_FontManager, Script, stockFontUnicode, stockFontMyanmar)

void FontSelector::created() {
    FindLabel();
    if (auto* texts = Localisation::instance()) {
        curLanguage = texts->curLanguage;
        // With bChangeFont off it ends here: Awaked isn't called, and no language change is
        // listened for.
        if (!bChangeFont) return;
        if (bChangeAtStart && !strID.empty()) SetText(strID);
    }
    Awaked();
    // Also while it is hidden.
    Messenger<bool>::AddListener("OnLanguageChanged", {this, &FontSelector::OnLanguageChanged});
}

void FontSelector::enabled() { FindLabel(); }
void FontSelector::started() { Started(); }

Label* FontSelector::FindLabel() {
    if (!txtFont) txtFont = object().get<Label>();
    if (!txtFont) txtFont = object().below<Label>(false)[0];
    return txtFont;
}

void FontSelector::SetText(const std::string& id, bool localise, ELanguage, bool) {
    auto* texts = Localisation::instance();
    if (!FindLabel() || !texts) return;
    txtFont->text = MMText::shownText(localise ? texts->GetText(id) : id);
    // Kept for a literal, too: after a language change the same words are set again, with
    // bLocalise false.
    strID = id;
    bLocalise = localise;
}
void FontSelector::SetText(const std::string& id, bool localise, bool) { SetText(id, localise); }
void FontSelector::SetText(ELanguage, const std::string& id, bool localise, bool) { SetText(id, localise); }

std::string FontSelector::Text() const { return txtFont ? txtFont->text : std::string(); }
// Not looked up, so a value that happens to equal an id isn't translated.
void FontSelector::Text(const std::string& value) { SetText(value, false); }

// Of the two that a scene may name; else the label keeps the one of its layout.
void FontSelector::ActivateFont(ELanguage language, bool) {
    auto* fonts = sceneSingleton<UI_FontManager>("");
    if (!fonts || !txtFont || !bChangeFont || !Localisation::instance()) return;
    const auto& font = language == ELanguage::Myanmar ? fonts->stockFontMyanmar : fonts->stockFontUnicode;
    if (!font.empty()) txtFont->font = font;
}

void FontSelector::SetColor(Colour colour) {
    if (txtFont) txtFont->colour = colour;
}
// All of these set the one colour of the label: the lower colour is dropped, and the last call
// counts.
void FontSelector::SetColor(Colour colorTop, Colour) { SetColor(colorTop); }
void FontSelector::SetShadowColor(Colour colour) { SetColor(colour); }
void FontSelector::SetOutlineColor(Colour colour) { SetColor(colour); }

void FontSelector::OnLanguageChanged(bool) {
    auto* texts = Localisation::instance();
    if (bManualLanguage || !texts) return;
    curLanguage = texts->curLanguage;
    ActivateFont(curLanguage);
    if (!strID.empty()) SetText(strID, bLocalise);
}
