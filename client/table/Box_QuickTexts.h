/*
 * Declares the phrase box: two lists with a toggle each, the callbacks that fill them from
 * replies, and the flags that spare a repeated request.
 */
#pragma once
#include "client/ui/HUDBox.h"

class UI_ToggleButton;
struct WebRequest;

// Phrases to send with one tap: the server's and the player's own.
class Box_QuickTexts : public HUDBox {
public:
    static Box_QuickTexts* instance() { return sceneSingleton<Box_QuickTexts>(); }

    void Awaked() override;
    void OnLanguageChanged(bool);
    void textUpdatedEvent(bool);
    using HUDBox::Show;
    void Show() override;
    void Forget() override;
    void onQuickTexts();
    void onMyTexts();
    void onPacks();
    void callbackItems(const WebRequest&);
    void callbackPlayerTextItems(const WebRequest&);

    Ref<SceneObject> parentItemTexts, parentItemMyTexts, objIndicator, objTexts, objMyTexts, objEmpty;
    Ref<UI_ToggleButton> toggleQuickTexts, toggleMyTexts;
    Ref<UI_Button> btnPacks;
    // A reply with code 200 sets them. A language change clears the first, a text update or Forget
    // the second.
    bool textsLoaded = false, myTextsLoaded = false;
};
