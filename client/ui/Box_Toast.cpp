#include "client/ui/Box_Toast.h"

#include "client/core/GlobalVariables.h"
#include "client/ui/BottomTabBox.h"
#include "client/ui/Menu.h"

SCRIPT(Box_Toast, HUDBox, txtToast)

// Not the page of a gateway, nor a record: nobody reads those.
static bool isShortAndPlain(const std::string& text) {
    return text.size() < 400 && text.find_first_of("<{\n") == text.npos;
}

// On no button: over the title of a screen, in the hub over the own rank, at a table below the purses and below who
// comes and goes.
void Box_Toast::place() {
    constexpr float title = 34, rank = 144, table = 186;
    bool bTab = false;
    for (auto* box : client().root.below<BottomTabBox>()) bTab |= box->IsOpen();
    const auto* hub = static_cast<Menu*>(client().find("MyMainMenu"));
    const float top = bTab ? title : GlobalVariables::bInGame ? table : hub && hub->bActive ? rank : title;
    object().rect.position.y = -top;
}

void Box_Toast::Show(const std::string& strText, bool) {
    txtToast->SetText(isShortAndPlain(strText) ? strText : "ID_NoInternetConnection", true, txtToast->curLanguage);
    Show();
    cancelCalls();  // also the call that would make it active: no back key and no tab closes a toast
    place();
    callLater(0.05, [this] { place(); });  // many a box says something and closes
    callLater(2, [this] { Hide(); });
}
