/*
 * Keeps which account each line is signed in to, and turns what happens to a line into messages.
 * receive, lost, refuse and dismiss collect them in answers_ and hand the whole list out, so
 * nothing is left over for the next call. A line that is closed also goes into refused_, which the
 * carrier fetches after it has sent the answers.
 */
#include "online/LineService.h"

#include <utility>

#include "online/wire.h"

// A phone whose line broke comes back before the old one is known to be dead, perhaps more than once.
static constexpr std::size_t linesOfOneAccount = 4;

std::vector<LineService::Answer> LineService::receive(Peer peer, std::string_view message) {
    try {
        read(peer, message);
    } catch (const BrokenRule& broken) {
        close(peer, broken.why);
    } catch (const wire::BadMessage& bad) {
        close(peer, bad.what());
    } catch (const std::exception& error) {  // the back-end's, for example: one line ends, the house stands
        if (log) log(std::string("A message ended with an error: ") + error.what());
        close(peer, "something went wrong");
    }
    return std::exchange(answers_, {});
}

std::vector<LineService::Answer> LineService::lost(Peer peer) {
    drop(peer);
    return std::exchange(answers_, {});
}

std::vector<LineService::Answer> LineService::refuse(Peer peer, const std::string& why) {
    close(peer, why);
    return std::exchange(answers_, {});
}

std::vector<LineService::Answer> LineService::dismiss(const std::string& account, const std::string& why) {
    // linesOf gives a copy, as close takes entries out of lines_.
    for (auto peer : linesOf(account)) close(peer, why);
    return std::exchange(answers_, {});
}

std::vector<LineService::Peer> LineService::refused() { return std::exchange(refused_, {}); }

void LineService::close(Peer peer, const std::string& why) {
    drop(peer);
    answers_.push_back({peer, refusal(why)});
    refused_.push_back(peer);
}

void LineService::drop(Peer peer) {
    // linesOf still finds the peer while forget runs.
    forget(peer);
    if (const auto account = accounts_.extract(peer)) lines_.erase({account.mapped(), peer});
}

std::vector<LineService::Peer> LineService::linesOf(const std::string& account) const {
    std::vector<Peer> lines;
    // The pairs sort by account, then by number, so the first one found is the oldest line.
    for (auto line = lines_.lower_bound({account, 0}); line != lines_.end() && line->first == account; ++line)
        lines.push_back(line->second);
    return lines;
}

std::string LineService::signIn(Peer peer, const std::string& token) {
    auto account = userOf ? userOf(token) : "";
    if (account.empty()) throw BrokenRule{"unknown session"};
    if (const auto lines = linesOf(account); lines.size() >= linesOfOneAccount)
        close(lines.front(), "signed in elsewhere");
    accounts_[peer] = account;
    lines_.emplace(account, peer);
    return account;
}
