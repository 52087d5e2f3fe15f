/*
 * Drives one client on its own thread as a person would: it looks for things by name or caption,
 * touches the middle of them and lets the clock of the stage run on. Whatever reads or changes the
 * client goes through does() or runs(), which hand a job to that thread and wait for it. Waiting
 * advances the whole stage, so all other clients that are not frozen go on as well. What does not
 * come about in time is reported as a failure of the test, without an exception.
 */
#include "tests/support/Phone.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "client/Bots.h"
#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/PlayerProfile.h"
#include "engine/drawing/canvas.h"
#include "engine/engine.h"
#include "engine/interface/placement.h"
#include "online/backend/Accounts.h"
#include "tests/support/taps.h"

static constexpr double patience = 15;  // seconds that a person waits for a button
static constexpr double reaction = 0.25;

// The stage of its own is declared before the reference to it, so it exists by the time the
// reference is bound.
Phone::Phone(Options options) : ownStage_(std::make_unique<Stage>()), stage_(*ownStage_), options_(std::move(options)) {
    begin();
}
Phone::Phone(Stage& stage) : Phone(stage, Options{}) {}
Phone::Phone(Stage& stage, Options options) : stage_(stage), options_(std::move(options)) { begin(); }
Phone::~Phone() { end(); }

// The first start picks the number, folder and device where none are given; a restart finds them
// set and so goes on with the same installation.
void Phone::begin() {
    const auto startedBefore = number_ == 0 ? 0U : static_cast<unsigned>(stage_.now());  // has had its chances
    if (number_ == 0) number_ = stage_.nextClient();
    if (options_.folder.empty()) options_.folder = stage_.newFolder();
    if (options_.device.empty()) options_.device = "device-" + std::to_string(number_);
    thread_ = &stage_.enter(number_);
    runs([this, startedBefore] {
        client_ = std::make_unique<Client>();
        client_->handSet = true;
        client_->startedAt = stage_.utc();
        // A client that restarts must not repeat its random numbers: phone 3 has the seed 3 at
        // first, and 40003 when it restarts at second 40.
        client_->random.seed(static_cast<unsigned>(number_) + 1000 * startedBefore);
        GameOptions game;
        if (options_.bot.empty()) {
            game.folder = options_.folder;
            game.deviceId = options_.device;
            game.firstScene = options_.scene;
        } else {
            game = botFor(stage_.services.backEnd, options_.folder, number_, options_.bot == "any" ? "" : options_.bot,
                          options_.place);
        }
        game.web = stage_.services.web(number_);
        // The links are made on demand and hold on to this phone, which is why the client has to
        // be gone before the phone is; end() sees to that.
        game.roomLink = [this] { return stage_.services.roomLink(number_); };
        game.chatLink = [this] { return stage_.services.chatLink(number_); };
        game.durable = false;
        startGame(std::move(game));
        // Only for an installation without a language: after a restart the one that was chosen
        // stays.
        if (PlayerProfile::Language().empty()) PlayerProfile::Language = nameOf(options_.language);
    });
    waitsUntil([this] { return client_->scene() != nullptr; });
}

// May be called twice, as when a phone dies and is then destroyed: without a thread there is
// nothing to do. The client is freed on its thread first, and only then does the stage end that
// thread.
void Phone::end() {
    if (!thread_) return;
    runs([this] {
        for (auto& problem : std::exchange(layoutProblems(), {}))
            if (problem.starts_with("Menu/")) ADD_FAILURE() << problem;  // other scenes are parts that a test has built
        client_.reset();
    });
    stage_.leave(number_);
    thread_ = nullptr;
}

void Phone::dies() { end(); }

// Works for a phone that has died too, since end() then does nothing. Between dies() and this call
// there is no thread, so nothing may be asked of the client.
void Phone::restarts() {
    end();
    begin();
}

// Returns when the job is done, so it may refer to locals of the caller. A job must not call this
// again for its own phone: the thread would wait for itself without end.
void Phone::runs(const std::function<void()>& what) {
    thread_->start(what);
    thread_->finish();
}

void Phone::sleeps() {
    does([] { client().pause(true); });
}
void Phone::wakes() {
    does([] { client().pause(false); });
}
void Phone::freezes(bool on) { stage_.freeze(number_, on); }

// ---- what can be seen

static bool visible(const SceneObject& o) {
    // Fading or shrinking any parent hides the object as well. The centre decides about the
    // screen: an object that is half outside may still count, and one that is covered counts too.
    if (!o.activeInScene()) return false;
    for (auto* p = &o; p; p = p->parent()) {
        if (p->scale.x < 0.05f || p->scale.y < 0.05f) return false;
        if (auto* group = p->get<CanvasGroup>(); group && group->alpha < 0.05f) return false;
    }
    const auto centre = placeOf(o).centre();
    return centre.x > 0 && centre.y > 0 && centre.x < referenceScreen.x && centre.y < referenceScreen.y;
}

static void eachObject(SceneObject& from, const std::function<void(SceneObject&)>& what) {
    what(from);
    for (auto& c : from.children())
        if (c->alive() && c->active()) eachObject(*c, what);
}

// The things of this name, or else the widgets with this text, that can be seen.
static std::vector<SceneObject*> thingsCalled(const std::string& what) {
    // A name goes before a caption. A caption must match the whole text, and stands for the
    // nearest parent that takes touches; a label without one is not found.
    std::vector<SceneObject*> named, captioned;
    eachObject(client().root, [&](SceneObject& o) {
        if (o.name == what && visible(o)) named.push_back(&o);
        auto* label = o.get<Label>();
        if (!label || label->text != what || !visible(o)) return;
        for (auto* p = &o; p; p = p->parent())
            if (p->get<Touchable>()) {
                captioned.push_back(p);
                return;
            }
    });
    return named.empty() ? captioned : named;
}

// Empty when a tap would work, otherwise the reason as the end of a sentence. The place is filled
// in as soon as the thing is found, even if it cannot be tapped.
std::string whyNot(const std::string& what, int nth, Vec2& where) {
    const auto things = thingsCalled(what);
    if (things.size() <= static_cast<std::size_t>(nth)) return "is not to be seen";
    auto& o = *things[nth];
    where = placeOf(o).centre();
    if (auto* hit = touchedAt(client().root, where)) {
        // In a list that still rolls the place would be out of date by the time of the tap.
        for (auto* p = hit; p; p = p->parent())
            if (auto* list = p->get<ScrollArea>(); list && list->rolls()) return "rolls by";
        // The touch may land on a part of the thing, so the way up from what was hit has to lead
        // to it.
        for (auto* p = hit; p; p = p->parent())
            if (p == &o) return hit->get<Touchable>()->interactable ? "" : "is switched off";
        return "is covered by " + hit->name;
    }
    const auto all = allTouchedAt(client().root, where);
    if (all.empty()) return "takes no touch";
    return all.front() == &o ? "is switched off" : "is covered by " + all.front()->name;
}

bool Phone::couldTap(const std::string& what, int nth) {
    return does([&] {
        Vec2 where;
        return whyNot(what, nth, where).empty();
    });
}

// The thing must be free at two looks in a row, a quarter of a second apart. When it is covered in
// between, the count starts anew; after 15 seconds the last reason is reported.
void Phone::taps(const std::string& what, int nth) {
    Vec2 where;
    std::string why = "?";
    bool before = false;  // seen long enough to react to it
    for (double waited = 0; waited < patience; waited += reaction) {
        why = does([&] { return whyNot(what, nth, where); });
        if (why.empty() && std::exchange(before, true)) break;
        before = before && why.empty();
        waits(reaction);
    }
    if (!why.empty()) {
        ADD_FAILURE() << what << " " << why;
        return;
    }
    // Press and release lie a slice apart, so that the client has a frame in between.
    does([&] { client().input->touch(Touch::Began, where); });
    waits(Stage::slice);
    does([&] { client().input->touch(Touch::Ended, where); });
    waits(Stage::slice);
}

void Phone::signsIn() {
    taps("btnLoginGuest");
    waitsForObject("btnTamrel");
    settlesIn();
}

void Phone::signsIn(const std::string& username, const std::string& password) {
    taps("btnLoginWithOthers");
    // The field is tapped before typing, as the text goes to the input of the client and not to a
    // named field.
    taps("inputUsername");
    types(username);
    taps("inputPassword");
    types(password);
    taps("btnLogin");
    waitsForObject("btnTamrel");
    settlesIn();
}

void Phone::types(const std::string& text) {
    does([&] { client().input->type(text); });
    waits(Stage::slice);
}

OV_Player Phone::player() {
    return does([] { return GlobalVariables::Player(); });
}

// The account is changed at the back end, behind the client's back, so the client has to let go of
// what it knows of the player.
void Phone::gets(const std::string& money, std::int64_t amount) {
    Accounts(stage_.services.backEnd).give(player().my_id, money, amount);
    does([] { OV_Player::GetPlayerInfo().letGo(); });
    waits(0.5);
}

void Phone::settlesIn() {
    // Ends after three seconds in which there was nothing to answer. Each answer sets the count
    // back, as the next question may come up only later.
    for (double calm = 0; calm < 3; calm += reaction) {
        const bool names = couldTap("inputFieldNickname");
        if (couldTap("btnAccept")) {
            taps("btnAccept");
        } else if (names) {
            taps("inputFieldNickname");
            types("Player " + std::to_string(number_));
            taps("btnSubmit");
            waits(1);
        } else if (does([] { return GlobalVariables::bShowingPopupBox; })) {
            presses(Key::Back);
        } else {
            waits(reaction);
            continue;
        }
        waits(reaction);
        calm = 0;
    }
}

void Phone::presses(Key key) {
    does([&] { client().input->press(key); });
    waits(Stage::slice);
}

void Phone::drags(Vec2 from, Vec2 to, double seconds) {
    does([&] { client().input->touch(Touch::Began, from); });
    // At least one step, however short the time. The last one has the fraction 1 and so lies
    // exactly on the goal before the finger is lifted.
    const int steps = std::max(1, static_cast<int>(seconds / Stage::slice));
    for (int i = 1; i <= steps; ++i) {
        waits(Stage::slice);
        const auto at = from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps));
        does([&] { client().input->touch(Touch::Moved, at); });
    }
    waits(Stage::slice);
    does([&] { client().input->touch(Touch::Ended, to); });
    waits(Stage::slice);
}

bool Phone::sees(const std::string& text) {
    return does([&] {
        bool found = false;
        eachObject(client().root, [&](SceneObject& o) {
            auto* label = o.get<Label>();
            // A part of the text is enough here, while taps() needs all of it.
            found = found || (label && label->text.find(text) != std::string::npos && visible(o));
        });
        return found;
    });
}

bool Phone::seesObject(const std::string& name) {
    return does([&] {
        bool found = false;
        eachObject(client().root, [&](SceneObject& o) { found = found || (o.name == name && visible(o)); });
        return found;
    });
}

std::string Phone::reads(const std::string& name) {
    return does([&] {
        std::string all;
        // Only the first thing found is read, its labels joined by spaces. Empty when there is
        // none.
        if (const auto things = thingsCalled(name); !things.empty())
            for (auto* label : things.front()->below<Label>()) all += (all.empty() ? "" : " ") + label->text;
        return all;
    });
}

void Phone::picture(const std::string& name) {
    const std::filesystem::path folder = "build/pictures";
    std::filesystem::create_directories(folder);
    does([&] {
        Canvas canvas(702, 1248);
        canvas.draw(client().root);
        canvas.save(folder / (name + ".png"));
    });
}

void Phone::waitsFor(const std::string& what, const std::function<bool()>& test, double atMost) {
    // The test comes before the wait, so what is true already costs no time on the stage.
    for (double waited = 0; waited < atMost; waited += Stage::slice) {
        if (test()) return;
        waits(Stage::slice);
    }
    ADD_FAILURE() << "waited " << atMost << " s in vain" << what;
}

// This test runs on the client's thread. Those of the two methods below stay outside, as they go
// there by themselves.
void Phone::waitsUntil(std::function<bool()> test, double atMost) {
    waitsFor(
        "", [&] { return does(test); }, atMost);
}
void Phone::waitsToSee(const std::string& text, double atMost) {
    waitsFor(
        " to see \"" + text + "\"", [&] { return sees(text); }, atMost);
}
void Phone::waitsForObject(const std::string& name, double atMost) {
    waitsFor(
        " for " + name, [&] { return seesObject(name); }, atMost);
}
