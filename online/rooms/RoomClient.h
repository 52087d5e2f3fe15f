#pragma once
// The client half of the room service: one for each client, reached through rooms().
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "online/rooms/RoomLink.h"
#include "online/rooms/value.h"

// A participant. Stays readable after it has left, for whoever still holds it.
struct RoomPlayer {
    PlayerId id;
    std::string userId, playerId, role;  // his account's, proved: the service stamps them
    std::string nickName;                // this and the properties are what he says himself
    Properties properties;
    bool local = false;
    bool present = true;
};
using Player = std::shared_ptr<RoomPlayer>;

// An object that exists on every client of the room under the same identity: remote calls are addressed to it.
// One that stands in the scene from the start gets its number from its layout (1 to 999); spawned ones get theirs here.
class NetObjectView : public Component {
public:
    NetObjectView();
    ~NetObjectView() override;
    int number = 0;
    Player owner;  // none: of the scene, so the master's
    ViewId id() const { return {number}; }
    bool isMine() const;
};

// Hears what happens in the room service. Registered while it lives.
class RoomListener {
public:
    RoomListener();
    RoomListener(const RoomListener&) = delete;
    virtual ~RoomListener();
    virtual void onConnected() {}  // ready to join the lobby or a room; also after each room
    virtual void onConnectFailed(const std::string& /*why*/) {}
    virtual void onDisconnected(const std::string& /*why*/) {}  // and so out of the room; no reason: it was asked for
    virtual void onJoinedLobby() {}
    virtual void onRoomList() {}
    virtual void onFriendList() {}
    virtual void onCreatedRoom() {}  // its creator gets this, then onJoinedRoom
    virtual void onJoinedRoom() {}
    virtual void onCreateFailed() {}
    virtual void onJoinFailed() {}        // by name
    virtual void onWrongPassword() {}     // by name, too, but the room is there
    virtual void onRandomJoinFailed() {}  // no room matches
    virtual void onLeftRoom() {}
    virtual void onPlayerJoined(const Player&) {}
    virtual void onPlayerLeft(const Player&) {}  // its record can still be read; the master is the new one already
    // Both are heard by the writer too, when the service has taken the write.
    virtual void onRoomProperties(const Properties& /*changed*/) {}
    virtual void onPlayerProperties(const Player&, const Properties& /*changed*/) {}
    virtual void onMasterChanged(const Player&) {}
};

enum class Targets { all, others, master };  // all: the sender's own copy runs at once, within the call

class RoomClient {
public:
    enum class State { Disconnected, Connecting, Connected, InLobby, Joining, InRoom };

    RoomClient();
    ~RoomClient();

    // ---- connection. The token is the session's: the service asks the back-end whose it is.
    std::function<std::unique_ptr<RoomLink>()> newLink;  // how to reach the service
    void connect(const std::string& token, const std::string& gameVersion);
    void disconnect();
    State state() const { return state_; }
    bool connected() const { return state_ >= State::Connected; }
    int roundTrip() const;

    // ---- lobby
    void joinLobby();
    const std::vector<RoomInfo>& roomList() const { return roomList_; }
    void askFriends(std::vector<std::string> userIds);
    const std::vector<FriendInfo>& friendList() const { return friendList_; }

    // ---- coming and going
    // Every expected property equal in value and kind, and the same limit; only open, visible rooms with a free place.
    void joinRandom(Properties expected, int limit);
    void create(std::string name, RoomOptions, std::string password = {});
    void join(std::string name, std::string password = {});
    void leave();
    bool inRoom() const { return state_ == State::InRoom; }

    // ---- the room
    const std::string& name() const { return name_; }
    int limit() const { return limit_; }
    const Properties& properties() const { return properties_; }
    // The written keys are merged at once here and then everywhere. With `expected`, the service takes the write only
    // while those keys still have these values, and otherwise the old values come back; so they do when somebody writes
    // what is not his to write (online/rooms/rights.cpp).
    void write(Properties changed, Properties expected = {}, std::function<void(bool taken)> answer = {});
    bool open() const { return open_; }  // to joiners
    bool visible() const { return visible_; }
    void setOpen(bool);     // the master's right, and a moderator's
    void setVisible(bool);  // the master's right

    // ---- its people
    const Player& me() const { return me_; }
    const std::vector<Player>& players() const { return players_; }  // in the order in which they came
    Player player(PlayerId) const;
    Player playerOf(const std::string& userId) const;
    void write(const Player&, Properties changed);  // before joining, one's own travel with the join
    const Player& master() const { return master_; }
    bool isMaster() const { return me_ && me_ == master_; }
    void handOver(const Player& newMaster);  // the master's right
    void remove(const Player&);              // the master's right; whom it removed does not come back in

    // ---- networked objects
    // Builds this layout on every client, late joiners included, until its owner destroys it or leaves. The layout's
    // outermost object has a NetObjectView; what has none cannot be spawned from afar.
    NetObjectView& spawn(const std::string& layout, Vec3 position);
    void destroy(NetObjectView&);
    NetObjectView* view(ViewId) const;

    // ---- remote calls: see send() below
    void call(NetObjectView&, Targets, std::string_view method, Values);
    void call(NetObjectView&, const Player&, std::string_view method, Values);
    Player caller;  // who sent the call that runs; until the first co_await of a routine
    // Whether somebody else may call that method here. Without it everybody may.
    std::function<bool(const NetObjectView&, std::string_view method, const Values&, const Player& by)> mayCall;

    void poll();  // reads what has come; every frame begins with it

private:
    State state_ = State::Disconnected;
    std::string name_;
    int limit_ = 0;
    bool open_ = false, visible_ = false;
    Properties properties_;
    Player me_, master_;
    std::vector<Player> players_;
    std::vector<RoomInfo> roomList_;
    std::vector<FriendInfo> friendList_;
    struct Inside;
    std::unique_ptr<Inside> inside_;
};

RoomClient& rooms();  // of this client

// ---- calls by method:  send<&Avater::StartTimerRPC>(view, Targets::all, player);
// The method is listed in its class's SCRIPT line, and only names that end in RPC can be called from afar.
namespace remote {

// Arguments to values, as the method declares them.
inline Value value(const Player& p) { return p ? p->id : PlayerId{}; }
inline Value value(NetObjectView* v) { return v ? v->id() : ViewId{}; }
template <class T>
Value value(T v) {
    return Value(std::move(v));
}

template <auto Method>
struct Signature;
template <class C, class R, class... A, R (C::*Method)(A...)>
struct Signature<Method> {
    static std::string_view name() {
        static const std::string_view found = [] {
            auto* m = typeOf<C>().method(MemberPointer(static_cast<R (Component::*)(A...)>(Method)));
            return m ? m->name : std::string_view();
        }();
        return found;
    }
    template <class... B>
    static Values values(B&&... arguments) {
        return Values{value(std::decay_t<A>(std::forward<B>(arguments)))...};
    }
};

}  // namespace remote

template <auto Method, class To, class... A>
void send(NetObjectView& view, const To& to, A&&... arguments) {
    using Called = remote::Signature<Method>;
    rooms().call(view, to, Called::name(), Called::values(std::forward<A>(arguments)...));
}
