#include "client/ui/Notices.h"

#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/Box_Message.h"
#include "client/ui/Box_Toast.h"

void Notices::Toast(const std::string& text) {
    if (auto* box = Box_Toast::instance()) box->Show(text, true);
}
void Notices::Warn(const std::string& text) {
    if (auto* box = Box_Message::instance()) box->Show(nullptr, "ID_Warning", text, MessageBoxType::OK, -1, true);
}
void Notices::Ask(SceneObject& listener, const std::string& text, int returnedCode) {
    if (auto* box = Box_Message::instance())
        box->Show(&listener, "ID_Warning", text, MessageBoxType::OK_CANCEL, returnedCode, true);
}
void Notices::Busy(bool bBackground) {
    auto* box = Box_BusyIndicator::instance();
    if (box) bBackground ? box->Show() : box->ShowWithoutBackground();
}
void Notices::Free() {
    if (auto* box = Box_BusyIndicator::instance()) box->Hide();
}
