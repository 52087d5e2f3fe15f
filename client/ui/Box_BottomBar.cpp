/*
 * Runs the tab bar of the lobby. A tap on a tab with a box ends in open, which ignores the tab
 * already current, records and announces the new one, and then shows its box. The game tab leads
 * to the hub instead. Each frame checks whether the open box has closed by itself and then returns
 * to the game tab. bottomBarType and openBox together hold the state on which these decisions
 * rest.
 */
#include "client/ui/Box_BottomBar.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"
#include "client/ui/SoundManager.h"
#include "online/rooms/RoomClient.h"

NAMES(BottomBarType, DailyQuest, Chat, Game, Store, Others)
SCRIPT(Box_BottomBar, Script, btnDailyQuests, btnChat, btnGame, btnStore, btnOthers, onDailyQuests, onChat, onGame,
       onStore, onOthers)

static HUDBox* boxOf(std::string_view className) { return static_cast<HUDBox*>(client().find(className)); }
static bool isGuest() { return GlobalVariables::Player().is_guest; }

void Box_BottomBar::created() {
    if (btnGame->btnMain) btnGame->btnMain->set(true);  // nobody listens yet
}

void Box_BottomBar::started() {
    bind(btnDailyQuests, "Box_DailyQuests");
    bind(btnChat, "Box_Chat");
    bind(btnGame);
    bind(btnStore, "Box_Shop");
    bind(btnOthers, "Box_MoreProfile");
    Offer(true);
}

// The box of the tab may have closed by itself, and with it whatever it led to.
void Box_BottomBar::eachFrame() {
    // While a pop-up is showing, the check waits for a later frame.
    if (!openBox || openBox->IsOpen() || GlobalVariables::bShowingPopupBox) return;
    // Cleared first, or each later frame would find the closed box again and lead back once more.
    openBox = {};
    GoBackToMain();
}

void Box_BottomBar::Offer(bool val) {
    object().setActive(val && object().below<UI_ToggleButton>().size() > 1);  // else there is nothing to choose
}

void Box_BottomBar::bind(UI_ToggleButton* tab, std::string_view box) {
    if (!tab) return;
    tab->object().setActive(box.empty() || boxOf(box));
    tab->bTellsAgain = true;  // its box may have been closed meanwhile
}

// A tab is the current one only while its box is shown. The game has no box.
bool Box_BottomBar::isCurrent(BottomBarType type) const {
    if (bottomBarType != type) return false;
    // A box that is not interactable does not count, so a tap on its tab opens it again.
    return type == BottomBarType::Game || (openBox && openBox->canvasGroup && openBox->canvasGroup->interactable);
}

void Box_BottomBar::choose(BottomBarType type) {
    // Set before the message goes out, so that listeners already find the new tab here.
    bottomBarType = type;
    Messenger<bool>::Invoke("TabButtonChanged", true);
}

void Box_BottomBar::open(BottomBarType type, std::string_view box) {
    if (isCurrent(type)) return;
    // Must come before Show. On the message a BottomTabBox plans to close 0.05 s later, and its
    // Show cancels that plan; the other way round, the new box would close itself.
    choose(type);
    openBox = boxOf(box);
    if (openBox) openBox->Show();
}

// Away from a table the tap leads to the hub, whatever else is shown there.
void Box_BottomBar::onGame() {
    GlobalVariables::usingFirstTimePromotion = GlobalVariables::usingSecondTimePromotion = false;
    the<SoundManager>().PlaySFX(SFXType::SFX_PopupOpen);
    // openBox keeps the former box. Once that has closed, eachFrame clears it, and GoBackToMain
    // finds the game tab chosen already and announces nothing.
    choose(BottomBarType::Game);
    openHub(the<MainMenuManager>().GetActiveObject(MenuType::MainMenu));
}

void Box_BottomBar::openHub(const Menu* unlessShown) {
    // Never opens the hub during a game. A null menu counts as not shown, so the hub opens.
    if (GlobalVariables::bInGame || (unlessShown && unlessShown->bActive)) return;
    the<MainMenuManager>().curMenuType = MenuType::None;
    the<MainMenuManager>().CreateBox(MenuType::MainMenu);
}

void Box_BottomBar::onDailyQuests() { open(BottomBarType::DailyQuest, "Box_DailyQuests"); }

bool Box_BottomBar::refusedToGuests() {
    if (!isGuest()) return false;
    Notices::Toast("ID_RestrictedForGuestUser");
    // Gives the highlight back to the tab that stays current. Chat and Others turn guests away
    // themselves, so the game tab stands for whatever is left.
    auto* current = bottomBarType == BottomBarType::DailyQuest ? btnDailyQuests.get()
                    : bottomBarType == BottomBarType::Store    ? btnStore.get()
                                                               : btnGame.get();
    if (current) current->Look(true);
    return true;
}

void Box_BottomBar::onChat() {
    if (refusedToGuests()) return;
    // Chosen anew at each tap, as the player may have entered or left a room since.
    open(BottomBarType::Chat, rooms().inRoom() ? "Box_IngameChat" : "Box_Chat");
}

void Box_BottomBar::onStore() {
    client().log("onStore");
    open(BottomBarType::Store, "Box_Shop");
}

void Box_BottomBar::onOthers() {
    if (refusedToGuests()) return;
    // Only when the tab is newly opened; a second tap on it leaves the remembered menu alone.
    if (!isCurrent(BottomBarType::Others)) GlobalVariables::lastMenu = MenuType::None;
    open(BottomBarType::Others, "Box_MoreProfile");
}

void Box_BottomBar::GoToStore(ShopItemType itemType) {
    if (isCurrent(BottomBarType::Store)) return;
    choose(BottomBarType::Store);
    openBox = boxOf("Box_Shop");
    // Takes the place of the plain Show in open, to pass on which kind of item to show.
    if (openBox) openBox->object().callRequired("ShowItems", itemType);
    btnStore->ToggleOnOff(true);
}

// The screen that lies behind stays; where there is none, the hub opens.
void Box_BottomBar::GoBackToMain() {
    btnGame->Look(true);
    // Skipped if the game tab is current already, so that the listeners are not told again.
    if (bottomBarType != BottomBarType::Game) choose(BottomBarType::Game);
    openHub(the<MainMenuManager>().activeObject);
}

void Box_BottomBar::Show() { object().tweenScale(1, 0.5f).ease(Ease::outQuart); }
// Shrinks the bar but leaves it visible. BottomTabBox::fit reads this scale each frame: at 0.8 a
// tab box ends 184 * 0.8 = 147.2 above the bottom instead of 184.
void Box_BottomBar::Hide() { object().tweenScale(0.8f, 0.5f).ease(Ease::outQuart); }

void Box_BottomBar::DeActivateButtons() {
    for (UI_ToggleButton* tab : {btnDailyQuests.get(), btnChat.get(), btnGame.get(), btnStore.get(), btnOthers.get()})
        if (tab) tab->SetInteractable(false);
}
