#include <gtest/gtest.h>

#include <random>

#include "client/core/GlobalVariables.h"
#include "client/ui/HUDBox.h"
#include "client/ui/Menu.h"
#include "engine/engine.h"
#include "engine/interface/placement.h"
#include "tests/social/Company.h"

namespace {

// Somebody who taps whatever takes a tap, and now and then the back or the enter key.
class Wanderer {
public:
    using Closed = std::function<bool(const std::string&)>;  // what he leaves alone
    explicit Wanderer(unsigned seed, Closed closed = {}) : chance_(seed), closed_(std::move(closed)) {}

    void wanders(Phone& phone) {
        if (chance_() % 5 == 0) {
            const bool bEnter = chance_() % 3 == 0;
            way += bEnter ? " enter" : " back";
            phone.presses(bEnter ? Key::Enter : Key::Back);
        } else {
            taps(phone);
        }
        phone.waits(0.3 + chance_() % 8 * 0.2);
    }
    void taps(Phone& phone) {
        auto [name, where] = phone.does([&] { return choose(); });
        if (name.empty()) return;
        way += " " + name;
        phone.does([&, where = where] { client().input->touch(Touch::Began, where); });
        phone.waits(Stage::slice);
        phone.does([&, where = where] { client().input->touch(Touch::Ended, where); });
    }
    bool hasEnough() { return chance_() % 3 == 0; }
    void turnsBack(Phone& phone) {
        way += " back";
        phone.presses(Key::Back);
    }

    std::string way;

private:
    std::pair<std::string, Vec2> choose() {
        std::vector<std::pair<std::string, Vec2>> all;
        for (auto* widget : client().root.below<Touchable>()) {
            if (!widget->interactable || widget->type().is(typeOf<ScrollArea>())) continue;
            if (closed_ && closed_(widget->object().name)) continue;
            const Vec2 where = placeOf(widget->object()).centre();
            if (touchedAt(client().root, where) == &widget->object()) all.emplace_back(widget->object().name, where);
        }
        return all.empty() ? std::pair<std::string, Vec2>() : all[chance_() % all.size()];
    }
    std::mt19937 chance_;
    Closed closed_;
};

bool isHome(Phone& phone) {
    return phone.couldTap("btnTamrel") && !phone.does([] { return GlobalVariables::bShowingPopupBox; });
}

// At once: what closes by itself, as the box of a gift that was taken, may be gone when one looks twice.
void tapsQuickly(Phone& phone, const std::string& name) {
    Wanderer(0, [&](auto& other) { return other != name; }).taps(phone);
}

// What anybody would try: the back key, whatever leaves or closes, the tab of the games.
bool findsHome(Phone& phone) {
    static constexpr const char* exits[] = {"btnQuitGame", "btnOK", "btnLoginGuest", "btnAccept", "btnBack", "btnGame"};
    for (int tries = 0; tries < 40; ++tries) {
        if (isHome(phone)) return true;
        const bool leaves = phone.does([] { return GlobalVariables::bQuitOnNextRound; });
        const auto* open = std::ranges::find_if(exits, [&](auto* name) { return phone.couldTap(name); });
        if (leaves)
            phone.waits(5);
        else if (tries % 3 == 2 || open == std::end(exits) || *open == exits[5])
            tries % 2 && open != std::end(exits) ? tapsQuickly(phone, *open) : phone.presses(Key::Back);
        else
            tapsQuickly(phone, *open);
        phone.waits(1);
    }
    return isHome(phone);
}

// The screen and the boxes over it, in the order in which they lie.
std::string place() {
    std::string all;
    for (auto* screen : client().root.below<Menu>())
        if (screen->bActive) all += std::string(screen->type().name) + " ";
    for (auto* box : client().root.below<HUDBox>())
        if (box->IsOpen() && !box->bDisableBackButton) all += std::string(box->type().name) + " ";
    return all;
}

// What greets a player at the hub, and the list of chats behind that of everybody.
bool liesBetween(const std::string& place) {
    static constexpr const char* boxes[] = {"Box_DailyLoginBonus", "Box_BonusClaimed", "Box_InterstitialAds",
                                            "Box_ChatList"};
    return std::ranges::any_of(boxes, [&](auto* box) { return place.find(box) != std::string::npos; });
}

// One that leads to a table, to another account, or away from here on purpose.
bool isNoWayIn(const std::string& door) {
    static constexpr const char* never[] = {"btnItem",    "btnLogout",           "btnBack",      "btnGame",
                                            "btnSticker", "btnCustomerServices", "btnPublicChat"};
    static constexpr const char* inBoxes[] = {"btnDailyQuests", "btnChat", "btnStore", "btnOthers", "btnMyProfile"};
    return std::ranges::count(never, door) || (HUDBox::Frontmost() && std::ranges::count(inBoxes, door));
}

// A few minutes here; WALKS=200 takes as many, each with chances of its own.
unsigned walks() {
    const char* wish = std::getenv("WALKS");
    return wish ? static_cast<unsigned>(std::atoi(wish)) : 3;
}

}  // namespace

TEST(Walk, LeadsHomeFromEverywhere) {
    for (unsigned walk = 1; walk <= walks(); ++walk) {
        Phone phone;
        phone.signsIn();
        Wanderer wanderer(walk);
        for (int stage = 0; stage < 4; ++stage) {
            for (int i = 0; i < 12; ++i) wanderer.wanders(phone);
            if (findsHome(phone)) continue;
            phone.picture("walk" + std::to_string(walk));
            ADD_FAILURE() << "walk " << walk << " ends at a place without a way home:" << wanderer.way;
            break;
        }
    }
}

// Whatever he has done before.
TEST(Walk, BackLeadsToWhereOneCameFrom) {
    for (unsigned walk = 1; walk <= walks(); ++walk) {
        Company people({"Thida", "Aung"});
        auto& phone = people[0];
        Wanderer wanderer(walk, isNoWayIn);
        std::vector<std::string> way{phone.does(place)};
        for (int steps = 0; steps < 300; ++steps) {
            const bool bBack = way.size() > 1 && (way.size() > 5 || wanderer.hasEnough());
            if (bBack) way.pop_back();
            std::string now;
            for (int times = 0; times == 0 || (times < 5 && bBack && now != way.back() && liesBetween(now)); ++times) {
                bBack ? wanderer.turnsBack(phone) : wanderer.taps(phone);
                phone.waits(1.3);
                now = phone.does(place);
            }
            if (bBack && now != way.back()) {
                ADD_FAILURE() << "walk " << walk << " is at " << now << "instead of " << way.back() << "after"
                              << wanderer.way;
                break;
            }
            if (const auto known = std::ranges::find(way, now); known != way.end())
                way.erase(known + 1, way.end());
            else
                way.push_back(now);
        }
    }
}
