#pragma once
#include "client/ui/HUDBox.h"
#include "client/ui/MessageBoxType.h"

// A question or a notice with a title. The answer is a call of the listener's method onMessageBoxOKClicked or
// onMessageBoxCancelledClicked with the code given here.
class Box_Message : public HUDBox {
public:
    static Box_Message* instance() { return sceneSingleton<Box_Message>(); }

    using HUDBox::Show;
    // Ignored while another message is open; while one closes it waits, for the answer may lead to it. A description
    // that is a JSON object shows its "message".
    void Show(SceneObject* listener, const std::string& strTitle, const std::string& strDescription,
              MessageBoxType type, int returnedCode, bool bTranslate, bool bCosts = false);
    void SetButtonTitles(const std::string&, const std::string&) {}
    void onEnter() override;
    void onBack() override;
    void onHided() override;

    Ref<FontSelector> txtTitle, txtDescription, txtOK, txtCancel;
    Ref<SceneObject> listener;
    int returnedCode = 0;

private:
    std::function<void()> next;
};
