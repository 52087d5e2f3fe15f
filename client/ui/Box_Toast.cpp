#include "client/ui/Box_Toast.h"

#include "client/core/GlobalVariables.h"
#include "client/ui/BottomTabBox.h"
#include "client/ui/Menu.h"

SCRIPT(Box_Toast, HUDBox, txtToast)

// Not the page of a gateway, nor a record: nobody reads those.
static bool isShortAndPlain(const std::string& text) {
    return text.size() < 400 && text.find_first_of("<{") == text.npos;
}

// On no button: over the title of a screen, in the hub over the own rank, at a table in the gap between purses and
// seats.
void Box_Toast::place() {
    constexpr float title = 46, rank = 150, gap = 116;
    bool bTab = false;
    for (auto* box : client().root.below<BottomTabBox>()) bTab |= box->IsOpen();
    const auto* hub = static_cast<Menu*>(client().find("MyMainMenu"));
    const bool bTable = GlobalVariables::bInGame && !bTab;
    object().rect.position.y = -(bTable ? gap : hub && hub->bActive && !bTab ? rank : title);
    object().rect.size.x = bTable ? 810 : 760;
    auto& margins = object().child(0)->arrangement;
    margins.top = margins.bottom = bTable ? 6 : 12;  // the gap has room for one line
}

void Box_Toast::Show(const std::string& strText, bool) {
    txtToast->SetText(isShortAndPlain(strText) ? strText : "ID_NoInternetConnection", true, txtToast->curLanguage);
    Show();
    cancelCalls();  // also the call that would make it active: no back key and no tab closes a toast
    place();
    callLater(0.05, [this] { place(); });  // many a box says something and closes
    callLater(2, [this] { Hide(); });
}
