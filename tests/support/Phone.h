#pragma once
#include <functional>
#include <memory>
#include <string>
#include <type_traits>

#include "client/account/OV_Player.h"
#include "client/text/Localisation.h"
#include "engine/interface/input.h"
#include "engine/scene/client.h"
#include "tests/support/Stage.h"

// One client in a test, used as a person uses a phone. Everything that takes time moves the clock of its stage.
class Phone {
public:
    struct Options {
        std::string scene = "Menu";    // "PreSplashMenu" starts from the very beginning
        std::string folder;            // empty: a new installation
        std::string device;            // its identifier; empty: one of its own
        std::string bot;               // plays this game by itself; "any": the one to which it is called
        std::string place = "Yangon";  // where a bot looks for a table
        ELanguage language = ELanguage::English;
    };

    Phone() : Phone(Options{}) {}
    explicit Phone(Options);  // alone on a stage of its own
    explicit Phone(Stage&);
    Phone(Stage&, Options);
    ~Phone();
    Phone(const Phone&) = delete;

    Stage& stage() { return stage_; }
    int number() const { return number_; }  // among the clients of the services

    // Taps the object of this name, or the widget with this text on it; the nth of several. Fails when it is absent,
    // hidden, covered or off; waits until it takes taps.
    void taps(const std::string& what, int nth = 0);
    bool couldTap(const std::string& what, int nth = 0);
    void types(const std::string& text);
    void presses(Key);
    void settlesIn();  // answers what the hub asks a new player: the terms, a nickname; the rest it puts away
    void drags(Vec2 from, Vec2 to, double seconds = 0.3);

    bool sees(const std::string& text);          // somewhere on the screen
    bool seesObject(const std::string& name);    // an object of this name
    std::string reads(const std::string& name);  // the text on the object of this name
    OV_Player player();                          // who is signed in, as the phone knows him

    void picture(const std::string& name);  // of its screen, as build/pictures/<name>.png

    void waits(double seconds) { stage_.advance(seconds); }
    // These fail when it does not come true in time.
    void waitsUntil(std::function<bool()> test, double atMost = 30);
    void waitsToSee(const std::string& text, double atMost = 30);
    void waitsForObject(const std::string& name, double atMost = 30);

    // Runs this on the client, between two frames.
    template <class F>
    auto does(F what) {
        using R = std::invoke_result_t<F>;
        if constexpr (std::is_void_v<R>) {
            runs(what);
        } else {
            R result{};
            runs([&] { result = what(); });
            return result;
        }
    }

    void signsIn();  // as a guest, through the screens, up to the hub
    void signsIn(const std::string& username, const std::string& password);

    void gets(const std::string& money, std::int64_t amount);  // the house gives it; a negative amount takes

    void sleeps();  // the app goes to the background; its frames go on
    void wakes();
    void freezes(bool on = true);  // the whole app stands still, as phones do with one in the background
    void restarts();               // the app ends and starts anew, on the same device
    void dies();                   // its process is killed
    void losesConnection(bool off = true) { stage_.services.cut(number_, off); }

private:
    void begin();
    void end();
    void runs(const std::function<void()>&);
    void waitsFor(const std::string& what, const std::function<bool()>& test, double atMost);

    std::unique_ptr<Stage> ownStage_;
    Stage& stage_;
    Options options_;
    int number_ = 0;
    ClientThread* thread_ = nullptr;
    std::unique_ptr<Client> client_;  // made and freed on its thread
};
