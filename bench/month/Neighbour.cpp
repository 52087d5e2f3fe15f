/*
 * Plays one person on a phone of his own: he founds or joins a clan, comes and goes, sits at
 * tables and takes prizes. Beside that he keeps `due`, the list of what he ought to get, reckoned
 * from the calendar, the chests' rules and his finished quests and not from what was paid, so that
 * the two can be compared. Code that touches the client runs inside phone_.does, and the waits
 * between give requests time to be answered.
 */
#include "bench/month/Neighbour.h"

#include <gtest/gtest.h>

#include "client/catalogue/OV_Clan.h"
#include "client/catalogue/OV_DailyQuest.h"
#include "client/core/GlobalVariables.h"
#include "client/core/PlayerProfile.h"
#include "client/lobby/GameSelectionMenu.h"
#include "client/lobby/MyMainMenu.h"
#include "client/rewards/Box_DailyChest.h"
#include "client/rewards/Box_HourlyChest.h"
#include "client/rewards/DailyQuestManager.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/RoomInfoItem.h"
#include "engine/storage/dates.h"
#include "online/backend/Catalogue.h"

Neighbour::Neighbour(Stage& stage, int number)
    : guest(stage, GameType::Tamrel, number, unsigned(number) + 7), number(number) {
    guest.goesHome = true;  // he picks his tables himself
    phone_.signsIn();
    phone_.gets("gems", 1000);
    // With three to a clan, numbers 0, 3 and 6 are founders.
    if (static_cast<std::size_t>(number) % ofAClan == 0)
        phone_.does([=] {
            OV_Clan::CreateNewClan({"clan", "create", ""}, "icon_clan_01", "Clan " + std::to_string(number), "")
                .letGo();
        });
    phone_.waits(1);
    // Read only after the wait, so that a founder's new clan can be in his profile. For the others
    // takesIn sets `clan` later.
    std::tie(id, clan) = phone_.does([] {
        const auto& me = GlobalVariables::Player();
        return std::pair(me.my_id, me.clan_id);
    });
}

// Called on the founder, whose `clan` must be known. The order matters: the other one asks, a
// second passes, and only then are the open requests fetched and each accepted.
void Neighbour::takesIn(Neighbour& other) {
    other.clan = clan;
    other.phone_.does([this] { OV_Clan::RequestToJoinClan(clan).letGo(); });
    phone_.waits(1);
    phone_.does([] {
        const auto accepts = [](const WebRequest& reply) {
            for (auto& request : OV_Resource::LoadJArray(reply.text))
                OV_Clan::RespondClanRequest(request["_id"], true).letGo();
        };
        OV_Clan::GetAllClanRequests({"updated_at", "desc", 0, 20, ""}, accepts).letGo();
    });
    phone_.waits(1);
}

void Neighbour::sharesOut() {
    phone_.does([] { OV_Clan::DistributeToClanMembers({"distribute", "clan", ""}).letGo(); });
    phone_.waits(1);
}

// Undoes what goes() did: a phone in the pocket is unfrozen before it is woken, a closed app is
// started again and the guest set to play. In either case he goes on only when the hub's button is
// there.
void Neighbour::comes() {
    if (rests_ == InPocket) {
        phone_.freezes(false);
        phone_.wakes();
    } else if (rests_ == Closed) {
        phone_.restarts();
        guest.plays();
    }
    rests_ = InUse;
    phone_.waitsForObject("btnTamrel");
}

void Neighbour::goes(bool closesTheApp) {
    rests_ = closesTheApp ? Closed : InPocket;
    if (closesTheApp) return phone_.dies();
    phone_.sleeps();
    phone_.freezes();
}

// Starts from the hub. `table` has to be a place that the list has, since it is not checked.
void Neighbour::sitsDown(int table) {
    phone_.does([] { the<MyMainMenu>().onGame(static_cast<int>(GameType::Tamrel)); });
    phone_.waits(0.5);
    phone_.does([=] { the<GameSelectionMenu>().itemsList[table]->onItemClicked(); });
    phone_.waits(1);
}

void Neighbour::getsUp() {
    // Before he leaves, so that quests finished at the table are written down first.
    countsQuests();
    phone_.does([] {
        // He may be out of the table already, and then there is nothing to leave.
        if (GlobalVariables::bInGame || rooms().inRoom()) PhotonNetworkManager::LeaveTable();
    });
    phone_.waitsForObject("btnTamrel");
}

// ---- what the hub offers

void Neighbour::takesPrizes(bool hasJustCome) {
    const auto now = phone_.stage().utc();
    const Json& calendar = settings("login-calendar");
    // A calendar day falls due at the first visit, as lastDay_ starts at the epoch, and then at
    // visits at least 24 hours after the last one that counted, until the calendar is used up. A
    // visit twelve hours later adds nothing.
    if (hasJustCome && now - lastDay_ >= std::chrono::hours(24) && days_ < calendar.size()) {
        lastDay_ = now;
        const Json& day = calendar[days_];
        due.push_back({id, "day of the calendar", std::to_string(days_++),
                       day["bonus_type"] == "gems" ? "gems" : "credits", day["bonus_credits"]});
    }
    if (hasJustCome) {
        takesDay();
        takesChests();
    }
    // An open box has to be gone before the quests' button is tapped.
    while (phone_.does([] { return GlobalVariables::bShowingPopupBox; })) {  // the calendar, if its time comes just now
        phone_.presses(Key::Back);
        phone_.waits(1);
    }
    takesQuests();
}

// Until none is there for some seconds: answers are lost, and what was not paid is offered again.
void Neighbour::tapsEach(const std::string& button) {
    // Without the button it ends after eight looks, half a second apart; each tap starts the count
    // anew.
    for (double calm = 0; calm < 4; calm += 0.5) {
        if (phone_.couldTap(button)) {
            phone_.taps(button);
            calm = 0;
        }
        phone_.waits(0.5);
    }
}

// The day of the calendar comes after whatever else greets him.
void Neighbour::takesDay() {
    // Goes round at least once, and again while some box is still open.
    do {
        phone_.presses(Key::Back);
        tapsEach("btnClaimBonus");
    } while (phone_.does([] { return GlobalVariables::bShowingPopupBox; }));
}

void Neighbour::takesChests() {
    const auto now = phone_.stage().utc();
    // Settled before any chest is tapped: ten points, and 18 hours since the last golden one.
    const bool gold =
        phone_.does([] { return PlayerProfile::GoldChestPoint >= 10; }) && now - lastGold_ >= std::chrono::hours(18);
    // Without a car or a house, which add to them.
    due.insert(due.end(), {{id, "hourly chest", "", "credits", 20'000}, {id, "hourly chest", "", "gems", 1}});
    if (gold) {
        due.insert(due.end(),
                   {{id, "golden chest", "", "credits", 20'000, 45'000}, {id, "golden chest", "", "gems", 2, 4}});
        lastGold_ = now;
    }
    const auto isReady = [this](int chest) {
        return phone_.does([=] { return chest ? the<Box_DailyChest>().bCanClaim : the<Box_HourlyChest>().bCanClaim; });
    };
    // `gold` serves as the last index: false leaves only chest 0, the hourly one, and true adds
    // chest 1. Each is tapped until it can no longer be claimed, so a lost answer leads to another
    // try.
    for (int chest = 0; chest <= gold; ++chest)
        while (isReady(chest)) {
            phone_.taps("btnChest", chest);
            tapsEach("btnEnter");
        }
}

// May be called as often as one likes: finished_ holds pairs of quest and day, so a quest is due
// once a day, and again if it is finished on another day. An amount of zero makes no prize.
void Neighbour::countsQuests() {
    // The day is read in the same call as the counts, so that midnight cannot fall between them.
    const auto finished = phone_.does([] {
        std::vector<std::pair<OV_DailyQuest, std::int64_t>> all;
        for (auto& row : GlobalVariables::dataArrayDailyQuests)
            if (const OV_DailyQuest quest(row); DailyQuestManager::GetNumTimesCompleted(quest.my_id) >= quest.num_times)
                all.emplace_back(quest, DailyQuestManager::Day());
        return all;
    });
    for (auto& [quest, day] : finished)
        if (finished_.emplace(quest.my_id, day).second)
            for (auto [money, amount] : {std::pair("credits", quest.credits), {"gems", quest.gems}})
                if (amount) due.push_back({id, "quest", quest.my_id, money, amount});
}

void Neighbour::takesQuests() {
    countsQuests();
    // Taken before the list is opened: if midnight passes meanwhile, the quests' day may be later
    // than this, but not earlier.
    const auto today = localDay(phone_.stage().utc()).time_since_epoch().count();
    phone_.taps("btnDailyQuests");
    for (float to : {1500.f, 400.f}) {  // to the end of the list, and back
        tapsEach("btnClaim");
        phone_.drags({540, 950}, {540, to});
        phone_.waits(1);
    }
    EXPECT_GE(phone_.does(DailyQuestManager::Day), today) << number << " still has the quests of yesterday.";
    phone_.presses(Key::Back);
    phone_.waits(1);
}
