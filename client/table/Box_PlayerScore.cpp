#include "client/table/Box_PlayerScore.h"

#include "client/text/FontSelector.h"

SCRIPT(Box_PlayerScore, HUDBox, txtName, txtPoint)

void Box_PlayerScore::Show(const std::string& name, int point) {
    if (txtName) txtName->SetText(name, false);
    if (txtPoint) txtPoint->SetText(std::to_string(point), false);
    Show();
    callLater(2, [this] { Hide(); });
}
