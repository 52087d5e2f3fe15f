#include "client/ui/Box_Toast.h"

SCRIPT(Box_Toast, HUDBox, txtToast)

void Box_Toast::Show(const std::string& strText, bool) {
    txtToast->SetText(strText, true, txtToast->curLanguage);
    Show();
    cancelCalls();  // also the call that would make it active: no back key and no tab closes a toast
    callLater(2, [this] { Hide(); });
}
