#pragma once
#include <string>

#include "client/text/Localisation.h"

// A text of the interface: an id of the string tables or a literal text, shown anew when the language changes.
// The base of every button. The game's font draws every language.
class FontSelector : public Script {
public:
    virtual void Awaked() {}
    virtual void Started() {}

    // An id that the tables don't have is shown unchanged, as every literal text. The language only says what the text
    // is in: it is the current one that an id is looked up in.
    void SetText(const std::string& strID, bool bLocalise = true, ELanguage manualLanguage = ELanguage::None,
                 bool bForceNumber = false);
    void SetText(const std::string& strID, bool bLocalise, bool bForceNumber);
    void SetText(ELanguage language, const std::string& strID, bool bLocalise = true, bool bForceNumber = false);
    std::string Text() const;
    void Text(const std::string& value);  // as it is
    void SetColor(Colour);
    void SetColor(Colour colorTop, Colour colorBottom);
    void SetShadowColor(Colour);
    void SetOutlineColor(Colour);
    void SetSpacing(float /*spacingX*/, float /*spacingY*/) {}

    void OnLanguageChanged(bool);
    void ActivateFont(ELanguage language, bool bFirstTime = false);
    void OnLanguageChangedDelay() { OnLanguageChanged(false); }
    void onValueUpdate(float) {}

    void created() override;
    void enabled() override;
    void started() override;

    std::string strID;
    bool bLocalise = true;
    bool bChangeAtStart = false;   // show strID as the layout gives it
    bool bChangeFont = true;       // off: no script of a subclass, and no other language
    bool bManualLanguage = false;  // keeps its text whatever the language
    Ref<Label> txtFont;            // else the label on the same object, or the first one below
    ELanguage curLanguage = ELanguage::English;

private:
    Label* FindLabel();
};

class MyFontSelector : public FontSelector {};

class TextValidator : public Script {};
