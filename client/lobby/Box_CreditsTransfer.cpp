#include "client/lobby/Box_CreditsTransfer.h"

SCRIPT(Box_CreditsTransfer, HUDBox)

void Box_CreditsTransfer::Show(const std::string&, bool) { NOT_BUILT(); }
