#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// A service whose clients each hold a line to it. No sockets in here: a message goes in, messages to some of the lines
// come out. Not safe for several threads at once; who carries the messages sees to that.
class LineService {
public:
    using Peer = int;
    struct Answer {
        Peer to;
        std::string message;
    };

    LineService() = default;
    LineService(const LineService&) = delete;
    virtual ~LineService() = default;
    // The account of a session; empty: unknown.
    std::function<std::string(const std::string& token)> userOf;

    std::vector<Answer> receive(Peer, std::string_view message);
    std::vector<Answer> lost(Peer);  // its line has gone
    // The peers whose line is to be closed after the answers are sent: they broke the rules.
    std::vector<Peer> refused();

protected:
    struct BrokenRule {
        std::string why;
    };
    virtual void read(Peer, std::string_view message) = 0;
    virtual void forget(Peer) = 0;
    virtual std::string refusal(const std::string& why) const = 0;  // as a message
    std::string accountOf(const std::string& token) const;

    std::vector<Answer> answers_;

private:
    std::vector<Peer> refused_;
};
