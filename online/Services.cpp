/*
 * Runs the back-end, the rooms and the chat in one process and carries the clients' mail to them.
 * Clients put letters and messages into queues on their own threads; deliver takes them out, lets
 * the services answer and puts the answers into the queues for the way back. `lock` guards the
 * services, postLock_ the queues and the state of the lines. Whoever needs both takes `lock`
 * first, and the services are called with postLock_ free, because their hooks take it in pass.
 */
#include "online/Services.h"

#include <algorithm>
#include <chrono>
#include <memory>
#include <tuple>

#include "online/backend/Logins.h"

// Bytes that an answer costs beside its own, and what the back-end writes for a message: it takes as long.
static constexpr std::size_t eachAnswer = 500, eachWrite = 64 * 1024;

// One client's letters to the back-end.
struct Services::Post {
    struct Letter {
        std::int64_t number;
        WebRequest request;
        std::shared_ptr<PasswordWork> passwordWork = {};
    };
    int client;
    std::deque<Letter> out, in;
    bool open = true;
};

// One client's line to the rooms or to the chat.
struct Services::Line {
    int client;
    LineService& service;
    LineService::Peer peer;
    // Called with postLock_ held, so it may wake somebody but not use the link, whose methods take
    // that lock.
    std::function<void()> ring;
    std::deque<std::string> out, in;
    bool open = true;    // the client still holds it
    bool known = false;  // the service has heard of it
    bool lost = false;
    bool held = false;    // what is sent either way waits
    bool frozen = false;  // nobody reads it
    bool listed = false;  // among the news
    double heard = 0;     // when it was last known not to be held
    double counted = 0;
    std::size_t caused = 0;  // bytes to others within the second that began at `counted`

    void gets(std::string message) {
        in.push_back(std::move(message));
        if (ring) ring();
    }
    void isLost() {
        lost = true;
        if (ring) ring();
    }
};

class PostWeb : public Web {
public:
    PostWeb(Services& services, std::shared_ptr<Services::Post> post) : services_(services), post_(std::move(post)) {}
    ~PostWeb() override {
        // Letters on their way are still carried out, but their Done goes with this object.
        std::lock_guard hold(services_.postLock_);
        post_->open = false;
    }

    void send(WebRequest request, Done done) override {
        waiting_.emplace_back(++last_, std::move(done));
        // Before postLock_ is taken, since this takes `lock`; the other way round it could block
        // for ever against deliver. The work is done on the client's thread, not on the server's.
        auto work = services_.passwordWork(request);
        std::lock_guard hold(services_.postLock_);
        post_->out.push_back({last_, std::move(request), std::move(work)});
        services_.anyMail_ = true;
        services_.mail_.notify_one();
    }

    void poll() override {
        std::deque<Services::Post::Letter> came;
        {
            std::lock_guard hold(services_.postLock_);
            came.swap(post_->in);
        }
        for (auto& [number, request, work] : came) {
            auto who = std::find_if(waiting_.begin(), waiting_.end(), [&](auto& w) { return w.first == number; });
            if (who == waiting_.end()) continue;
            // Taken out first: a Done that sends adds to waiting_, and `who` would no longer be
            // valid.
            auto done = std::move(who->second);
            waiting_.erase(who);
            done(std::move(request));
        }
    }

private:
    Services& services_;
    std::shared_ptr<Services::Post> post_;
    std::vector<std::pair<std::int64_t, Done>> waiting_;
    std::int64_t last_ = 0;
};

class PostLink : public RoomLink {
public:
    PostLink(Services& services, std::shared_ptr<Services::Line> line) : services_(services), line_(std::move(line)) {}
    ~PostLink() override {
        std::lock_guard hold(services_.postLock_);
        line_->open = false;
        // The owner of ring may go now. The line itself stays in lines_ until deliverLines finds
        // it closed.
        line_->ring = nullptr;
        services_.hasNews(line_);
    }
    void send(std::string message) override {
        std::lock_guard hold(services_.postLock_);
        line_->out.push_back(std::move(message));
        services_.hasNews(line_);
    }
    bool receive(std::string& message) override {
        std::lock_guard hold(services_.postLock_);
        if (line_->in.empty() || line_->held) return false;
        message = std::move(line_->in.front());
        line_->in.pop_front();
        return true;
    }
    bool lost() const override {
        std::lock_guard hold(services_.postLock_);
        // What came before the end, a refusal for example, is read first.
        return line_->lost && line_->in.empty();
    }
    int roundTrip() const override { return 1; }

private:
    Services& services_;
    std::shared_ptr<Services::Line> line_;
};

Services::Services(const std::string& databaseFile) : backEnd(databaseFile) { joinUp(); }

void Services::joinUp() {
    rooms.userOf = chat.userOf = [this](const std::string& token) { return backEnd.userOf(token); };
    chat.whoIs = [this](const std::string& account) { return backEnd.whoIs(account); };
    rooms.standingOf = [this](const std::string& account) {
        auto [playerId, role] = backEnd.standingOf(account);
        return RoomService::Standing{std::move(playerId), std::move(role)};
    };
    rooms.nameOf = [this](const std::string& account) { return backEnd.nameOf(account); };
    rooms.log = chat.log = [this](const std::string& line) { backEnd.log(line); };
    backEnd.banned = [this](const std::string& user) {
        for (LineService* service : {static_cast<LineService*>(&rooms), static_cast<LineService*>(&chat)}) {
            pass(service->dismiss(user, "banned"));
            closeRefused(*service);
        }
    };
    backEnd.news = [this](const std::string& user, bool bItself) { pass(chat.tellNews(user, bItself)); };
    backEnd.isHere = [this](const std::string& user) { return chat.isHere(user); };
    // Whoever leaves has left, also when that cannot be written: on a full disk, for example. Then what he has there
    // stays on the table until somebody else comes or goes, or the house starts again.
    rooms.companyChanged = [this](const TableCompany& company) {
        // Counted for causes, which charges the line whose message led to it.
        ++written_;
        try {
            backEnd.companyChanged(company);
        } catch (const std::exception& error) {
            backEnd.log("Who sits at table " + std::to_string(company.room) + " cannot be written: " + error.what());
        }
    };
    rooms.awarded = [this](auto room, auto& user, auto amount, auto& payment) {
        ++written_;
        backEnd.awarded(room, user, amount, payment);
    };
    rooms.laid = [this](auto room, auto& user, auto amount) {
        ++written_;
        return backEnd.laid(room, user, amount);
    };
    rooms.emptied = [this](auto room) { backEnd.emptied(room); };
    rooms.lying = [this](auto room) { return backEnd.lying(room); };
}

Services::~Services() { stopServing(); }

void Services::stopServing() {
    ends_ = true;
    {
        std::lock_guard hold(postLock_);
        // Under the lock, so that the call cannot fall between the server thread's look at ends_
        // and its sleep.
        mail_.notify_one();
    }
    if (server_.joinable()) server_.join();
}

std::unique_ptr<Web> Services::web(int client) {
    std::lock_guard hold(postLock_);
    auto post = std::make_shared<Post>(Post{client, {}, {}});
    posts_.push_back(post);
    return std::make_unique<PostWeb>(*this, post);
}

std::unique_ptr<RoomLink> Services::link(int client, LineService& service, std::function<void()> ring) {
    std::lock_guard hold(postLock_);
    // Rooms and chat share one count of peers, so one map finds the lines of both.
    auto line = std::make_shared<Line>(Line{client, service, nextPeer_++, std::move(ring), {}, {}});
    line->heard = now;
    line->held = isCut(client);
    lines_[line->peer] = line;
    return std::make_unique<PostLink>(*this, line);
}

void Services::hasNews(const std::shared_ptr<Line>& line) {
    // postLock_ must be held. listed keeps a line from standing in news_ twice.
    if (!std::exchange(line->listed, true)) news_.push_back(line);
    anyMail_ = true;
    mail_.notify_one();
}

void Services::cut(int client, bool off) {
    std::lock_guard hold(postLock_);
    std::erase(cut_, client);
    if (off) cut_.push_back(client);
    for (auto& [peer, line] : lines_) {
        // A line that is already held keeps its time: cutting it again does not lengthen the
        // silence allowed.
        if (line->client != client || line->held == off) continue;
        line->held = off;
        line->heard = now;
        hasNews(line);
    }
}

void Services::freeze(int client, bool on) {
    std::lock_guard hold(postLock_);
    std::erase(frozen_, client);
    if (on) frozen_.push_back(client);
    for (auto& [peer, line] : lines_) {
        if (line->client != client) continue;
        // Less than held: receive still gives out what has come, and only the line's own messages
        // wait. Freezing it again begins the silence anew.
        line->frozen = on;
        line->heard = now;
        hasNews(line);
    }
}

template <class T, class... A>
static void makeAnew(T& service, const A&... arguments) {
    // Made in the same place, so the references that lines hold to their service stay good.
    std::destroy_at(&service);
    std::construct_at(&service, arguments...);
}

void Services::restart(const std::string& databaseFile) {
    std::lock_guard hold(lock);
    const auto utc = backEnd.now;
    // The back-end goes last, because the hooks of the other two call it.
    makeAnew(rooms);
    makeAnew(chat);
    makeAnew(backEnd, databaseFile);
    backEnd.now = utc;
    joinUp();
    std::lock_guard holdPost(postLock_);
    // The new services know none of these peers, so each client has to come again. Posts stay, and
    // their waiting letters go to the new back-end.
    for (auto& [peer, line] : std::exchange(lines_, {})) {
        line->isLost();
        line->held = false;                                         // nobody will do it later
        if (!std::exchange(line->frozen, false)) line->in.clear();  // a sleeper finds what had come before
    }
}

bool Services::isCut(int client) const { return std::find(cut_.begin(), cut_.end(), client) != cut_.end(); }

// What fails here fails again with the request itself, and is answered then.
std::shared_ptr<PasswordWork> Services::passwordWork(const WebRequest& request) try {
    if (!BackEnd::needsPasswordWork(request)) return nullptr;
    // Held just while the back-end is read; run goes on without it and holds up no other request.
    std::unique_lock hold(lock);
    auto work = backEnd.passwordWork(request);
    hold.unlock();
    if (work) work->run();
    return work;
} catch (const std::exception&) {
    return nullptr;
}

BackEnd::Answer Services::answer(const WebRequest& request) {
    if (auto drawn = BackEnd::picture(request)) return *drawn;
    const auto work = passwordWork(request);
    // Callers queue here with their password work done, so at this point at most one of them
    // competes with deliver for `lock`.
    std::lock_guard mine(turn_);
    std::lock_guard hold(lock);
    return backEnd.answer(request, work.get());
}

void Services::deliver() {
    std::lock_guard hold(lock);
    // Requests come first: what they change in the back-end counts for the messages of the same
    // round.
    deliverWeb();
    deliverLines();
    backEnd.tidiesUp();
}

void Services::deliverWeb() {
    std::vector<std::pair<std::shared_ptr<Post>, Post::Letter>> mail;
    {
        std::lock_guard hold(postLock_);
        std::erase_if(posts_, [](auto& p) { return !p->open && p->out.empty(); });
        // By client, not by who was faster; stable, so the posts of one client keep their order.
        std::stable_sort(posts_.begin(), posts_.end(), [](auto& a, auto& b) { return a->client < b->client; });
        for (auto& p : posts_)
            for (auto& letter : std::exchange(p->out, {})) mail.emplace_back(p, std::move(letter));
    }
    for (auto& [post, letter] : mail) {
        auto& request = letter.request;
        std::optional<BackEnd::Answer> answer;
        if (instead) answer = instead(post->client, request);
        // A cut client gets status 0 whatever `instead` says, and the back-end never sees the
        // request.
        if (isCut(post->client)) answer = BackEnd::Answer{0, ""};
        if (!answer) answer = backEnd.answer(request, letter.passwordWork.get());
        request.responseCode = answer->status;
        request.text = std::move(answer->body);
        if (request.responseCode == 0) request.error = "Cannot connect to destination host";
        // Taken only now: the back-end's hooks, such as banned, lock it themselves.
        std::lock_guard hold(postLock_);
        post->in.push_back(std::move(letter));
    }
}

void Services::pass(std::vector<LineService::Answer> answers) {
    std::lock_guard hold(postLock_);
    for (auto& [to, message] : answers)
        if (auto line = lines_.find(to); line != lines_.end()) line->second->gets(std::move(message));
}

void Services::closeRefused(LineService& service) {
    // Below, the line leaves lines_ and pass no longer finds it, so its refusal must have been
    // passed already.
    const auto refused = service.refused();
    if (refused.empty()) return;
    std::lock_guard hold(postLock_);
    for (auto peer : refused)
        if (auto line = lines_.extract(peer)) line.mapped()->isLost();
}

void Services::deliverLines() {
    std::vector<std::shared_ptr<Line>> lines;
    {
        std::lock_guard hold(postLock_);
        lines = std::exchange(news_, {});
        // News during this round lists the line again, for the next.
        for (auto& line : lines) line->listed = false;
        if (!cut_.empty() || !frozen_.empty())  // whose silence may have become too long
            for (auto& [peer, line] : lines_)
                if ((line->held || line->frozen) && std::find(lines.begin(), lines.end(), line) == lines.end())
                    lines.push_back(line);
        std::sort(lines.begin(), lines.end(),
                  [](auto& a, auto& b) { return std::tie(a->client, a->peer) < std::tie(b->client, b->peer); });
    }
    // Done in each round, also when no line has news, so that time goes on in the rooms.
    pass(rooms.passes(now));
    for (auto& line : lines) {
        std::deque<std::string> mail;
        bool over;
        {
            std::lock_guard hold(postLock_);
            const bool silent = line->held || line->frozen;
            if (!silent) mail.swap(line->out);
            over = !line->open || (silent && now - line->heard > silenceAllowed);
        }
        auto& service = line->service;
        for (auto& message : mail) {
            // An earlier message may have closed the line; the rest would reach the service as
            // from a peer it has forgotten.
            if (line->lost) break;
            line->known = true;
            // Writes caused by requests or by passes are not charged to this line.
            written_ = 0;
            auto answers = service.receive(line->peer, message);
            const bool tooMuch = causes(*line, answers);
            pass(std::move(answers));
            if (tooMuch) pass(service.refuse(line->peer, "too much for the others"));
            closeRefused(service);
        }
        // A lost line has already left lines_, and its service no longer knows it.
        if (!over || line->lost) continue;
        if (line->known) pass(service.lost(line->peer));
        std::lock_guard hold(postLock_);
        line->isLost();
        // receive gives nothing from a held line, so lost would wait for ever for `in` to empty.
        if (line->held) line->in.clear();
        lines_.erase(line->peer);
    }
}

// Counts what a line's message makes the service send and the back-end write.
bool Services::causes(Line& line, const std::vector<LineService::Answer>& answers) const {
    // The second begins with a message: with counted at 3.2, one at 4.1 adds to the sum and one at
    // 4.3 begins a new one.
    if (now - line.counted >= 1) line.counted = now, line.caused = 0;
    // Two writes and three answers of 100 bytes make 2 * 65536 + 3 * 600 = 132872.
    line.caused += written_ * eachWrite;
    for (auto& answer : answers) line.caused += answer.message.size() + eachAnswer;
    return line.caused > causedInASecond;
}

void Services::serve() {
    server_ = std::thread([this] {
        const auto begun = std::chrono::steady_clock::now();
        while (!ends_) {
            {
                std::unique_lock hold(postLock_);
                // Without mail a round still comes after 250 ms, for the rooms' clock and for
                // lines silent too long.
                mail_.wait_for(hold, std::chrono::milliseconds(250), [this] { return anyMail_ || ends_; });
                // Cleared before deliver, so mail that comes during it starts another round at
                // once.
                anyMail_ = false;
                // From a steady clock: silences and the second in causes do not jump when the
                // system's time is set.
                now = std::chrono::duration<double>(std::chrono::steady_clock::now() - begun).count();
            }
            {
                std::lock_guard hold(lock);
                backEnd.now = std::chrono::system_clock::now();
            }
            deliver();
        }
    });
}
