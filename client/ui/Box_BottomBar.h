#pragma once
#include "client/ui/UI_ToggleButton.h"
#include "engine/engine.h"

enum class ShopItemType;

enum class BottomBarType { DailyQuest, Chat, Game, Store, Others };

// The lobby's five tabs. Not a pop-up box: always there, smaller while a card table is open.
class Box_BottomBar : public Script {
public:
    static Box_BottomBar* instance() { return sceneSingleton<Box_BottomBar>(); }

    void GoToStore(ShopItemType itemType);
    void GoBackToMain();
    void Show();
    void Hide();
    void DeActivateButtons();

    void onDailyQuests();
    void onChat();
    void onGame();
    void onStore();
    void onOthers();

    void started() override;

    Ref<UI_ToggleButton> btnDailyQuests, btnChat, btnGame, btnStore, btnOthers;
    BottomBarType bottomBarType = BottomBarType::Game;
};
