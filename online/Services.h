#pragma once
#include <atomic>
#include <condition_variable>
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <thread>
#include <vector>

#include "engine/web/web.h"
#include "online/backend/BackEnd.h"
#include "online/chat/ChatService.h"
#include "online/rooms/RoomLink.h"
#include "online/rooms/RoomService.h"

// The services of one house, and the post between them and the clients of this process. Every client has a number; its
// mail waits until `deliver` answers all of it, in the order of the numbers, and the answers are read with the client's
// next frame. So the same clients doing the same get the same answers, however their threads ran.
// The doors to the network are clients of the same kind: each of their lines holds a link of its own.
class Services {
public:
    explicit Services(const std::string& databaseFile = "");
    ~Services();

    // Ways to the services: made and used on the client's thread.
    std::unique_ptr<Web> web(int client);
    // `ring` is called, on any thread, when something has come on the line or it is lost.
    std::unique_ptr<RoomLink> roomLink(int client, std::function<void()> ring = {}) {
        return link(client, rooms, std::move(ring));
    }
    std::unique_ptr<RoomLink> chatLink(int client, std::function<void()> ring = {}) {
        return link(client, chat, std::move(ring));
    }

    void deliver();
    void serve();  // from now on mail is answered as it comes, on a thread of its own
    // For good: the rooms hear of nobody's leaving any more, and what lies on the tables goes back at the next start.
    void stopServing();
    // For doors that wait for their answer anyway.
    BackEnd::Answer answer(const WebRequest&);

    // Services are touched under this lock only.
    std::mutex lock;
    BackEnd backEnd;
    RoomService rooms;
    ChatService chat;

    // A line that makes a service send more bytes than this in one second is cut off: its messages cost all others
    // time.
    std::size_t causedInASecond = 4 * 1024 * 1024;

    // ---- for tests
    double now = 0;  // seconds; a silent line is given up after eight
    // What a request gets in place of the back-end's answer; status 0: none arrives.
    std::function<std::optional<BackEnd::Answer>(int client, const WebRequest&)> instead;
    // Its requests fail, and its lines carry nothing in either direction; what waits there arrives if they come back
    // before they are given up.
    void cut(int client, bool off = true);
    // Its app stands still: what is sent to it waits in its lines, also after they have been given up.
    void freeze(int client, bool on = true);
    void restart(const std::string& databaseFile);  // everybody's lines are lost; what stands in the file stays

    struct Post;
    struct Line;

private:
    void joinUp();
    std::shared_ptr<PasswordWork> passwordWork(const WebRequest&);  // done, if there is any
    void deliverWeb();
    void deliverLines();
    void pass(std::vector<LineService::Answer>);
    void closeRefused(LineService&);
    bool causes(Line&, const std::vector<LineService::Answer>&) const;  // too much in one second
    std::unique_ptr<RoomLink> link(int client, LineService&, std::function<void()> ring);
    void hasNews(const std::shared_ptr<Line>&);  // under postLock_
    bool isCut(int client) const;

    std::mutex turn_;  // of requests from outside: only one of them at a time competes with the tables for `lock`
    std::mutex postLock_;
    std::condition_variable mail_;
    bool anyMail_ = false;
    std::vector<std::shared_ptr<Post>> posts_;
    std::map<LineService::Peer, std::shared_ptr<Line>> lines_;
    std::vector<std::shared_ptr<Line>> news_;  // lines on which something has happened
    std::vector<int> cut_, frozen_;
    int nextPeer_ = 1;
    std::size_t written_ = 0;  // by the back-end, for the message that is read just now
    std::atomic<bool> ends_ = false;
    std::thread server_;
    friend class PostWeb;
    friend class PostLink;
};
