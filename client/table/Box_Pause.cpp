/*
 * Runs the pause box and the way out of a table. The quit button goes through onQuitGame, which
 * first asks a dealer about his bank, and Quit, which books the departure for the next round while
 * one is being played and otherwise starts LoadMenu. LoadMenu calls ClearTable, then LeaveRoom,
 * then opens the main menu or logs out. ClearTable must come first: it takes the bank home and
 * resets the player's properties while he is still in the room. bLeaving and bLogout let several
 * requests to leave share one run.
 */
#include "client/table/Box_Pause.h"

#include <fmt/format.h>

#include "client/account/OV_Player.h"
#include "client/account/PlayerUtility.h"
#include "client/cards/AvaterCardManager.h"
#include "client/cards/CardsTexasManager.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/core/PlayerProfile.h"
#include "client/core/Request.h"
#include "client/lobby/LoginMenu.h"
#include "client/lobby/Menu_Help.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/platform/Orvanta.h"
#include "client/rooms/AIGameController.h"
#include "client/rooms/Box_WaitingNextRound.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/Stake.h"
#include "client/social/Box_Stickers.h"
#include "client/social/MenuChatManager.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_Emojis.h"
#include "client/table/Box_IngameChat.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/Box_QuickTexts.h"
#include "client/table/Box_RoundRestart.h"
#include "client/table/Box_Winner.h"
#include "client/table/ChipsManager.h"
#include "client/table/DiceManager.h"
#include "client/table/RouletteHUDMenu.h"
#include "client/text/FontSelector.h"
#include "client/text/Localisation.h"
#include "client/text/MyUtility.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/Box_Message.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"
#include "client/ui/SoundManager.h"
#include "client/variants/Box_NewDealer.h"

SCRIPT(Box_Pause, HUDBox, txtRoomTitle, txtVersion, txtBuildCode, txtCredits, txtQuit, objCoins, objGems, btnQuitGame,
       btnHowToPlay, btnCloseRoom, onQuitGame, onHowToPlay, onCloseRoom, onMessageBoxOKClicked)

// Whether others would be left in the middle of a round.
static bool isPlaying() {
    auto* table = PhotonNetworkManager::instance();
    // A round needs two active players, so someone alone at the table, or not active in the round,
    // may leave at once.
    return rooms().inRoom() && table && table->GetNumActivePlayers() > 1 && PlayerKey::Active(rooms().me());
}

void Box_Pause::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    OV_Events::onSessionEnded += {this, &Box_Pause::onSessionEnded};
}

void Box_Pause::Show() {
    HUDBox::Show();
    const auto& role = GlobalVariables::Player().role;
    btnCloseRoom->object().setActive(role == "admin" || role == "moderator");
    if (rooms().inRoom()) txtRoomTitle->Text(rooms().name());
    objCoins->setActive(GlobalVariables::bIsCoins);
    objGems->setActive(!GlobalVariables::bIsCoins);
    txtVersion->Text("Version : " + OV_NativeWrapper::GetCurAppVersion());
    txtBuildCode->Text(fmt::format("Build Code : {}", the<OV_Config>().curBundleVersion));
    txtCredits->Text(MyUtility::toShortCurrency(GlobalVariables::MinBetAmount));
    NameExit();
}

// Rounds begin and end behind the open box, and the button says what a tap does now.
void Box_Pause::eachFrame() {
    if (bActive) NameExit();
    HUDBox::eachFrame();
}
void Box_Pause::NameExit() {
    const char* text = !isPlaying()                        ? "ID_QuitGame"
                       : GlobalVariables::bQuitOnNextRound ? "ID_CancelLeaveOnNextRound"
                                                           : "ID_LeaveOnNextRound";
    // This runs each frame while the box is open, so the text is set only when it changes.
    if (txtQuit->strID != text) txtQuit->SetText(text);
}

// Returned by the message box to tell this question from others.
static constexpr int leaveBank = 1;

void Box_Pause::onQuitGame() {
    Hide();
    const bool bBot = GlobalVariables::controllerType == ControllerType::Bot;
    // Zero means no question: for a bot, for a player without a bank, and for one who only takes
    // back a booked departure.
    bankNamed = bBot || GlobalVariables::bQuitOnNextRound ? 0 : Stake::bank();
    if (bankNamed <= 0) return Quit();
    Notices::AskCostly(object(), translated("ID_DealerLeaves", {MyUtility::GetBankerCurrency(bankNamed)}), leaveBank);
}
void Box_Pause::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode != leaveBank) return;
    // If 500 was named and the bank is 800 now, he is asked again with the new sum; at 500 or less
    // the departure goes on.
    Stake::bank() > bankNamed ? onQuitGame() : Quit();  // it may have grown since he was asked
}

void Box_Pause::Quit() {
    if (isPlaying()) {
        // The button is a switch: a second tap in the same round cancels the booking, without a
        // message.
        GlobalVariables::bQuitOnNextRound = !GlobalVariables::bQuitOnNextRound;
        if (!GlobalVariables::bQuitOnNextRound) return;
        Notices::Toast("ID_WillLeaveGameOnNextRound");
    } else {
        run(LoadMenu(1, false));
    }
}

void Box_Pause::onHowToPlay() {
    Hide();
    the<Box_Help>().Show();
}

void Box_Pause::onCloseRoom() {
    if (auto* table = PhotonNetworkManager::instance()) table->CloseRoomAndKickPlayers();
}

// ---- leaving

void Box_Pause::LogoutAndGoToMenu() { run(LoadMenu(1, true)); }
void Box_Pause::GoBackAndLogout() { run(LoadMenu(0, true)); }

Routine Box_Pause::LoadMenu(float delay, bool bForceLogout) {
    // Noted before the early return: a logout asked for while a plain departure is under way still
    // takes effect at its end.
    bLogout = bLogout || bForceLogout;
    if (bLeaving) co_return;
    bLeaving = true;
    client().log("Loading Menu");
    // A delay of 1 opens the menu after 1 + 0.6 = 1.6 seconds; with a logout it is 2.6 seconds
    // until the request goes out.
    co_await seconds(delay);
    ClearTable();
    the<SoundManager>().PlaySFX(SFXType::SFX_VoiceOver_Quit01);
    co_await seconds(0.6);
    LeaveRoom();
    // With several accounts in use by the AI, each departure ends in a logout.
    if (the<AIGameController>().use_multiple_account) bLogout = true;
    if (bLogout) co_await seconds(1);
    bLeaving = false;
    // Reads the flag and resets it, so that the next departure does not log out as well.
    if (std::exchange(bLogout, false)) {
        // callbackLogout carries on from here; the main menu is not opened.
        OV_Auth::Logout(answerTo(this, &Box_Pause::callbackLogout)).letGo();
        co_return;
    }
    the<MainMenuManager>().CreateBox(MenuType::MainMenu);
    Notices::Free();
}

// For a change of table: no waits, no sound and no menu.
void Box_Pause::LeaveForAnother() {
    ClearTable();
    LeaveRoom();
}

// What comes by itself lies in one layer with the own place.
static void hideNotices() {
    // This includes the own place itself, as it lies under the same parent.
    for (auto* box : the<Box_MyAvater>().object().parent()->below<HUDBox>()) box->Hide();
}

void Box_Pause::ClearTable() {
    the<Box_RoundRestart>().Stop();
    the<MainMenuManager>().DestroyBox();
    Notices::Veil();
    the<Box_MyAvater>().HideFolded();
    the<AvaterCardManager>().HideAllCards();
    the<ChipsManager>().Clear();
    the<DiceManager>().ResetDices();
    if (auto* roulette = RouletteHUDMenu::instance()) roulette->DestroyMenu();  // his session has ended
    hideNotices();
    for (HUDBox* box : std::initializer_list<HUDBox*>{this, &the<Box_Emojis>(), &the<Box_QuickTexts>(),
                                                      &the<Box_Stickers>(), &the<Box_Winner>(), &the<Box_NewDealer>()})
        box->Hide();
    // Whether he wants to leave is no question any more.
    auto& question = the<Box_Message>();
    // Other questions stay open; only those asked by this box or by the waiting box have lost
    // their sense.
    if (question.listener == &object() || question.listener == &the<Box_WaitingNextRound>().object()) question.Hide();
    if (the<Box_IngameChat>().IsOpen()) the<Box_BottomBar>().GoBackToMain();
    if (auto* table = PhotonNetworkManager::instance()) {
        table->HideRoundBoxes();
        table->TakeBankHome();
        table->ResetPlayerProperties(rooms().me());
    }
    if (auto* community = CardsTexasManager::instance(); community && GlobalVariables::gameType == GameType::TexasPoker)
        community->HideCardPoints();
}

void Box_Pause::LeaveRoom() {
    client().log("Removing avaters");
    // The table may have asked him again while he was on his way, or told him that it waits for others.
    if (auto* table = PhotonNetworkManager::instance()) table->HideRoundBoxes();
    hideNotices();
    the<Box_RoundRestart>().Stop();
    auto& seats = the<AvaterManager>();
    seats.GetAllAvatersLeft();
    seats.DestroyAllAvaters();
    the<Box_MyAvater>().avaterCard->Hide(true);  // the large row outlives the seat
    // This comes before rooms().leave(), while the player is still in the room.
    the<MenuChatManager>().InformLeaveRoom();
    the<PhotonRoomInfoManager>().RemoveCardGameScripts();
    rooms().leave();
    the<Box_IngameChat>().ClearHistory();
    // From here on Box_IngameChat drops stickers and phrases chosen elsewhere.
    GlobalVariables::bInGame = false;
    PlayerUtility::ReturnStakes();
    // Left set, it would book a departure at the next table from the start. The ids below are
    // cleared for the same reason: the next table must not inherit them.
    GlobalVariables::bQuitOnNextRound = false;
    GlobalVariables::tournament_id.clear();
    GlobalVariables::clanwar_id.clear();
    GlobalVariables::secondary_type.clear();
}

// The answer is not looked at: the local session is closed whatever the back-end said.
void Box_Pause::callbackLogout(const WebRequest&) {
    client().log("Logged out");
    the<LoginMenu>().onSessionEnded(false);
    GlobalVariables::bUpdatedChecked = false;
    // A copy, because ClearSavedData below wipes the stored one.
    const std::string language = PlayerProfile::Language;  // the game goes on in it
    PlayerProfile::ClearSavedData();
    PlayerProfile::Language = language;
    Orvanta::LogoutFromFacebook();
}
