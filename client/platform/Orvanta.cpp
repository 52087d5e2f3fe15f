#include "client/platform/Orvanta.h"

SCRIPT(Orvanta, Script)

void Orvanta::LoginWithFacebook() { NOT_BUILT(); }
void Orvanta::LogoutFromFacebook() { NOT_BUILT(); }
