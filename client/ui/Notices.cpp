#include "client/ui/Notices.h"

#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/Box_Message.h"
#include "client/ui/Box_Toast.h"

void Notices::Toast(const std::string& text) { the<Box_Toast>().Show(text, true); }
void Notices::Warn(const std::string& text) {
    the<Box_Message>().Show(nullptr, "ID_Warning", text, MessageBoxType::OK, -1, true);
}
void Notices::Ask(SceneObject& listener, const std::string& text, int returnedCode) {
    the<Box_Message>().Show(&listener, "ID_Warning", text, MessageBoxType::OK_CANCEL, returnedCode, true);
}

// Requests run also before the first scene and after the last.
static Box_BusyIndicator* sign() { return sceneSingleton<Box_BusyIndicator>(""); }
static thread_local int waiting = 0;

void Notices::Busy(bool bVeil) {
    if (auto* box = sign()) bVeil ? box->Show() : box->ShowWithoutBackground();
}
void Notices::Free() {
    if (auto* box = waiting == 0 ? sign() : nullptr) box->Hide();
}

Waiting::Waiting(bool bVeil) {
    ++waiting;
    Notices::Busy(bVeil);
}
Waiting::~Waiting() {
    --waiting;
    Notices::Free();
}
