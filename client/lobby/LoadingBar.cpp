#include "client/lobby/LoadingBar.h"

SCRIPT(LoadingBar_Top, MenuUIItem)
SCRIPT(LoadingBar_Bottom, MenuUIItem)
