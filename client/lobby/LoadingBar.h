#pragma once
#include "client/ui/MenuUIItem.h"

class LoadingBar_Top : public MenuUIItem {
public:
    static LoadingBar_Top* instance() { return sceneSingleton<LoadingBar_Top>(); }
};
class LoadingBar_Bottom : public MenuUIItem {
public:
    static LoadingBar_Bottom* instance() { return sceneSingleton<LoadingBar_Bottom>(); }
};
