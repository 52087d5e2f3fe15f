/*
 * Fills in a name and a point total, opens the box and schedules its hiding two seconds later.
 */
#include "client/table/Box_PlayerScore.h"

#include "client/text/FontSelector.h"

SCRIPT(Box_PlayerScore, HUDBox, txtName, txtPoint)

void Box_PlayerScore::Show(const std::string& name, int point) {
    txtName->Text(name);
    txtPoint->Text(std::to_string(point));
    Show();
    callLater(2, [this] { Hide(); });
}
