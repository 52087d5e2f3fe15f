#include "client/ui/Box_BottomBar.h"

SCRIPT(Box_BottomBar, Script, btnDailyQuests, btnChat, btnGame, btnStore, btnOthers, onDailyQuests, onChat, onGame,
       onStore, onOthers)

void Box_BottomBar::started() { NOT_BUILT(); }
void Box_BottomBar::GoToStore(ShopItemType) { NOT_BUILT(); }
void Box_BottomBar::GoBackToMain() { NOT_BUILT(); }
void Box_BottomBar::Show() { NOT_BUILT(); }
void Box_BottomBar::Hide() { NOT_BUILT(); }
void Box_BottomBar::DeActivateButtons() { NOT_BUILT(); }
void Box_BottomBar::onDailyQuests() { NOT_BUILT(); }
void Box_BottomBar::onChat() { NOT_BUILT(); }
void Box_BottomBar::onGame() { NOT_BUILT(); }
void Box_BottomBar::onStore() { NOT_BUILT(); }
void Box_BottomBar::onOthers() { NOT_BUILT(); }
