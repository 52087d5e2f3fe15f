#pragma once
#include <functional>
#include <map>
#include <string>

// The service that brings notices to a phone while the game is closed. A desktop is not registered there.
class PushService {
public:
    virtual ~PushService() = default;
    virtual void start(const std::string& /*applicationId*/) {}
    virtual void showWhileOpen(bool) {}  // notices that come while the game is in front
    virtual void shareLocation(bool) {}
    struct State {
        std::string permission;
        bool subscribed = false;
        std::string userId;
    };
    virtual void watch(std::function<void(const State&)>) {}  // told of every change
    virtual std::string userId() const { return {}; }
    virtual std::string token() const { return {}; }  // empty: the device is not registered
    virtual void tag(const std::map<std::string, std::string>&) {}
    virtual void registerEmail(const std::string&) {}
    using Posted = std::function<void(bool good, const std::string& answer)>;
    virtual void post(const std::string& /*json*/, Posted) {}
};
