#pragma once
#include <functional>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// A service whose clients each hold a line to it. No sockets in here: a message goes in, messages to some of the lines
// come out. Not safe for several threads at once; who carries the messages sees to that.
class LineService {
public:
    using Peer = int;  // later lines have higher numbers
    struct Answer {
        Peer to;
        std::string message;
    };

    LineService() = default;
    LineService(const LineService&) = delete;
    virtual ~LineService() = default;
    // The account of a session; empty: unknown.
    std::function<std::string(const std::string& token)> userOf;
    std::function<void(const std::string& line)> log;

    std::vector<Answer> receive(Peer, std::string_view message);
    std::vector<Answer> lost(Peer);                                                   // its line has gone
    std::vector<Answer> refuse(Peer, const std::string& why);                         // for whatever its carrier found
    std::vector<Answer> dismiss(const std::string& account, const std::string& why);  // with all its lines
    bool isHere(const std::string& account) const { return !linesOf(account).empty(); }
    // The peers whose line is to be closed after the answers are sent: they broke the rules.
    std::vector<Peer> refused();

protected:
    struct BrokenRule {
        std::string why;
    };
    virtual void read(Peer, std::string_view message) = 0;
    virtual void forget(Peer) = 0;
    virtual std::string refusal(const std::string& why) const = 0;  // as a message
    // The account that this line belongs to from now on.
    std::string signIn(Peer, const std::string& token);
    std::vector<Peer> linesOf(const std::string& account) const;  // the oldest first

    std::vector<Answer> answers_;

private:
    void close(Peer, const std::string& why);
    void drop(Peer);

    std::map<Peer, std::string> accounts_;
    std::set<std::pair<std::string, Peer>> lines_;  // the same, by account: lists ask for each of their people
    std::vector<Peer> refused_;
};
