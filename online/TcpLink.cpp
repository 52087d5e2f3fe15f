/*
 * Carries messages over one non-blocking TCP stream, for the calling end as well as the called
 * one. Messages to go gather in out_ and are written as far as the socket takes them; what arrives
 * gathers in in_ and is cut back into messages. Only receive reads the socket, takes over a
 * finished connection and starts signs of life, so the owner has to call it again and again. After
 * the stream's end, whole messages already read can still be taken.
 */
#include "online/TcpLink.h"

#include <fcntl.h>
#include <netdb.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdint>
#include <cstring>
#include <thread>
#include <utility>

using namespace std::chrono_literals;

static constexpr std::size_t fromCaller = 64 * 1024, fromService = 4 * 1024 * 1024;  // the longest message, in bytes
static constexpr std::size_t bytesInASecond = 1024 * 1024, unsentAllowed = 2 * 1024 * 1024;

// Looking up a name and connecting may take seconds, so they have a thread of their own, which may outlive the link.
struct TcpLink::Dialling {
    // Both are below zero, so a socket of zero or more is a real one that nobody has taken over,
    // and the destructor closes it.
    static constexpr int none = -1, failed = -2;
    std::atomic<int> socket = none;
    ~Dialling() {
        if (socket >= 0) ::close(socket);
    }
};

// Tries each address of the name in turn until one connects. On Linux the send timeout also bounds
// connect, so an address that doesn't answer costs about five seconds. Gives -1 when none
// connects.
static int dial(const std::string& host, int port) {
    addrinfo wanted{}, *found = nullptr;
    wanted.ai_socktype = SOCK_STREAM;
    if (getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &found) != 0) return -1;
    int connected = -1;
    for (auto* a = found; a && connected < 0; a = a->ai_next) {
        const int s = ::socket(a->ai_family, a->ai_socktype | SOCK_CLOEXEC, a->ai_protocol);
        const timeval patience{5, 0};
        setsockopt(s, SOL_SOCKET, SO_SNDTIMEO, &patience, sizeof patience);
        if (::connect(s, a->ai_addr, a->ai_addrlen) == 0)
            connected = s;
        else if (s >= 0)
            ::close(s);
    }
    freeaddrinfo(found);
    return connected;
}

// read and flush may go on until the socket would block; a blocking one would hold the thread
// there.
static void prepare(int socket) {
    const int on = 1;
    setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    fcntl(socket, F_SETFL, fcntl(socket, F_GETFL) | O_NONBLOCK);
}

TcpLink::TcpLink(std::string host, int port) : caller_(true), dialling_(std::make_shared<Dialling>()) {
    std::thread([host = std::move(host), port, dialling = dialling_] {
        const int socket = dial(host, port);
        dialling->socket = socket < 0 ? Dialling::failed : socket;
    }).detach();
}

TcpLink::TcpLink(int socket, int messagesInASecond)
    : caller_(false), messagesInASecond_(messagesInASecond), socket_(socket) {
    prepare(socket);
}

TcpLink::~TcpLink() {
    flush();
    if (socket_ >= 0) ::close(socket_);
}

bool TcpLink::lost() const { return broken_ || Clock::now() - heard_ > 1s * silenceAllowed; }

// The length goes first, as four bytes in this machine's order: a message of 5 bytes takes 9.
// Nothing is sent here; flush does that.
void TcpLink::put(std::string_view message) {
    const auto length = static_cast<std::uint32_t>(message.size());
    out_.append(reinterpret_cast<const char*>(&length), sizeof length);
    out_ += message;
    if (out_.size() > unsentAllowed) broken_ = true;
}

void TcpLink::send(std::string message) {
    put(message);
    flush();
}

void TcpLink::flush() {
    while (!out_.empty() && socket_ >= 0 && !broken_) {
        const auto sent = ::send(socket_, out_.data(), out_.size(), MSG_NOSIGNAL);
        if (sent < 0) {
            if (errno == EAGAIN || errno == EINTR) return;
            out_.clear();  // nobody hears any more; what he said last is still to be read, and after it the end is
        } else {
            out_.erase(0, static_cast<std::size_t>(sent));
        }
    }
}

// At most 16 parts of 64 KiB, so 1 MiB, are read in one call, and a part that isn't full means
// that no more waits just now.
void TcpLink::read() {
    in_.erase(0, std::exchange(taken_, 0));
    char part[64 * 1024];
    for (int i = 0; i < 16 && !broken_; ++i) {
        const auto got = ::recv(socket_, part, sizeof part, 0);
        if (got < 0 && (errno == EAGAIN || errno == EINTR)) return;
        if (got <= 0)
            broken_ = true;
        else
            in_.append(part, static_cast<std::size_t>(got));
        if (got < static_cast<ssize_t>(sizeof part)) return;
    }
}

bool TcpLink::tooMuch(std::size_t length) {
    heard_ = Clock::now();
    if (heard_ - counted_ > 1s) {
        counted_ = heard_;
        messages_ = 0;
        bytes_ = 0;
    }
    ++messages_;
    bytes_ += length;
    return !caller_ && (messages_ > messagesInASecond_ || bytes_ > bytesInASecond);
}

// The next whole message of what has been read. Signs of life are answered or measured on the way.
bool TcpLink::take(std::string& message) {
    for (std::uint32_t length; in_.size() - taken_ >= sizeof length;) {
        std::memcpy(&length, in_.data() + taken_, sizeof length);
        const bool tooLong = length > (caller_ ? fromService : fromCaller);
        // An unfinished message stays where it is until more comes; one too long is refused by its
        // length alone, before its bytes are gathered.
        if (!tooLong && in_.size() - taken_ - sizeof length < length) return false;
        if (tooLong || tooMuch(length)) {
            broken_ = true;
            in_.clear();
            taken_ = 0;
            return false;
        }
        message.assign(in_, taken_ + sizeof length, length);
        taken_ += sizeof length + length;
        if (length > 0) return true;
        if (caller_)
            roundTrip_ = sinceSign(), signAwaited_ = false;
        else
            put({});
    }
    return false;
}

int TcpLink::sinceSign() const {
    return static_cast<int>(std::chrono::round<std::chrono::milliseconds>(Clock::now() - signSent_).count());
}
// While a sign is out, its age counts once it exceeds the last measurement: 40 ms measured and 300
// ms waited give 300.
int TcpLink::roundTrip() const { return signAwaited_ ? std::max(roundTrip_, sinceSign()) : roundTrip_; }

bool TcpLink::receive(std::string& message) {
    if (take(message)) return true;
    if (dialling_) {
        const int answer = dialling_->socket;
        if (answer == Dialling::none) return false;
        if (answer == Dialling::failed) return broken_ = true, false;
        // The exchange leaves none behind, so Dialling's destructor doesn't close the socket that
        // this link now owns.
        prepare(socket_ = dialling_->socket.exchange(Dialling::none));
        dialling_.reset();
    }
    if (caller_ && !signAwaited_ && Clock::now() - signSent_ > 1s) {
        signAwaited_ = true;
        signSent_ = Clock::now();
        put({});
    }
    read();
    const bool any = take(message);
    flush();
    return any;
}
