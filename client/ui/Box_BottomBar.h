#pragma once
#include "client/ui/HUDBox.h"
#include "client/ui/UI_ToggleButton.h"
#include "engine/engine.h"

class Menu;
enum class ShopItemType;

enum class BottomBarType { DailyQuest, Chat, Game, Store, Others };

// The lobby's five tabs. Not a pop-up box: always there, smaller while a card table is open. A tab whose box is not in
// the scene is left out, and the bar with less than two.
class Box_BottomBar : public Script {
public:
    static Box_BottomBar* instance() { return sceneSingleton<Box_BottomBar>(); }

    void GoToStore(ShopItemType itemType);
    void GoBackToMain();
    void Offer(bool val);  // its tabs are for who is signed in
    void Show();
    void Hide();
    void DeActivateButtons();
    bool refusedToGuests();  // who reads why

    void onDailyQuests();
    void onChat();
    void onGame();
    void onStore();
    void onOthers();

    void created() override;
    void started() override;
    void eachFrame() override;

    Ref<UI_ToggleButton> btnDailyQuests, btnChat, btnGame, btnStore, btnOthers;
    BottomBarType bottomBarType = BottomBarType::Game;

private:
    void bind(UI_ToggleButton* tab, std::string_view box = "");
    bool isCurrent(BottomBarType type) const;
    void choose(BottomBarType type);
    void open(BottomBarType type, std::string_view box);
    static void openHub(const Menu* unlessShown);

    Ref<HUDBox> openBox;  // of the current tab
};
