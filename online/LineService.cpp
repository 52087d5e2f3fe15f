#include "online/LineService.h"

#include <utility>

#include "online/wire.h"

std::vector<LineService::Answer> LineService::receive(Peer peer, std::string_view message) {
    const auto refuse = [&](const std::string& why) {
        forget(peer);
        answers_.push_back({peer, refusal(why)});
        refused_.push_back(peer);
    };
    try {
        read(peer, message);
    } catch (const BrokenRule& broken) {
        refuse(broken.why);
    } catch (const wire::BadMessage& bad) {
        refuse(bad.what());
    }
    return std::exchange(answers_, {});
}

std::vector<LineService::Answer> LineService::lost(Peer peer) {
    forget(peer);
    return std::exchange(answers_, {});
}

std::vector<LineService::Peer> LineService::refused() { return std::exchange(refused_, {}); }

std::string LineService::accountOf(const std::string& token) const {
    auto account = userOf ? userOf(token) : "";
    if (account.empty()) throw BrokenRule{"unknown session"};
    return account;
}
