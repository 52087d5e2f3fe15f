#include "client/ui/Box_Toast.h"

SCRIPT(Box_Toast, HUDBox, txtToast)

// Not the page of a gateway, nor a record: nobody reads those.
static bool isShortAndPlain(const std::string& text) {
    return text.size() < 400 && text.find_first_of("<{\n") == text.npos;
}

void Box_Toast::Show(const std::string& strText, bool) {
    txtToast->SetText(isShortAndPlain(strText) ? strText : "ID_NoInternetConnection", true, txtToast->curLanguage);
    Show();
    cancelCalls();  // also the call that would make it active: no back key and no tab closes a toast
    callLater(2, [this] { Hide(); });
}
