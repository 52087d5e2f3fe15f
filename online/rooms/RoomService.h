#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// The room service: one ordered log for each room. It applies each message, stamps the real sender and passes it on.
// No sockets in here. Not safe for several threads at once; its door sees to that.
class RoomService {
public:
    using Peer = int;
    struct Answer {
        Peer to;
        std::string message;
    };

    RoomService();
    ~RoomService();
    std::function<std::string(const std::string& token)> userOf;  // empty: unknown

    std::vector<Answer> receive(Peer, std::string_view message);
    std::vector<Answer> lost(Peer);  // its line has gone
    // The peers whose line is to be closed after the answers are sent: they broke the rules.
    std::vector<Peer> refused();

private:
    struct Inside;
    std::unique_ptr<Inside> inside_;
};
