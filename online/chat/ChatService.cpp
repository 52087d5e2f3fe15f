/*
 * Serves the chat's requests entirely in memory. read() takes one message: the first from a peer
 * must be a SignIn, which gives him a Line, and later ones go to the matching on() of Inside.
 * These do not send, but append to answers_, which Inside shares by reference. Channels and
 * whispers are kept apart by application. A peer who has gone must be given to forget(), or he
 * remains a member of his channels.
 */
#include "online/chat/ChatService.h"

#include <algorithm>
#include <deque>
#include <set>
#include <utility>

#include "online/chat/messages.h"
#include "online/wire.h"

using namespace chat;

namespace {

using Peer = ChatService::Peer;

constexpr std::size_t maxNameLength = 100, maxMessageBytes = 16 * 1024, maxSubscriptions = 20;
constexpr std::size_t historyKept = 20, maxQuietChannels = 200;
constexpr std::size_t longestKept = 4 * 1024;  // more than anybody types; it would fill the memory

struct Line {
    std::string application, account, name;
    // Equals the number of channels with this peer among their members, so it changes only when
    // such a set does.
    std::size_t subscriptions = 0;
};

struct Channel {
    std::set<Peer> members;
    std::deque<std::pair<std::string, std::string>>
        history;  // senders, and messages as bytes: texts take ten times more
    long lastUse = 0;
};

}  // namespace

struct ChatService::Inside {
    ChatService& service;
    std::vector<Answer>& answers;
    std::map<Peer, Line> lines;
    std::map<std::pair<std::string, std::string>, Channel> channels;  // by application and name
    // Counts up instead of reading a clock: no two channels then share a lastUse, which is the key
    // in dropOldest().
    long uses = 0;

    void tell(Peer to, const Event& event) { answers.push_back({to, wire::pack(event)}); }

    // History outlives the members, but invented channels must not pile up.
    void dropOldest() {
        std::map<long, decltype(channels)::iterator> quiet;  // by their last use
        for (auto c = channels.begin(); c != channels.end(); ++c)
            if (c->second.members.empty()) quiet[c->second.lastUse] = c;
        // Begins with the least recently used: of 203 quiet channels three go, with their history.
        // Erasing from a std::map leaves the other iterators valid.
        for (; quiet.size() > maxQuietChannels; quiet.erase(quiet.begin())) channels.erase(quiet.begin()->second);
    }

    void on(Peer, Line&, SignIn&) { throw BrokenRule{"signed in already"}; }

    void on(Peer peer, Line& line, Subscribe& wanted) {
        Subscribed answer{wanted.channels, {}};
        std::vector<Said> earlier;
        for (auto& name : wanted.channels) {
            const bool accepted =
                !name.empty() && name.size() <= maxNameLength && line.subscriptions < maxSubscriptions;
            answer.accepted.push_back(accepted);
            if (!accepted) continue;
            auto& channel = channels[{line.application, name}];
            channel.lastUse = ++uses;
            // Already a member: accepted again, but not counted or sent the history twice.
            if (!channel.members.insert(peer).second) continue;
            ++line.subscriptions;
            // A negative wish becomes 0. With 20 lines kept and 5 wanted, the loop begins at the
            // sixteenth.
            const auto count = std::min(channel.history.size(), static_cast<std::size_t>(std::max(0, wanted.history)));
            Said said{name, {}, {}};
            for (auto h = channel.history.end() - static_cast<long>(count); h != channel.history.end(); ++h) {
                said.senders.push_back(h->first);
                said.messages.push_back(wire::unpack<ChatTexts>(h->second));
            }
            if (count > 0) earlier.push_back(std::move(said));
        }
        // The answer goes before the history, so the client learns that it is subscribed before
        // the old lines come.
        tell(peer, answer);
        for (auto& said : earlier) tell(peer, said);
    }

    void on(Peer peer, Line& line, Unsubscribe& unwanted) {
        for (auto& name : unwanted.channels) {
            auto channel = channels.find({line.application, name});
            // Names he is not subscribed to are passed over, though the answer repeats them too.
            if (channel != channels.end() && channel->second.members.erase(peer) > 0) --line.subscriptions;
        }
        dropOldest();
        tell(peer, Unsubscribed{std::move(unwanted.channels)});
    }

    void sign(const Line& line, ChatTexts& message) {
        // The size is measured before the service adds its own fields. Those overwrite what the
        // sender wrote under the same names, and sender_user_id is set last, so that nothing
        // replaces it.
        if (wire::pack(message).size() > maxMessageBytes) throw BrokenRule{"message too long"};
        if (service.whoIs)
            for (auto& [key, text] : service.whoIs(line.account)) message[key] = text;
        message["sender_user_id"] = line.account;
    }
    void on(Peer peer, Line& line, Publish& publish) {
        auto found = channels.find({line.application, publish.channel});
        // Only members may write to a channel; anybody else is ignored without an error.
        if (found == channels.end() || !found->second.members.contains(peer)) return;
        auto& channel = found->second;
        channel.lastUse = ++uses;
        sign(line, publish.message);
        // Packed once for all members, the sender among them.
        const auto said = wire::pack(Event(Said{publish.channel, {line.name}, {publish.message}}));
        for (auto member : channel.members) answers.push_back({member, said});
        // The members have it already; a long message is only left out of the history.
        if (said.size() > longestKept) return;
        channel.history.emplace_back(line.name, wire::pack(publish.message));
        if (channel.history.size() > historyKept) channel.history.pop_front();
    }
    void on(Peer, Line& line, Whisper& whisper) {
        sign(line, whisper.message);
        // An account may have several lines, and each of them gets the message. If there is none,
        // it is dropped here without an error.
        for (auto& [peer, other] : lines)
            if (other.account == whisper.account && other.application == line.application)
                tell(peer, Whispered{line.name, whisper.message});
    }
    // To everybody who shares a channel.
    void on(Peer peer, Line& line, SetStatus& set) {
        // A set, so that somebody who shares three channels is told once.
        std::set<Peer> others;
        for (auto& [name, channel] : channels)
            if (channel.members.contains(peer)) others.insert(channel.members.begin(), channel.members.end());
        others.erase(peer);
        for (auto other : others) tell(other, Status{line.name, set.status, set.message});
    }
};

ChatService::ChatService() : inside_(new Inside{*this, answers_}) {}
ChatService::~ChatService() = default;

void ChatService::read(Peer peer, std::string_view message) {
    auto& lines = inside_->lines;
    auto request = wire::unpack<Request>(message);
    if (auto line = lines.find(peer); line != lines.end())
        return std::visit([&](auto& what) { inside_->on(peer, line->second, what); }, request);
    auto* signIn = std::get_if<SignIn>(&request);
    if (!signIn) throw BrokenRule{"not signed in"};
    if (std::max(signIn->name.size(), signIn->application.size()) > maxNameLength) throw BrokenRule{"name too long"};
    // The right side is evaluated first, so if signIn() throws, no line is left behind for the
    // peer.
    lines[peer] = {signIn->application, this->signIn(peer, signIn->token), signIn->name};
    inside_->tell(peer, Welcome{});
}

// Who did it himself has it in his answer, but for another device of his.
std::vector<LineService::Answer> ChatService::tellNews(const std::string& account, bool bItself) {
    if (bItself && linesOf(account).size() < 2) return {};
    for (auto& [peer, line] : inside_->lines)
        if (line.account == account) inside_->tell(peer, Said{std::string(news), {}, {}});
    // Hands the answers over and leaves the member empty, so that they do not go out again with
    // later ones.
    return std::exchange(answers_, {});
}

void ChatService::forget(Peer peer) {
    for (auto& [name, channel] : inside_->channels) channel.members.erase(peer);
    // Comes after the erasing, which may have left more channels without members.
    inside_->dropOldest();
    inside_->lines.erase(peer);
}

std::string ChatService::refusal(const std::string& why) const { return wire::pack(Event(Refused{why})); }
