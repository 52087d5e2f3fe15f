/*
 * Fills one box with a title, a text and up to two buttons, and hands the answer to the listener
 * together with the code it gave. An answer starts the hide first and calls the listener second,
 * so a follow-up message asked for by that call can wait in next until the fade has ended, when
 * onHided shows it.
 */
#include "client/ui/Box_Message.h"

#include "engine/interface/input.h"
#include "engine/storage/json.h"

SCRIPT(Box_Message, HUDBox, txtTitle, txtDescription, txtOK, txtCancel)

// Replies of the back-end are shown as they come: of an object, its "message".
static std::string readable(const std::string& description) {
    const Json reply = parseJson(description);
    if (!reply.is_object()) return description;
    const auto message = reply.find("message");
    // An object without a string there gives an empty text, as {"message": 5} does.
    return message != reply.end() && message->is_string() ? message->get<std::string>() : "";
}

void Box_Message::Show(SceneObject* to, const std::string& strTitle, const std::string& strDescription,
                       MessageBoxType type, int code, bool bTranslate, bool bCosts) {
    if (bActive) {
        // Of the messages asked for during one hide the first is kept and later ones are dropped.
        if (!IsOpen() && !next)
            next = [=, this, to = Ref<SceneObject>(to)] {
                Show(to, strTitle, strDescription, type, code, bTranslate, bCosts);
            };
        return;
    }
    Show();
    client().input->focusOn(nullptr);  // the enter key is for the message, not for a form below it
    listener = to;
    returnedCode = code;
    bCostly = bCosts;
    txtTitle->SetText(strTitle, bTranslate, txtTitle->curLanguage);
    txtDescription->SetText(readable(strDescription), bTranslate, txtDescription->curLanguage);
    for (auto* text : object().below<ScrollArea>()) text->toStart();
    btnEnter->object().setActive(type != MessageBoxType::NO_BUTTONS);
    btnBack->object().setActive(type != MessageBoxType::NO_BUTTONS && type != MessageBoxType::OK);
}

void Box_Message::onEnter() {
    HUDBox::onEnter();
    Hide();
    if (listener) listener->call("onMessageBoxOKClicked", returnedCode);
}

void Box_Message::onHided() {
    // The base clears bActive and switches the children off, so it must run before the waiting
    // message; otherwise Show would turn that message away.
    HUDBox::onHided();
    if (const auto question = std::exchange(next, nullptr)) question();
}

void Box_Message::onBack() {
    Hide();
    if (listener) listener->call("onMessageBoxCancelledClicked", returnedCode);
}
