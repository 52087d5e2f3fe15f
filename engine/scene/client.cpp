/*
 * Runs a client: its tree of objects, its clocks and its services. In a frame, messages from
 * outside come first, then background work, a piece of scene building, touches, the hooks of
 * scripts, and last the schedule, routines and tweens; then what was destroyed is freed. A new
 * scene is prepared switched off and hidden from the searches until enterScene puts it in place of
 * the old one. The current client is kept per thread, so a thread can have one at a time.
 */
#include "engine/scene/client.h"

#include <algorithm>
#include <exception>

#include "engine/device/device.h"
#include "engine/interface/input.h"
#include "engine/interface/layouts.h"
#include "engine/scene/guard.h"
#include "engine/sound/sound.h"
#include "engine/storage/settings.h"
#include "engine/web/web.h"

static thread_local Client* current = nullptr;
static thread_local Ref<SceneObject> nextScene;  // being built: nobody finds anything in it yet

Client& client() { return *current; }

Client::Client() {
    // Comes first, so that the parts made below can already reach it through client().
    current = this;
    root.name = "root";
    root.rect = {{0, 0}, {0, 0}, {0, 0}, {}, {1080, 1920}};
    input = std::make_unique<Input>();
    std::random_device system;  // decks for money are drawn from it: one number would be guessed from a few cards
    std::seed_seq seed{system(), system(), system(), system(), system(), system(), system(), system()};
    random.seed(seed);
    device = std::make_unique<Device>();
    settings = std::make_unique<Settings>("", false);  // in memory until the program names a file
    sound = std::make_unique<Sound>();
}

Client::~Client() {
    // Background work and routines go before the objects they may still refer to, and the objects
    // are ended before they are freed. The pointer is cleared last, as code run by these steps may
    // call client().
    background.finish();
    routines.clear();
    tasks::freeDropped();
    root.endAll();
    web.reset();
    root.children_.clear();
    current = nullptr;
}

std::chrono::system_clock::time_point Client::utc() const {
    if (!handSet) return std::chrono::system_clock::now();  // frames do not count while the machine sleeps
    // A sum of frames is exact to the microsecond only.
    return startedAt + std::chrono::round<std::chrono::microseconds>(std::chrono::duration<double>(realNow_));
}

void Client::frame(double length) {
    realDelta_ = static_cast<float>(length);
    // Two clocks run side by side: at a timeScale of 0.5 a frame of 0.02 seconds adds 0.01 to now_
    // and 0.02 to realNow_.
    delta_ = realDelta_ * timeScale;
    realNow_ += length;
    now_ += length * timeScale;

    for (std::size_t i = 0; i < incoming.size(); ++i) guarded("A message from outside", "", incoming[i]);
    background.poll(handSet);
    // Taken out before it runs, so that it can leave other work in its place; it is put back only
    // if it wants to go on and has left none.
    if (auto work = std::exchange(sceneWork, nullptr)) {  // which may begin the next one
        bool goesOn = false;
        guarded("The building of a scene", "", [&] { goesOn = work(); });
        if (goesOn && !sceneWork) sceneWork = std::move(work);
    }
    input->deliver(root);

    // The list is taken out whole: what is listed while these start waits for the next frame.
    for (auto& c : std::exchange(starting_, {})) {
        if (!c || c->started_ || !c->isEnabled())
            continue;  // one that was switched off meanwhile is listed anew when on
        c->started_ = true;
        guarded("A hook", c->type_->name, [&] { static_cast<Script*>(c.get())->started(); });
    }
    bool gone = false;
    // By index, with the size read anew, since a hook may add scripts. Empty entries are removed
    // after the loop, so that places do not shift during it.
    for (std::size_t i = 0; i < framed_.size(); ++i) {
        Component* c = framed_[i];
        if (!c)
            gone = true;
        else if (c->on && c->started_)
            guarded("A hook", c->type_->name, [&] { static_cast<Script*>(c)->eachFrame(); });
    }
    if (gone) std::erase_if(framed_, [](auto& c) { return !c; });

    schedule.run(now_);
    routines.step();
    tweens.run(now_, realNow_);
    input->forgetFrame();
    if (someoneDied_) buryTheDead();
}

void Client::buryTheDead() {
    // Cleared before the work, so that a death while the dead are being freed can set it again for
    // the next frame.
    someoneDied_ = false;
    // Destructors may run game code that destroys more, so lists are taken out before they are freed.
    std::vector<std::unique_ptr<SceneObject>> dead;
    // Declared after the objects, so at the end of the function these are freed before them.
    std::vector<std::unique_ptr<Component>> deadComponents;
    const auto take = [](auto& from, auto& to) {
        // Stable, so that the living children keep their order.
        auto gone = std::stable_partition(from.begin(), from.end(), [](auto& x) { return x->alive(); });
        std::move(gone, from.end(), std::back_inserter(to));
        from.erase(gone, from.end());
    };
    std::vector<SceneObject*> open{&root};
    while (!open.empty()) {
        auto* o = open.back();
        open.pop_back();
        take(o->children_, dead);
        take(o->components_, deadComponents);
        for (auto& c : o->children_) open.push_back(c.get());
    }
    for (auto& [type, list] : byType_) std::erase_if(list, [](auto& c) { return !c; });
}

SceneObject& Client::prepareScene(std::string name) {
    if (nextScene) nextScene->destroy();  // a newer one takes its place
    auto& holder = root.addChild(std::move(name));
    nextScene = &holder;
    holder.rect = Rect::fill();
    holder.setActive(false);
    return holder;
}

void Client::enterScene(SceneObject& prepared) {
    if (scene_) scene_->destroy();
    scene_ = &prepared;
    // Must come before the scene is switched on: code that this sets off may search for its
    // objects, which stay hidden while nextScene is set.
    nextScene = nullptr;
    prepared.setActive(true);
}

static bool isInNextScene(const SceneObject* o) {
    while (nextScene && o && o != nextScene) o = o->parent();
    return nextScene && o;
}

// The last child is looked at first, with all below it, so of two siblings with the same tag the
// later one is found.
SceneObject* Client::findByTag(std::string_view tag) const {
    std::vector<const SceneObject*> open{&root};
    while (!open.empty()) {
        auto* o = open.back();
        open.pop_back();
        if (o == nextScene) continue;
        if (o->alive() && o->tag == tag) return const_cast<SceneObject*>(o);
        for (auto& c : o->children()) open.push_back(c.get());
    }
    return nullptr;
}

Component* Client::find(const Type& type) {
    auto list = byType_.find(&type);
    if (list == byType_.end()) return nullptr;
    for (auto& c : list->second)
        if (c && !isInNextScene(&c->object())) return c;
    return nullptr;
}

Component* Client::find(std::string_view className) {
    const auto* type = Type::find(className);
    return type ? find(*type) : nullptr;
}

std::string missing(std::string_view className) {
    const std::string name(className);
    return "Could not locate an " + name + " object. \n You have to have exactly one " + name + " in the scene.";
}

// Stands in for a component that the scene lacks. It is built under a switched-off holder and
// remembered, so the problem is reported once for as long as it lives. Everything below the holder
// is then struck from the lists by type, or find would return the spare as if it were the real
// one.
Component& Client::spare(const Type& type) {
    auto& known = spares_[&type];
    if (known) return *known;
    auto& holder = (scene_ ? *scene_ : root).addChild("spares");
    holder.setActive(false);
    auto& made = build(holder, type.name);
    for (auto& c : made.components())
        if (c->type().is(type)) known = c.get();
    for (auto& [t, list] : byType_)
        std::erase_if(list, [&](auto& c) {
            auto* o = c ? &c->object() : nullptr;
            while (o && o != &holder) o = o->parent();
            return o != nullptr;
        });
    log(missing(type.name));
    layoutProblem(holder, missing(type.name));
    return *known;
}

void Client::everyScript(const std::function<void(Script&)>& what) {
    // Gathered before the first call, because a hook may change the tree; each one is checked
    // again just before its turn.
    std::vector<Ref<Component>> all;
    root.gather(all);
    for (auto& c : all)
        if (c && c->isEnabled())
            if (auto* script = dynamic_cast<Script*>(c.get()))
                guarded("A hook", c->type_->name, [&] { what(*script); });
}

// A window says that it is back also when it was only as large as the screen.
void Client::pause(bool away) {
    if (std::exchange(away_, away) == away) return;
    everyScript([&](Script& s) { s.paused(away); });
}

void Client::quit() {
    if (std::exchange(ended, true)) return;
    everyScript([](Script& s) { s.quits(); });
}

int Client::randomInt(int from, int below) {
    // The upper end is left out: randomInt(1, 7) gives 1 to 6. An empty range gives its start,
    // since the distribution must not get a lower bound above the upper.
    return below <= from ? from : std::uniform_int_distribution<int>(from, below - 1)(random);
}
float Client::randomFloat(float from, float to) { return std::uniform_real_distribution<float>(from, to)(random); }

void Client::log(std::string line) {
    if (onLine) onLine(line);
    lines.push_back(std::move(line));
    if (lines.size() > 1000) lines.pop_front();
}

void Client::logFailure(std::string_view what) {
    // Throws the exception now being handled once more to learn its type, so this may be called
    // only from within a catch block; elsewhere it would end the program.
    try {
        throw;
    } catch (const std::exception& e) {
        log(std::string(what) + " with an error: " + e.what());
    } catch (...) {
        log(std::string(what) + " with an error");
    }
}
