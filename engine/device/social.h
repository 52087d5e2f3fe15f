#pragma once
#include <functional>
#include <string>
#include <vector>

// The social network's component on a phone. This one stands for a device without it: every dialog counts as cancelled.
class SocialNetwork {
public:
    struct Link {
        std::string address, title, description, picture;
    };
    using Reply = std::function<void(const std::string& json, const std::string& error)>;

    virtual ~SocialNetwork() = default;
    virtual bool exists() const { return false; }
    // With each main scene: starts the component, or tells it that the game is active again. It reports when its own
    // screens cover the game, and when they are gone.
    virtual void start(std::function<void(bool covered)>) {}
    virtual std::string userId() const { return {}; }  // empty: nobody is signed in there
    virtual std::string token() const { return {}; }
    virtual std::vector<std::string> permissions() const { return {}; }
    virtual void signIn(std::vector<std::string> /*permissions*/, std::function<void()> done) { done(); }
    virtual void signOut() {}
    virtual void query(const std::string& /*path*/, Reply reply) { reply({}, "There is no social network."); }
    virtual void share(const Link&, std::function<void(bool shared)> done) { done(false); }
    // Only friends who do not play yet. Some networks do not tell whom the player has chosen.
    using Invited = std::function<void(bool sent, std::vector<std::string> ids)>;
    virtual void invite(const std::string& /*message*/, Invited done) { done(false, {}); }
};
