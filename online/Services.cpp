#include "online/Services.h"

#include <algorithm>
#include <chrono>

static constexpr double silenceAllowed = 8;

// One client's letters to the back-end.
struct Services::Post {
    struct Letter {
        std::int64_t number;
        WebRequest request;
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
    std::deque<std::string> out, in;
    bool open = true;    // the client still holds it
    bool known = false;  // the service has heard of it
    bool lost = false;
    bool held = false;  // what is sent either way waits
    double heard = 0;
};

class PostWeb : public Web {
public:
    PostWeb(Services& services, std::shared_ptr<Services::Post> post) : services_(services), post_(std::move(post)) {}
    ~PostWeb() override {
        std::lock_guard hold(services_.postLock_);
        post_->open = false;
    }

    void send(WebRequest request, Done done) override {
        waiting_.emplace_back(++last_, std::move(done));
        std::lock_guard hold(services_.postLock_);
        post_->out.push_back({last_, std::move(request)});
        services_.anyMail_ = true;
        services_.mail_.notify_one();
    }

    void poll() override {
        std::deque<Services::Post::Letter> came;
        {
            std::lock_guard hold(services_.postLock_);
            came.swap(post_->in);
        }
        for (auto& [number, request] : came) {
            auto who = std::find_if(waiting_.begin(), waiting_.end(), [&](auto& w) { return w.first == number; });
            if (who == waiting_.end()) continue;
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
        services_.anyMail_ = true;
        services_.mail_.notify_one();
    }
    void send(std::string message) override {
        std::lock_guard hold(services_.postLock_);
        line_->out.push_back(std::move(message));
        services_.anyMail_ = true;
        services_.mail_.notify_one();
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
        return line_->lost && line_->in.empty();
    }
    int roundTrip() const override { return 1; }

private:
    Services& services_;
    std::shared_ptr<Services::Line> line_;
};

Services::Services(const std::string& databaseFile) : backEnd(databaseFile) {
    rooms.userOf = chat.userOf = [this](const std::string& token) { return backEnd.userOf(token); };
    chat.whoIs = [this](const std::string& account) { return backEnd.whoIs(account); };
    backEnd.peopleIn = [this](const std::string& room) { return rooms.peopleIn(room); };
}

Services::~Services() {
    ends_ = true;
    {
        std::lock_guard hold(postLock_);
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

std::unique_ptr<RoomLink> Services::link(int client, LineService& service) {
    std::lock_guard hold(postLock_);
    auto line = std::make_shared<Line>(Line{client, service, nextPeer_++, {}, {}});
    line->heard = now;
    line->held = isCut(client);
    lines_.push_back(line);
    return std::make_unique<PostLink>(*this, line);
}

void Services::cut(int client, bool off) {
    std::lock_guard hold(postLock_);
    std::erase(cut_, client);
    if (off) cut_.push_back(client);
    for (auto& line : lines_)
        if (line->client == client) line->held = off;
}

bool Services::isCut(int client) const { return std::find(cut_.begin(), cut_.end(), client) != cut_.end(); }

BackEnd::Answer Services::answer(const WebRequest& request) {
    std::lock_guard hold(lock);
    return backEnd.answer(request);
}

void Services::deliver() {
    std::lock_guard hold(lock);
    deliverWeb();
    deliverLines();
}

void Services::deliverWeb() {
    std::vector<std::pair<std::shared_ptr<Post>, Post::Letter>> mail;
    {
        std::lock_guard hold(postLock_);
        std::erase_if(posts_, [](auto& p) { return !p->open && p->out.empty(); });
        std::stable_sort(posts_.begin(), posts_.end(), [](auto& a, auto& b) { return a->client < b->client; });
        for (auto& p : posts_)
            for (auto& letter : std::exchange(p->out, {})) mail.emplace_back(p, std::move(letter));
    }
    for (auto& [post, letter] : mail) {
        auto& request = letter.request;
        std::optional<BackEnd::Answer> answer;
        if (instead) answer = instead(post->client, request);
        if (isCut(post->client)) answer = BackEnd::Answer{0, ""};
        if (!answer) answer = backEnd.answer(request);
        request.responseCode = answer->status;
        request.text = std::move(answer->body);
        if (request.responseCode == 0) request.error = "Cannot connect to destination host";
        std::lock_guard hold(postLock_);
        post->in.push_back(std::move(letter));
    }
}

void Services::pass(std::vector<LineService::Answer> answers) {
    std::lock_guard hold(postLock_);
    for (auto& [to, message] : answers)
        for (auto& line : lines_)
            if (line->peer == to) line->in.push_back(std::move(message));
}

void Services::deliverLines() {
    std::vector<std::shared_ptr<Line>> lines;
    {
        std::lock_guard hold(postLock_);
        std::stable_sort(lines_.begin(), lines_.end(), [](auto& a, auto& b) { return a->client < b->client; });
        lines = lines_;
    }
    for (auto& line : lines) {
        std::deque<std::string> mail;
        bool over;
        {
            std::lock_guard hold(postLock_);
            if (!line->held) {
                line->heard = now;
                mail.swap(line->out);
            }
            over = !line->open || now - line->heard > silenceAllowed;
        }
        for (auto& message : mail) {
            line->known = true;
            pass(line->service.receive(line->peer, message));
        }
        if (!over || line->lost) continue;
        if (line->known) pass(line->service.lost(line->peer));
        std::lock_guard hold(postLock_);
        line->lost = true;
        if (line->held) line->in.clear();
    }
    auto refused = rooms.refused();
    for (auto peer : chat.refused()) refused.push_back(peer);
    std::lock_guard hold(postLock_);
    for (auto& line : lines_)
        if (std::find(refused.begin(), refused.end(), line->peer) != refused.end()) line->lost = true;
    std::erase_if(lines_, [](auto& l) { return l->lost; });
}

void Services::serve() {
    server_ = std::thread([this] {
        const auto begun = std::chrono::steady_clock::now();
        while (!ends_) {
            {
                std::unique_lock hold(postLock_);
                mail_.wait_for(hold, std::chrono::milliseconds(250), [this] { return anyMail_ || ends_; });
                anyMail_ = false;
                now = std::chrono::duration<double>(std::chrono::steady_clock::now() - begun).count();
            }
            backEnd.now = std::chrono::system_clock::now();
            deliver();
        }
    });
}
