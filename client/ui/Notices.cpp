/*
 * Routes what the player is told to the box that shows it. Message is the common way to the
 * message box, and only AskCostly goes there directly, for its extra argument. The busy sign is
 * shared: Waiting objects count themselves in and out, and Free hides the sign only when none is
 * left.
 */
#include "client/ui/Notices.h"

#include "client/platform/Box_Download.h"
#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/Box_Message.h"
#include "client/ui/Box_Toast.h"

void Notices::Toast(const std::string& text) { the<Box_Toast>().Show(text, true); }
void Notices::Warn(const std::string& text) { Tell("ID_Warning", text); }
void Notices::Tell(const std::string& title, const std::string& text) {
    // No listener and the code -1: nobody waits for the answer.
    Message(nullptr, title, text, MessageBoxType::OK, -1);
}
void Notices::Ask(SceneObject& listener, const std::string& text, int returnedCode) {
    Message(&listener, "ID_Warning", text, MessageBoxType::OK_CANCEL, returnedCode);
}
void Notices::AskCostly(SceneObject& listener, const std::string& text, int returnedCode) {
    the<Box_Message>().Show(&listener, "ID_Warning", text, MessageBoxType::OK_CANCEL, returnedCode, true, true);
}
void Notices::Message(SceneObject* listener, const std::string& title, const std::string& text, MessageBoxType type,
                      int returnedCode) {
    the<Box_Message>().Show(listener, title, text, type, returnedCode, true);
}
void Notices::NewVersion() { the<Box_Download>().Show(); }

// Requests run also before the first scene and after the last.
static Box_BusyIndicator* sign() { return sceneSingleton<Box_BusyIndicator>(""); }
// How many Waiting objects are alive on this thread.
static thread_local int waiting = 0;

void Notices::Busy() {
    // Without a scene there is no box, and the call does nothing.
    if (auto* box = sign()) box->ShowWithoutBackground();
}
void Notices::Veil() {
    if (auto* box = sign()) box->Show();
}
void Notices::Free() {
    // With two requests running, the end of the first leaves the count at 1 and the sign stays;
    // the second brings it to 0 and hides it.
    if (auto* box = waiting == 0 ? sign() : nullptr) box->Hide();
}

Waiting::Waiting(Look look) {
    ++waiting;
    look == Veil ? Notices::Veil() : Notices::Busy();
}
Waiting::~Waiting() {
    // Must come before Free, which would otherwise still count this object and leave the sign up.
    --waiting;
    Notices::Free();
}
