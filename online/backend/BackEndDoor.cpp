/*
 * Serves HTTP with one thread for all connections and a few more for the answers. The first polls
 * the sockets, gathers bytes until a request is whole and puts it into one of two queues. A thread
 * of that queue takes it out, calls `answer` without the lock, lays the result into `answered` and
 * rings the bell, and the first thread sends it. State and buffers of a connection are touched by
 * the serving thread alone and need no lock; the queues and `answered` are shared and need it.
 */
#include "online/backend/BackEndDoor.h"
#include "engine/storage/unicode.h"

#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <charconv>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <optional>
#include <thread>
#include <vector>

using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

static constexpr std::size_t longestHead = 64 * 1024, longestBody = 256 * 1024, mostHeaders = 100;
// The time to ask runs from the connection to the whole request. Bytes that arrive meanwhile do
// not prolong it, so who sends one now and then is dropped all the same.
static constexpr auto timeToAsk = 10s, timeToRead = 30s, timeToHangUp = 1s;
static constexpr std::size_t callersAtOnce = 500;
// A phone asks up to a dozen things at once, and a café has many phones.
static constexpr std::ptrdiff_t callersOfOneAddress = 100;
static constexpr int answerers = 8;         // most of their time they wait for each other
static constexpr int passwordCheckers = 2;  // each takes a core for long: whoever guesses holds up none but his like
// At a time, so that many requests of one hold up nobody else's. Nor do those of many accounts that one has opened: an
// address gets half of the answerers.
static constexpr int answersOfOneAsker = 2;

namespace {

// Held by the list of connections, by a queue and by the thread that answers. The socket is closed
// when the last of them lets go, so its number cannot pass to a new connection while an old
// request is still in work.
struct Caller {
    Port::Caller who;
    Clock::time_point until = Clock::now() + timeToAsk;
    // He asks until his request is whole, waits for the answer, reads until it is sent, and hangs
    // up. A bad request leads from Asks straight to Reads.
    enum { Asks, Waits, Reads, HangsUp } state = Asks;
    std::string in, out;
    std::size_t sent = 0;

    ~Caller() { ::close(who.socket); }
    void becomes(decltype(state) next, Clock::duration time) { state = next, until = Clock::now() + time; }
    void gets(int status, const std::string& body) {
        // An answer carries no type of its own, so its first bytes tell. A refusal is plain text
        // whatever it holds.
        const char* kind = status != 200                 ? "text/plain; charset=utf-8"
                           : body.starts_with("\x89PNG") ? "image/png"
                           : body.starts_with("<html>")  ? "text/html; charset=utf-8"
                                                         : "application/json";
        // Added to `out`, not put in its place: a "100 Continue" may not have gone out whole yet.
        out += "HTTP/1.1 " + std::to_string(status) + (status == 200 ? " OK" : " Refused") +
               "\r\nContent-Type: " + kind + "\r\nContent-Length: " + std::to_string(body.size()) +
               "\r\nConnection: close\r\n\r\n" + body;
        becomes(Reads, timeToRead);
    }
};

struct BadRequest {
    int status;
    const char* why;
};

// The request that stands in `in`, once it is whole.
std::optional<WebRequest> requestOf(Caller& caller) {
    const std::string_view all = caller.in;
    const auto end = all.find("\r\n\r\n");
    // Without a blank line `end` is npos, the greatest number, and what has come so far counts:
    // 65537 bytes without an end are refused, not gathered further.
    if (std::min(end, all.size()) > longestHead) throw BadRequest{431, "This request is too large."};
    if (end == all.npos) return {};

    const auto firstLine = all.substr(0, all.find("\r\n"));
    // In "GET /v1/x HTTP/1.1" these are 3 and 9, and the path is the five characters between. With
    // one space or none they are equal, and that is refused before `substr` could throw at npos.
    const auto one = firstLine.find(' '), two = firstLine.rfind(' ');
    if (one == two || !firstLine.substr(two).starts_with(" HTTP/1.")) throw BadRequest{400, "This is no request."};

    WebRequest request;
    std::string_view host;
    std::size_t length = 0;
    bool asksFirst = false;
    for (auto at = firstLine.size() + 2; at < end;) {
        if (request.headers.size() == mostHeaders) throw BadRequest{431, "This request is too large."};
        const auto line = all.substr(at, all.find("\r\n", at) - at);
        at += line.size() + 2;
        const auto colon = std::min(line.find(':'), line.size());
        const auto name = lower(std::string(line.substr(0, colon)));
        const auto value = trimmed(line.substr(std::min(colon + 1, line.size())));
        if (name == "transfer-encoding" || name == "content-encoding") throw BadRequest{415, "Only plain requests."};
        if (name == "content-length") {
            // The value has to be a number to its last character: an empty one, "-1" and "12x" are
            // refused as well as one that is too large.
            const auto [stop, error] = std::from_chars(value.data(), value.data() + value.size(), length);
            if (error != std::errc() || stop != value.data() + value.size() || length > longestBody)
                throw BadRequest{413, "This request is too large."};
        }
        if (name == "host") host = value;
        if (name == "expect") asksFirst = true;
        // What a request itself says as "caller" is left out, so that the one added below, with
        // the address of the connection, is the only one.
        if (name != "caller") request.headers.emplace_back(name, value);
    }
    // With the blank line at 100 and a length of 20, 124 bytes are needed. What comes after them
    // is ignored, as a connection carries one request.
    if (all.size() < end + 4 + length) {
        // Some wait for this before they send a body.
        if (asksFirst && all.size() == end + 4 && caller.out.empty()) caller.out = "HTTP/1.1 100 Continue\r\n\r\n";
        return {};
    }
    request.method = firstLine.substr(0, one);
    request.url = "http://" + std::string(host) + std::string(firstLine.substr(one + 1, two - one - 1));
    request.headers.emplace_back("caller", caller.who.address);
    request.body = all.substr(end + 4, length);
    return request;
}

}  // namespace

struct BackEndDoor::Inside {
    Port port;
    BackEndDoor::Answer answer;
    int bell = ::eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC);  // rings when an answer is there

    struct Asked {
        std::shared_ptr<Caller> caller;
        WebRequest request;
        std::string asker;  // by his session, or else by his address
    };
    struct Queue {
        int threads;
        std::deque<Asked> asked;
        // An asker without a session goes by his bare address. The "at " before the other key
        // keeps the two counts apart.
        std::map<std::string, int> answering;  // by asker, and by address
        std::condition_variable any;

        // The first request whose asker and address are both below their limits; one address gets
        // four of the eight usual threads and one of the two for passwords. Those passed over keep
        // their place. Needs the lock.
        auto next() {
            const auto isFree = [&](const std::string& whose, int most) {
                const auto his = answering.find(whose);
                return his == answering.end() || his->second < most;
            };
            return std::ranges::find_if(asked, [&](auto& one) {
                return isFree(one.asker, answersOfOneAsker) && isFree("at " + one.caller->who.address, threads / 2);
            });
        }
    };
    std::mutex lock;
    Queue usual{answerers}, passwords{passwordCheckers};
    std::vector<std::pair<std::shared_ptr<Caller>, BackEnd::Answer>> answered;
    std::atomic<bool> ends = false;
    std::vector<std::thread> threads;

    void answers(Queue& queue) {
        for (;;) {
            std::unique_lock hold(lock);
            // A thread that has finished looks here again before it sleeps, so a request held back
            // by the counts it has just lowered is taken without a new notification.
            queue.any.wait(hold, [&] { return ends || queue.next() != queue.asked.end(); });
            if (ends) return;
            const auto next = queue.next();
            auto [caller, request, asker] = std::move(*next);
            // Erased before the lock is let go: a request pushed meanwhile would make the iterator
            // invalid.
            queue.asked.erase(next);
            const std::string address = "at " + caller->who.address;
            ++queue.answering[asker];
            ++queue.answering[address];
            hold.unlock();
            auto given = answer(request);
            hold.lock();
            for (auto& whose : {asker, address})
                if (--queue.answering[whose] == 0) queue.answering.erase(whose);
            answered.emplace_back(std::move(caller), std::move(given));
            ::eventfd_write(bell, 1);
        }
    }

    void serves() {
        std::vector<std::shared_ptr<Caller>> callers;
        std::vector<pollfd> sockets;
        while (!ends) {
            // The port and the bell come first, so the socket of `callers[i]` is at i + 2.
            sockets.assign({{port.socket(), POLLIN, 0}, {bell, POLLIN, 0}});
            for (auto& c : callers) {
                const bool listens = c->state == Caller::Asks || c->state == Caller::HangsUp;
                const bool speaks = c->sent < c->out.size();
                // Who only waits is left out: poll would tell without end that he has hung up.
                sockets.push_back({listens || speaks ? c->who.socket : -1,
                                   static_cast<short>((listens ? POLLIN : 0) | (speaks ? POLLOUT : 0)), 0});
            }
            ::poll(sockets.data(), sockets.size(), callers.empty() ? -1 : 100);

            // The bell is silenced before the answers are taken. The other way round, an answer
            // laid down in between would lose its ring and lie until poll wakes for something
            // else.
            eventfd_t rings;
            ::eventfd_read(bell, &rings);
            {
                std::lock_guard hold(lock);
                for (auto& [caller, given] : answered) caller->gets(given.status, given.body);
                answered.clear();
            }
            const auto now = Clock::now();
            // Dropped callers leave a null until the loop is over; erasing at once would shift the
            // list against `sockets`. New ones are accepted afterwards for the same reason.
            for (std::size_t i = 0; i < callers.size(); ++i)
                if (now > callers[i]->until || (sockets[i + 2].revents & POLLIN && !hears(callers[i])) ||
                    !says(*callers[i]))
                    callers[i].reset();
            std::erase(callers, nullptr);

            for (Port::Caller who; (who = port.accept()).socket >= 0;) {
                // Wrapped before it is counted, so that the socket of one who is turned away is
                // closed by the destructor.
                auto caller = std::make_shared<Caller>(who);
                const auto others = std::count_if(callers.begin(), callers.end(),
                                                  [&](auto& c) { return c->who.address == who.address; });
                if (callers.size() < callersAtOnce && (who.fromHere || others < callersOfOneAddress))
                    callers.push_back(std::move(caller));
            }
        }
    }

    // These say whether the connection goes on.
    bool hears(const std::shared_ptr<Caller>& caller) {
        char part[16 * 1024];
        const auto got = ::recv(caller->who.socket, part, sizeof part, 0);
        if (got < 0) return errno == EAGAIN || errno == EINTR;
        if (got == 0) return false;
        if (caller->state != Caller::Asks) return true;  // what else he sends is of no interest
        caller->in.append(part, static_cast<std::size_t>(got));
        try {
            if (auto request = requestOf(*caller)) {
                // If this time runs out he is dropped, but his request stays in the queue and is
                // still answered.
                caller->becomes(Caller::Waits, timeToRead);
                auto& queue = BackEnd::needsPasswordWork(*request) ? passwords : usual;
                std::lock_guard hold(lock);
                const auto session =
                    std::ranges::find(request->headers, "x-auth-token", [](auto& h) { return h.first; });
                // A copy, since the request that `session` points into is moved away in the next
                // line.
                const auto asker = session == request->headers.end() ? caller->who.address : session->second;
                queue.asked.push_back({caller, std::move(*request), asker});
                queue.any.notify_one();
            }
        } catch (const BadRequest& bad) {
            caller->gets(bad.status, bad.why);
        }
        return true;
    }
    static bool says(Caller& caller) {
        while (caller.sent < caller.out.size()) {
            // MSG_NOSIGNAL turns a broken connection into an error here; otherwise SIGPIPE would
            // end the whole process. What does not fit now stays in `out` for a later round.
            const auto sent = ::send(caller.who.socket, caller.out.data() + caller.sent,
                                     caller.out.size() - caller.sent, MSG_NOSIGNAL);
            if (sent < 0) return errno == EAGAIN || errno == EINTR;
            caller.sent += static_cast<std::size_t>(sent);
        }
        // Everything is sent. After a mere "100 Continue" he is still asking, and the connection
        // stays as it is.
        if (caller.state != Caller::Reads) return true;
        // Whoever is still sending would lose the answer if the line were cut now.
        ::shutdown(caller.who.socket, SHUT_WR);
        caller.becomes(Caller::HangsUp, timeToHangUp);
        return true;
    }
};

BackEndDoor::BackEndDoor(Port port, Answer answer) : inside_(new Inside{std::move(port), std::move(answer)}) {
    auto& inside = *inside_;
    inside.threads.emplace_back([&inside] { inside.serves(); });
    for (auto* queue : {&inside.usual, &inside.passwords})
        for (int i = 0; i < queue->threads; ++i)
            inside.threads.emplace_back([&inside, queue] { inside.answers(*queue); });
}

BackEndDoor::~BackEndDoor() {
    {
        // Set under the lock: a thread that has just found nothing to do, but does not sleep yet,
        // would otherwise miss the notification.
        std::lock_guard hold(inside_->lock);
        inside_->ends = true;
    }
    for (auto* queue : {&inside_->usual, &inside_->passwords}) queue->any.notify_all();
    ::eventfd_write(inside_->bell, 1);
    // Answers in work are finished first, those still queued are not begun. The bell is closed
    // after this, as the threads use it to the end.
    for (auto& thread : inside_->threads) thread.join();
    ::close(inside_->bell);
}

int BackEndDoor::port() const { return inside_->port.number(); }
