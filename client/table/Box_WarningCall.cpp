/*
 * Opens a warning whose title follows the room's warning count, and hides it after three seconds.
 */
#include "client/table/Box_WarningCall.h"

#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/text/FontSelector.h"

SCRIPT(Box_WarningCall, HUDBox, txtWarningTitle)

void Box_WarningCall::Show() {
    static constexpr const char* titles[] = {"ID_FirstWarning", "ID_SecondWarning", "ID_FinalWarning"};
    HUDBox::Show();
    const auto count = RoomKey::WarningCount();
    // Counts 0 to 2 choose a title; any other leaves the text as it was.
    if (count >= 0 && count < 3) txtWarningTitle->SetText(titles[count]);
    callLater(3, [this] { Hide(); });
}
