#include "bench/rounds/Guest.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/account/PlayerUtility.h"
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

// Stakes are out from the moment that people are asked for them to the settlement of the last hand.
static bool isStaked() {
    auto* bet = Box_CardBet::instance();
    return Round::runs() || (bet && bet->bActive) ||
           std::ranges::any_of(rooms().players(), [](auto& player) { return PlayerKey::CurBetMoney(player) > 0; });
}

void Guest::looks() {
    const auto before = std::exchange(sight, {});
    const bool sat = before.seated;
    done.leaves += sat && !rooms().inRoom();
    if (!rooms().inRoom()) return;
    auto* table = PhotonNetworkManager::instance();
    sight = {rooms().name(),
             table && table->bAvaterAssigned,
             Round::runs(),
             isAsked(),
             rooms().isMaster(),
             RoomKey::CurRoundIndex(),
             RoomKey::BankMoney() + (table ? table->tempBankMoney : 0),
             isStaked(),
             RoomKey::CurDealer()};
    sight.deals = sight.dealer == rooms().me()->userId;
    const bool broke = sight.running && PlayerUtility::GetPlayerCreditsLeft() == 0;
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
    if (!std::exchange(thinks_, true)) {
        const bool silent = oneOf(150) == 0;
        done.timeOuts += silent;
        answersAt_ = now + (silent ? 1000 : 0.2 + oneOf(10) * 0.1);
    }
    if (now < answersAt_) return;
    thinks_ = false;

    if (auto* box = Box_CardBet::instance(); box && box->bActive) return oneOf(20) ? box->onPlaceBet() : box->onFold();
    if (auto* box = Box_CardDecision::instance(); box && box->bActive) return oneOf(3) ? box->onCheck() : box->onDraw();
    if (auto* box = Box_CardDecisionDealer::instance(); box && box->bActive)
        return oneOf(3) ? box->onCallAll() : box->onDraw();
    if (auto* box = Box_DiceBet::instance(); box && box->bActive) return box->onRoll();

    auto* box = Box_TamrelRaise::instance();
    const int wish = oneOf(40);
    if (wish < 2) {
        ++done.folds;
        box->onFold();
    } else if (wish == 2 && game_ == GameType::Tamrel_AllIns) {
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

void Guest::comesBack() {
    outside = sight.room.empty() && !goesHome ? outside + client().realDelta() : 0;
    const double now = client().realNow();
    if (!sight.room.empty() || goesHome || now < nextStep_ || GlobalVariables::bInGame) return;
    nextStep_ = now + 1;
    if (OV_Profile::AccessToken().empty()) return OV_Auth::LoginAsGuest({}).letGo();
    if (rooms().state() != RoomClient::State::InLobby) return MenuPhotonNetworkManager::instance()->Connect();
    if (!std::exchange(funded_, true)) {
        const auto wanted = stake * (game_ == GameType::Tamrel ? 16 + oneOf(60) : 60 + oneOf(100));
        auto& services = phone.stage().services;
        {
            std::lock_guard hold(services.lock);
            const auto& player = GlobalVariables::Player();
            Accounts(services.backEnd).give(player.my_id, "credits", wanted - player.credits);
        }
        return OV_Player::GetPlayerInfo().letGo();
    }
    funded_ = false;
    nextStep_ = now + 5;
    Table::join(game_);
}
