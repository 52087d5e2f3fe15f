#pragma once
#include <chrono>
#include <deque>
#include <functional>
#include <memory>
#include <random>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/scene/script.h"
#include "engine/time/background.h"

class Device;
class Input;
class Settings;
class Sound;
class Web;

// One running client: one thread, one scene, one clock. It never changes its thread, and every new client gets a new
// one; so whatever is static in the game is thread_local.
class Client {
public:
    Client();
    ~Client();
    Client(const Client&) = delete;
    Client& operator=(const Client&) = delete;

    void frame(double length);

    // ---- time
    double now() const { return now_; }          // game time in seconds; stands still while timeScale is 0
    double realNow() const { return realNow_; }  // seconds since the start
    float delta() const { return delta_; }       // game time of this frame
    float realDelta() const { return realDelta_; }
    std::chrono::system_clock::time_point utc() const;
    float timeScale = 1;
    std::chrono::system_clock::time_point startedAt = std::chrono::system_clock::now();
    bool handSet = false;  // the clock is moved by hand: background work is waited for, so that runs repeat exactly

    // ---- the scene
    SceneObject root;
    // An empty, switched-off scene to build below; `enterScene` wakes it whole and ends the one before.
    SceneObject& prepareScene(std::string name);
    void enterScene(SceneObject& prepared);
    SceneObject* scene() const { return scene_; }
    std::function<bool()> sceneWork;  // prepares the next scene, a little each frame; false when it is done
    void keep(SceneObject& o) { o.moveTo(root); }  // survives a change of scene
    SceneObject* findByTag(std::string_view tag) const;
    // The first living component of this class or of a subclass, hidden ones included.
    Component* find(const Type&);
    Component* find(std::string_view className);
    // For the() only: one that lies switched off in the scene, and is found in no other way.
    Component& spare(const Type&);

    // ---- the app
    void pause(bool away);  // to the background, and back
    void quit();
    bool ended = false;
    // What brings messages from outside; asked before any hook of a frame.
    std::vector<std::function<void()>> incoming;

    // ---- chance of this client's own, seeded by the system or by a test
    std::mt19937_64 random{std::random_device{}()};
    int randomInt(int from, int below);
    float randomFloat(float from, float to);

    // ---- what it uses; set before the first frame
    std::unique_ptr<Input> input;
    std::unique_ptr<Settings> settings;
    std::unique_ptr<Web> web;
    std::unique_ptr<Device> device;
    std::unique_ptr<Sound> sound;
    std::string dataFolder;  // the game's own files

    // ---- the log; no secret may reach it
    void log(std::string line);
    void logFailure(std::string_view what);  // inside a catch: adds the error's own text
    std::deque<std::string> lines;           // the last thousand
    std::function<void(const std::string&)> onLine;

    Schedule schedule;
    Tweens tweens;
    Routines routines;
    Background background;

private:
    friend class Component;
    friend class SceneObject;
    void everyScript(const std::function<void(Script&)>&);
    void buryTheDead();

    double now_ = 0, realNow_ = 0;
    float delta_ = 0, realDelta_ = 0;
    Ref<SceneObject> scene_;
    std::unordered_map<const Type*, std::vector<Ref<Component>>> byType_;
    std::unordered_map<const Type*, Ref<Component>> spares_;
    std::vector<Ref<Component>> starting_, framed_;
    bool someoneDied_ = false, away_ = false;
};

Client& client();  // of this thread

std::string missing(std::string_view className);  // the log's line

// The one object of class T or of a subclass, where it may be missing. With an empty name its absence is no matter for
// the log.
template <class T>
T* sceneSingleton(std::string_view calledAs = typeOf<T>().name) {
    auto* found = static_cast<T*>(client().find(typeOf<T>()));
    if (!found && !calledAs.empty()) client().log(missing(calledAs));
    return found;
}

// The same where it is always there. Should it be missing all the same, then a spare takes the calls and shows nothing;
// the log says so once, and a test fails.
template <class T>
T& the() {
    auto* found = client().find(typeOf<T>());
    return static_cast<T&>(found ? *found : client().spare(typeOf<T>()));
}
