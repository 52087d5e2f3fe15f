/*
 * Counts down between rounds and then starts the next one from the master's client. Show starts
 * the coroutine, which first lets a player who wants to leave go, then clears the table, marks the
 * player as taking part and shows the steps. Each client runs its own countdown, while the shared
 * state lives in room properties. StartRound opens the round or goes back to waiting, then asks
 * the server for a round record whose id the callback writes to the room.
 */
#include "client/table/Box_RoundRestart.h"

#include "client/account/OV_GameRound.h"
#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/PlayerProfile.h"
#include "client/core/Request.h"
#include "client/rewards/DailyQuestManager.h"
#include "client/rooms/AIGameController.h"
#include "client/rooms/Box_WaitingNextRound.h"
#include "client/rooms/Box_WaitingPlayers.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_Pause.h"
#include "client/table/ChipsManager.h"
#include "client/text/FontSelector.h"
#include "client/ui/SoundManager.h"

SCRIPT(Box_RoundRestart, HUDBox, txtTimer)

void Box_RoundRestart::Show() {
    the<AvaterCardManager>().ResetCardProperties();
    // A second call during a countdown finds bActive set and starts no second coroutine.
    if (!bActive) {
        bActive = bCounts = true;
        run(StartRoundTimer());
    }
    if (bCounts) HUDBox::Show();  // else the player leaves, or it is closing: kept open, it would never count again
}
void Box_RoundRestart::Hide() {
    bCounts = false;
    HUDBox::Hide();
}

// Ends the coroutine before hiding, so that what follows the countdown, StartRound above all, is
// not reached.
void Box_RoundRestart::Stop() {
    stopRoutines();
    Hide();
}

static bool wantsToLeave() { return GlobalVariables::bQuitOnNextRound || (the<AIGameController>().AIShouldQuit()); }

Routine Box_RoundRestart::StartRoundTimer() {
    the<ChipsManager>().RemoveChips({}, -1, true);
    auto* table = PhotonNetworkManager::instance();
    if (wantsToLeave()) {
        // The wish to quit is used up here; left set, it would end the first countdown at the next
        // table too.
        GlobalVariables::bQuitOnNextRound = bCounts = false;
        the<Box_Pause>().run(the<Box_Pause>().LoadMenu(1, false));
        co_await seconds(1);
        Hide();
        co_return;
    }
    if (table && !table->CanPlayNextRound()) {  // which sends the player away
        bCounts = false;
        co_return;
    }

    ClearTable();
    // StartRound gives the room a new id, so comparing with this one after the countdown shows
    // whether the round has already been started.
    const auto lastRound = RoomKey::GameRoomID();
    const std::string steps[] = {"3", "2", "1", "GO"};
    for (auto& step : steps) {
        // Joining happens one second in, about three seconds before the master asks for the number
        // of active players.
        if (step == "2") JoinRound();
        txtTimer->Text(step);
        co_await seconds(1);
    }
    Hide();
    // On a phone that slept the countdown ends late: the master before may have started the round.
    if (rooms().isMaster() && RoomKey::GameRoomID() == lastRound) StartRound();
    // Each client that gets this far counts the round for its own player, master or not.
    DailyQuestManager::AddCompletionToDailyQuest(DailyQuestType::tamrel_play);
    PlayerProfile::GoldChestPoint = PlayerProfile::GoldChestPoint + 1;
}

void Box_RoundRestart::ClearTable() {
    if (auto* table = PhotonNetworkManager::instance()) {
        table->HideRoundBoxes();
        table->ResetIdleTime();
    }
    the<Box_WaitingPlayers>().Hide();
    the<Box_WaitingNextRound>().Hide();
    the<AvaterCardManager>().HideAllCards();
    auto& seats = the<AvaterManager>();
    seats.HideAvaterFold();
    seats.HideAvaterScores();
    // The master alone resets the shared round state; the other clients only tidy their own view.
    if (rooms().isMaster())
        rooms().write({RoomKey::Cards = "", RoomKey::GameStarted = true, RoomKey::RoundAwaited = true,
                       RoomKey::CurBetAmount = GlobalVariables::MinBetAmount, RoomKey::CurRoundIndex = 0});
    the<SoundManager>().PlaySFX(client().randomInt(0, 2) ? SFXType::SFX_VoiceOver_GameStart01
                                                         : SFXType::SFX_VoiceOver_GameStart02);
}

void Box_RoundRestart::JoinRound() {
    GlobalVariables::playerBetMoney = 0;
    rooms().write(rooms().me(), {PlayerKey::Active = true, PlayerKey::NextRoundIn = true});
}

void Box_RoundRestart::StartRound() {
    auto* table = PhotonNetworkManager::instance();
    // A round needs two. With one active player GameStarted becomes false and the waiting box
    // opens instead.
    const bool bEnough = table && table->GetNumActivePlayers() > 1;
    // Who has become master in the middle of the countdown tells only now that it began.
    rooms().write({RoomKey::GameStarted = bEnough, RoomKey::RoundAwaited = false});
    if (bEnough) {
        table->VoidPot();
        table->StartRound();
    } else {
        the<Box_WaitingPlayers>().Show();
        if (table) table->run(table->CheckPlayers());  // the others have left meanwhile: whoever comes is played with
    }

    // Until the new round has its record, its results belong to none.
    const auto id = OV_Config::GenerateUniqueID(20);
    rooms().write({RoomKey::GameRoomID = id, RoomKey::GameRoundID = ""});
    OV_GameRound::CreateOrUpdateGameRound(id, rooms().name(), nameOf(GlobalVariables::gameType),
                                          nameOf(GlobalVariables::environment), GlobalVariables::creditsType(),
                                          static_cast<double>(GlobalVariables::MinBetAmount), Json::object(), false,
                                          answerTo(this, &Box_RoundRestart::callbackCreateRound))
        .letGo();
}

void Box_RoundRestart::callbackCreateRound(const WebRequest& request) {
    // After a failure GameRoundID stays empty, and what StartRound has set going is not undone.
    if (request.responseCode != 200) return;
    const OV_GameRound round(OV_Resource::LoadJObject(request.text));
    rooms().write({RoomKey::GameRoundID = round.my_id});
}
