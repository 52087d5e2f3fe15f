#include <gtest/gtest.h>

#include <random>

#include "client/core/GlobalVariables.h"
#include "engine/engine.h"
#include "engine/interface/placement.h"
#include "tests/support/Phone.h"

namespace {

// Somebody who taps whatever takes a tap, and now and then the back or the enter key.
class Wanderer {
public:
    explicit Wanderer(unsigned seed) : chance_(seed) {}

    void wanders(Phone& phone) {
        if (chance_() % 5 == 0) {
            const bool bEnter = chance_() % 3 == 0;
            way += bEnter ? " enter" : " back";
            phone.presses(bEnter ? Key::Enter : Key::Back);
        } else if (auto [name, where] = phone.does([&] { return choose(); }); !name.empty()) {
            way += " " + name;
            phone.does([&, where = where] { client().input->touch(Touch::Began, where); });
            phone.waits(Stage::slice);
            phone.does([&, where = where] { client().input->touch(Touch::Ended, where); });
        }
        phone.waits(0.3 + chance_() % 8 * 0.2);
    }

    std::string way;

private:
    std::pair<std::string, Vec2> choose() {
        std::vector<std::pair<std::string, Vec2>> all;
        for (auto* widget : client().root.below<Touchable>()) {
            if (!widget->interactable || widget->type().is(typeOf<ScrollArea>())) continue;
            const Vec2 where = placeOf(widget->object()).centre();
            if (touchedAt(client().root, where) == &widget->object()) all.emplace_back(widget->object().name, where);
        }
        return all.empty() ? std::pair<std::string, Vec2>() : all[chance_() % all.size()];
    }
    std::mt19937 chance_;
};

bool isHome(Phone& phone) {
    return phone.couldTap("btnTamrel") && !phone.does([] { return GlobalVariables::bShowingPopupBox; });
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
            tries % 2 && open != std::end(exits) ? phone.taps(*open) : phone.presses(Key::Back);
        else
            phone.taps(*open);
        phone.waits(1);
    }
    return isHome(phone);
}

}  // namespace

// A few minutes here; WALKS=200 takes as many, each with chances of its own.
TEST(Walk, LeadsHomeFromEverywhere) {
    const char* wish = std::getenv("WALKS");
    const unsigned walks = wish ? static_cast<unsigned>(std::atoi(wish)) : 3;
    for (unsigned walk = 1; walk <= walks; ++walk) {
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
