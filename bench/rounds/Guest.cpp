/*
 * Plays one client by chance. In each frame looks() notes in sight what the client shows and adds
 * to the totals in done; then, unless he is away, answers() deals with an open question and
 * comesBack() takes the next step towards a table. looks() has to come first, since the other two
 * decide by the sight of the same frame. Waiting is done by comparing times, so no frame blocks.
 */
#include "bench/rounds/Guest.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/account/PlayerUtility.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/core/OV_Profile.h"
#include "client/rooms/MenuPhotonNetworkManager.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/table/Box_DiceBet.h"
#include "client/ui/UI_Slider.h"
#include "client/variants/Box_CardBet.h"
#include "client/variants/Box_CardDecision.h"
#include "client/variants/Box_CardDecisionDealer.h"
#include "client/variants/Box_TamrelRaise.h"
#include "client/variants/Round.h"
#include "online/backend/Accounts.h"
#include "tests/support/Table.h"

static constexpr std::int64_t stake = 100;

Guest::Guest(Stage& stage, GameType game, int number, unsigned seed)
    : phone(stage, {.device = deviceOf(number)}), number_(number), game_(game), chance_(seed) {
    plays();
}

void Guest::plays() {
    // A restart takes him from his seat with no frame to notice it, so a seat in the old sight is
    // counted as left here. Clearing the sight keeps looks() from counting it again.
    done.leaves += std::exchange(sight, {}).seated;
    thinks_ = false;
    nextStep_ = 1;
    phone.does([this] {
        client().incoming.push_back([this] { frame(); });
        client().onLine = [this](const std::string& line) {
            if (line.starts_with("Could not locate")) return;
            log.push_back({phone.stage().now(), number_, line});
            if (log.size() > 300) log.pop_front();
        };
    });
}

void Guest::frame() {
    looks();
    if (away) return;
    answers();
    comesBack();
}

static bool isAsked() {
    const auto open = [](HUDBox* box) { return box && box->bActive; };
    auto* raise = Box_TamrelRaise::instance();
    return (raise && raise->IsAsked()) || open(Box_CardBet::instance()) || open(Box_CardDecision::instance()) ||
           open(Box_CardDecisionDealer::instance()) || open(Box_DiceBet::instance());
}

void Guest::looks() {
    // Starts from an empty sight, so outside a room all but the coins stay at their defaults.
    const auto before = std::exchange(sight, {});
    const bool sat = before.seated;
    const auto& me = GlobalVariables::Player();
    sight.coins = me.my_id.empty() ? -1 : me.credits + me.temporary_credits;
    if (sat && !rooms().inRoom()) {
        ++done.leaves;
        leftAt = phone.stage().now();
    }
    if (!rooms().inRoom()) return;
    auto* table = PhotonNetworkManager::instance();
    sight.room = rooms().name();
    sight.seated = table && table->bAvaterAssigned;
    sight.running = Round::runs();
    sight.asked = isAsked();
    sight.master = rooms().isMaster();
    sight.deals = RoomKey::CurDealer() == rooms().me()->userId;
    sight.cardRound = RoomKey::CurRoundIndex();
    const bool broke = sight.running && PlayerUtility::GetPlayerCreditsLeft() == 0;
    // Counts the moment when his credits reach zero in a running round, not the frames that he
    // stays there.
    done.allIns += broke && !broke_;
    broke_ = broke;
}

// ---- at the table

void Guest::answers() {
    if (!sight.asked) {
        thinks_ = false;
        return;
    }
    const double now = client().realNow();
    // The first frame of a question draws the time of its answer: 0.2 to 1.1 s later, or once in
    // 150 times 1000 s later, which leaves the question to run out.
    if (!std::exchange(thinks_, true)) {
        const bool silent = oneOf(150) == 0;
        done.timeOuts += silent;
        answersAt_ = now + (silent ? 1000 : 0.2 + oneOf(10) * 0.1);
    }
    if (now < answersAt_) return;
    // A question that is still open in the next frame gets a new delay, and is not answered again
    // at once.
    thinks_ = false;

    if (auto* box = Box_CardBet::instance(); box && box->bActive) {
        if (oneOf(3) == 0) box->slider->Value(static_cast<float>(1 + oneOf(10)));
        box->onSliderChanged(box->slider->Value());
        return oneOf(20) ? box->onPlaceBet() : box->onFold();
    }
    if (auto* box = Box_CardDecision::instance(); box && box->bActive) return oneOf(3) ? box->onCheck() : box->onDraw();
    if (auto* box = Box_CardDecisionDealer::instance(); box && box->bActive)
        return oneOf(3) ? box->onCallAll() : box->onDraw();
    if (auto* box = Box_DiceBet::instance(); box && box->bActive) return box->onRoll();

    // The other boxes are ruled out by now, so this is the one that made isAsked() true, and it is
    // not null.
    auto* box = Box_TamrelRaise::instance();
    // Of 40 wishes 2 fold. The next 6 raise, but in Tamrel_AllIns the first 3 of them go all in.
    // The other 32 accept.
    const int wish = oneOf(40);
    if (wish < 2) {
        ++done.folds;
        box->onFold();
    } else if (wish < 5 && game_ == GameType::Tamrel_AllIns) {
        box->onAllIns();
    } else if (wish < 8) {
        ++done.raises;
        box->slider->Value(static_cast<float>(oneOf(4) ? oneOf(6) : oneOf(30)));
        box->onRaiseDouble();
    } else {
        box->onAccept();
    }
}

// ---- outside: signed in, connected, with money for some rounds, to the next table

// Some have just enough to sit down, and some more than all others together.
std::int64_t Guest::purse() {
    const int least = std::max(game(game_).stakesToEnter, 12) + 1;
    // With least = 13, two in three get 1300 to 7299 coins, and the rest 1300 to 101299.
    return stake * (least + oneOf(oneOf(3) ? 60 : 1000)) + oneOf(100);
}

void Guest::comesBack() {
    // Adds up real seconds without a room, and falls back to 0 as soon as he is in one or wants to
    // go home.
    outside = sight.room.empty() && !goesHome ? outside + client().realDelta() : 0;
    const double now = client().realNow();
    if (!sight.room.empty() || goesHome || now < nextStep_ || GlobalVariables::bInGame) return;
    // One step a second at most. The requests are let go without waiting for them, so each step
    // looks again at how far things have come.
    nextStep_ = now + 1;
    if (OV_Profile::AccessToken().empty()) return OV_Auth::LoginAsGuest({}).letGo();
    if (!rooms().connected()) return MenuPhotonNetworkManager::instance()->Connect();
    if (onlyLooks) return OV_Player::GetPlayerInfo().letGo();
    // The first pass gives him money and asks for his new balance; the next one finds funded_ set,
    // clears it and joins. So each way back to a table begins with a new purse.
    if (!isSecond && !std::exchange(funded_, true)) {
        const auto wanted = purse();
        auto& services = phone.stage().services;
        {
            std::lock_guard hold(services.lock);
            const auto& player = GlobalVariables::Player();
            // Gives the difference to what is wanted, which is negative when he has more: 2000
            // wanted with 5000 in hand makes -3000.
            Accounts(services.backEnd).give(player.my_id, "credits", wanted - player.credits);
        }
        return OV_Player::GetPlayerInfo().letGo();
    }
    funded_ = false;
    // Joining gets five seconds before it is tried again.
    nextStep_ = now + 5;
    Table::join(game_);
}
