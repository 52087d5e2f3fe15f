/*
 * Keeps one client's copy of its room, the lobby's list and its friends in step with the room
 * service. The public methods send requests over the link and often change the copy at once.
 * poll() unpacks what has come and hands each event to the overload of Inside::on for its type,
 * which updates the copy and tells the listeners. What players do to a room arrives wrapped in
 * Done and is dispatched a second time, with its doer. States are compared by their order in the
 * enum, so that order matters.
 */
#include "online/rooms/RoomClient.h"

#include <algorithm>
#include <deque>
#include <map>
#include <utility>

#include "engine/interface/layouts.h"
#include "online/rooms/keys.h"
#include "online/rooms/messages.h"
#include "online/rooms/rights.h"
#include "online/wire.h"

using namespace room;

SCRIPT(NetObjectView, Component, number)

static thread_local RoomClient* current = nullptr;
// Plain pointers, one list for each thread. They stay valid because the constructors enter them
// and the destructors take them out.
static thread_local std::vector<RoomListener*> listeners;
static thread_local std::vector<NetObjectView*> views;

// The client is made at the first call and is owned by the function in client().incoming; current
// only points to it. The destructor clears current, so a later call makes a new one.
RoomClient& rooms() {
    if (!current) {
        auto made = std::make_shared<RoomClient>();
        current = made.get();
        client().incoming.push_back([made] { made->poll(); });  // lives as long as the client
    }
    return *current;
}

NetObjectView::NetObjectView() { views.push_back(this); }
NetObjectView::~NetObjectView() { std::erase(views, this); }
// Outside a room there is no master, so an object of the scene is then nobody's.
bool NetObjectView::isMine() const { return owner ? owner == rooms().me() : rooms().isMaster(); }

RoomListener::RoomListener() { listeners.push_back(this); }
RoomListener::~RoomListener() { std::erase(listeners, this); }

// A listener may end others, or bring new ones, while it hears.
template <class... A, class... B>
static void tell(void (RoomListener::*event)(A...), const B&... news) {
    // The loop runs over a copy, so changes to the list do not disturb it. Whoever has ended
    // meanwhile is found missing before its pointer is used, and whoever is new hears the next
    // event first.
    for (auto* l : std::vector(listeners)) {
        if (std::find(listeners.begin(), listeners.end(), l) == listeners.end()) continue;
        // A listener that is also a component must still be alive; one that is no component hears
        // everything.
        auto* component = dynamic_cast<Component*>(l);
        if (!component || component->alive()) (l->*event)(news...);
    }
}

struct RoomClient::Inside {
    using Event0 = void (RoomListener::*)();

    RoomClient& my;
    std::unique_ptr<RoomLink> link;
    bool inLobby = false;
    std::int32_t attempt = 0;  // to enter a room; answers to earlier ones no longer count
    // What to tell if the present attempt fails. It depends on the kind of wish: random, by name
    // or creating.
    Event0 failed = nullptr;
    std::vector<std::function<void()>> news;  // of what this client did itself: told with the next poll
    // Own writes that the service has not confirmed. Until then what others write there is older than what stands here.
    std::map<std::pair<PlayerId, std::string>, int> unconfirmed;
    std::deque<std::function<void(bool)>> roomWrites;  // each is answered, in this order; most without a listener
    // The last number given to an own object in this room, 1 to 999; 0 before the first.
    int lastView = 0;
    std::chrono::system_clock::time_point polled;

    void send(const Request& request) {
        if (link) link->send(wire::pack(request));
    }

    // ---- the connection

    void on(Welcome& welcome) {
        my.me_->userId = welcome.userId;
        my.state_ = State::Connected;
        tell(&RoomListener::onConnected);
    }
    void on(Refused& refused) { end(refused.why); }
    // State, link and room are cleared before anyone is told, so a listener may call connect()
    // from within the event. The state from before decides whether an attempt failed or a
    // connection ended.
    void end(const std::string& why) {
        const auto before = std::exchange(my.state_, State::Disconnected);
        link.reset();
        inLobby = false;
        clearRoom();
        tell(before == State::Connecting ? &RoomListener::onConnectFailed : &RoomListener::onDisconnected, why);
    }

    // ---- the lobby

    void on(Lobby& lobby) {
        inLobby = true;
        // While a room is being joined the state stays Joining. inLobby remembers the lobby, so
        // that a failed attempt can return to it.
        if (my.state_ == State::Connected) my.state_ = State::InLobby;
        my.roomList_ = std::move(lobby.rooms);
        tell(&RoomListener::onJoinedLobby);
        tell(&RoomListener::onRoomList);
    }
    auto lineOf(const std::string& name) {
        // A binary search, so roomList_ must be sorted by name. The list in Lobby is taken as it
        // comes and has to arrive in that order; inserting at the place found here keeps it.
        return std::lower_bound(my.roomList_.begin(), my.roomList_.end(), name,
                                [](const RoomInfo& line, const std::string& n) { return line.name < n; });
    }
    void on(Listed& listed) {
        auto at = lineOf(listed.room.name);
        if (at != my.roomList_.end() && at->name == listed.room.name)
            *at = std::move(listed.room);
        else
            my.roomList_.insert(at, std::move(listed.room));
        tell(&RoomListener::onRoomList);
    }
    void on(Unlisted& unlisted) {
        auto at = lineOf(unlisted.name);
        if (at != my.roomList_.end() && at->name == unlisted.name) my.roomList_.erase(at);
        tell(&RoomListener::onRoomList);
    }
    void on(Friends& answer) {
        my.friendList_ = std::move(answer.friends);
        tell(&RoomListener::onFriendList);
    }

    // ---- coming and going

    // Without a connection nothing is sent: on a line that is just being made, the service would take him into a room
    // of which he does not know.
    template <class Wish>
    void enter(Wish wish, Event0 eventIfNot) {
        // Leaving sets the state back to Connected, so the next check passes for somebody who
        // changes rooms.
        if (my.state_ >= State::Joining) my.leave();
        // The failure is told with the next poll, not within the caller's own call.
        if (!my.connected()) return news.push_back([eventIfNot] { tell(eventIfNot); });
        failed = eventIfNot;
        my.state_ = State::Joining;
        // With a join to A as attempt 1 and one to B as attempt 2 before any answer, the answer
        // for 1 is dropped, because 1 is not 2.
        wish.who = {++attempt, my.me_->nickName, my.me_->properties};
        send(std::move(wish));
    }
    void on(NotEntered& answer) {
        if (my.state_ != State::Joining || answer.attempt != attempt) return;
        my.state_ = inLobby ? State::InLobby : State::Connected;
        // Writes made while joining were counted. No room will confirm them now, and left here
        // they would hide what others write in the next one.
        unconfirmed.clear();
        tell(answer.wrongPassword ? &RoomListener::onWrongPassword : failed);
    }
    void on(Entered& entered) {
        if (my.state_ != State::Joining || entered.attempt != attempt) return;
        my.state_ = State::InRoom;
        inLobby = false;
        my.name_ = std::move(entered.name);
        my.limit_ = entered.options.limit;
        my.open_ = entered.options.open;
        my.visible_ = entered.options.visible;
        my.properties_ = std::move(entered.options.properties);
        my.me_->id = entered.you;
        // The own entry is replaced by me_ itself, because ownership and mastership are decided by
        // comparing pointers. People come before master and things, which are looked up among
        // them.
        for (auto& p : entered.people) {
            if (p.id == entered.you) my.me_->playerId = p.playerId, my.me_->role = p.role;
            my.players_.push_back(p.id == entered.you ? my.me_ : playerFrom(p));
        }
        my.master_ = my.player(entered.master);
        for (auto& thing : entered.things) place(my.player(thing.owner), thing.spawn);
        if (entered.created) tell(&RoomListener::onCreatedRoom);
        tell(&RoomListener::onJoinedRoom);
    }
    // Moves the texts out of the person, whose id alone can still be relied on afterwards.
    static Player playerFrom(Person& p) {
        return std::make_shared<RoomPlayer>(RoomPlayer{p.id, std::move(p.userId), std::move(p.playerId),
                                                       std::move(p.role), std::move(p.nickName),
                                                       std::move(p.properties)});
    }
    void on(Came& came) {
        if (!my.inRoom()) return;
        // A copy of the pointer, not a reference into players_: a listener may leave the room and
        // so empty that list.
        auto player = my.players_.emplace_back(playerFrom(came.person));
        tell(&RoomListener::onPlayerJoined, player);
    }
    void on(Left& left) {
        auto player = my.player(left.who);
        if (!player) return;
        player->present = false;
        std::erase(my.players_, player);
        const bool newMaster = my.master_ == player;
        my.master_ = my.player(left.master);
        // Told while his objects still stand, so listeners can still look at them. They are
        // removed right after, and a change of master is told last.
        tell(&RoomListener::onPlayerLeft, player);
        removeViews([&](auto& view) { return view.owner == player; });
        if (newMaster) tell(&RoomListener::onMasterChanged, my.master_);
    }
    void on(Removed&) {
        if (!my.inRoom()) return;
        my.state_ = State::Connected;
        clearRoom();
        tellOutside();
    }
    // onConnected follows only if the state is still Connected. When one room is left for another,
    // the state is already Joining by the time this is told, so listeners hear onLeftRoom alone.
    void tellOutside() {
        tell(&RoomListener::onLeftRoom);
        if (my.state_ == State::Connected) tell(&RoomListener::onConnected);
    }
    void clearRoom() {
        // Others may still hold these records, so they are marked as gone. The own record stays
        // present and keeps its properties for the next room.
        for (auto& p : my.players_) p->present = p == my.me_;
        my.players_.clear();
        my.master_.reset();
        my.properties_.clear();
        my.name_.clear();
        my.limit_ = 0;
        my.open_ = my.visible_ = false;
        my.me_->id = {};
        unconfirmed.clear();
        // Writes still waiting are dropped, and their answer functions are not called.
        roomWrites.clear();
        lastView = 0;
        // Objects without an owner belong to the scene and stay.
        removeViews([](auto& view) { return view.owner != nullptr; });
    }

    // ---- properties

    Properties* tableOf(PlayerId whose) {
        // The zero id stands for the room itself. For a player who is gone there is no table, and
        // callers drop the change.
        if (whose == PlayerId{}) return &my.properties_;
        auto player = my.player(whose);
        return player ? &player->properties : nullptr;
    }
    // Own writes are made before the own number is known, too.
    std::pair<PlayerId, std::string> entry(PlayerId whose, const std::string& key) const {
        // A write made while joining is counted under Write::sender. Once Entered has given the
        // number 3, say, an answer about player 3 is looked up under that same key.
        return {whose == my.me_->id ? Write::sender : whose, key};
    }
    void write(PlayerId whose, Properties changed, Properties expected) {
        // A count, not a flag, since the same key can be written again before the first answer
        // comes.
        for (auto& [key, value] : changed) ++unconfirmed[entry(whose, key)];
        send(Deed(Write{whose, std::move(changed), std::move(expected)}));
    }
    // Whether this confirms the last own write of that key.
    bool confirm(PlayerId whose, const std::string& key) {
        // After two writes of one key the count is 2. The first answer lowers it to 1 and gives
        // false; the second brings it to 0, removes the entry and gives true.
        auto found = unconfirmed.find(entry(whose, key));
        if (found == unconfirmed.end() || --found->second > 0) return false;
        unconfirmed.erase(found);
        return true;
    }
    void tellChange(PlayerId whose, const Properties& changed) {
        if (changed.empty()) return;
        if (whose == PlayerId{})
            tell(&RoomListener::onRoomProperties, changed);
        else
            tell(&RoomListener::onPlayerProperties, my.player(whose), changed);
    }
    // What still comes from a room left before confirms nothing of the next one.
    void on(const Player& by, Write& write) {
        if (!my.inRoom()) return;
        auto* table = tableOf(write.whose);
        if (!table) return;
        if (by == my.me_) {
            Properties added;  // by the service
            // Counted keys are not merged: the table has held them since the write, and perhaps a
            // newer value by now. Only what the service added is new here.
            for (auto& [key, value] : write.changed)
                if (unconfirmed.contains(entry(write.whose, key)))
                    confirm(write.whose, key);
                else
                    added[key] = value;
            merge(*table, added);
        } else {
            // Keys with an own write on its way are taken out of the change itself, so listeners
            // do not hear the older value either.
            std::erase_if(write.changed, [&](auto& e) { return unconfirmed.contains(entry(write.whose, e.first)); });
            merge(*table, write.changed);
        }
        tellChange(write.whose, write.changed);
        if (by == my.me_) answerWrite(write.whose, true);
    }
    // Answers are matched to room writes by order alone: each own Write or Denied for the room
    // takes one from the front. It is taken out before it is called, since it may write again or
    // leave the room.
    void answerWrite(PlayerId whose, bool taken) {
        if (whose != PlayerId{} || roomWrites.empty()) return;
        const auto answer = std::move(roomWrites.front());
        roomWrites.pop_front();
        if (answer) answer(taken);
    }
    void on(Denied& denied) {
        if (!my.inRoom()) return;
        auto* table = tableOf(denied.whose);
        if (!table) return;
        for (auto& [key, value] : denied.standing) client().log("The room has not taken " + key);
        // An old value comes back only if the last own write of its key was refused. If a newer
        // one is still on its way, that one's value stays.
        std::erase_if(denied.standing, [&](auto& e) { return !confirm(denied.whose, e.first); });
        merge(*table, denied.standing);
        tellChange(denied.whose, denied.standing);
        answerWrite(denied.whose, false);
    }

    // ---- networked objects

    // Woken when it is complete: its hooks may ask whose it is.
    NetObjectView* place(const Player& owner, const Spawn& spawn) {
        auto& scene = client().scene() ? *client().scene() : client().root;
        auto& workshop = scene.addChild("spawning");
        // Built under an inactive parent, so that number, owner and position are set before the
        // object moves into the scene.
        workshop.setActive(false);
        auto& object = build(workshop, spawn.layout);
        auto* view = object.get<NetObjectView>();
        if (!view) client().log(spawn.layout + " has no NetObjectView, so it cannot be spawned");
        // An own object is given a view if its layout has none, because spawn() returns a
        // reference and needs one. Somebody else's is given up.
        if (!view && owner == my.me_) view = &object.add<NetObjectView>();
        // A layout with a number of its own stands in the scene already, and is nobody's.
        if (view && view->number != 0 && owner != my.me_) {
            client().log(spawn.layout + " belongs to the scene, so it cannot be spawned");
            view = nullptr;
        }
        if (view) {
            view->number = spawn.view.number;
            view->owner = owner;
            object.rect.position = spawn.position.xy();
            object.moveTo(scene);
        }
        // An object that was not moved out goes with the workshop, and the caller gets null.
        workshop.destroy();
        return view;
    }
    template <class Test>
    void removeViews(Test test) {
        // Destroying one object can end other views, such as those inside it, so each is looked up
        // again before it is used.
        for (auto* view : std::vector(views))
            if (std::find(views.begin(), views.end(), view) != views.end() && view->alive() && test(*view))
                view->object().destroy();
    }
    void on(const Player& by, Spawn& spawn) { place(by, spawn); }
    void on(const Player&, Destroy& destroy) {
        if (auto* view = my.view(destroy.view)) view->object().destroy();
    }

    // ---- calls

    void on(const Player& by, Call& call) {
        if (auto* view = my.view(call.view)) run(*view, call.method, call.arguments, by);
    }
    // Own and remote calls both come through here. A method missing from its SCRIPT line has an
    // empty name and is turned away by the first check. mayCall is asked only about others' calls.
    void run(NetObjectView& view, std::string_view method, const Values& values, const Player& by) {
        if (!method.ends_with("RPC")) return client().log("No remote call: " + std::string(method));
        if (by != my.me_ && my.mayCall && !my.mayCall(view, method, values, by))
            return client().log(by->nickName + " may not call " + std::string(method));
        std::vector<std::any> arguments;
        for (auto& value : values) arguments.push_back(std::visit([&](auto& v) { return argument(v); }, value));
        // Calls can nest: a method may itself call with Targets::all, which runs at once with me_
        // as caller. The earlier caller is therefore put back, after a failure too.
        const auto before = std::exchange(my.caller, by);
        try {
            view.object().dispatch(method, arguments);
        } catch (...) {
            client().logFailure("A remote call ended");  // a peer's numbers end no frame
        }
        my.caller = before;
    }
    // Turns an id back into this client's own record or view, null if it is gone, so called
    // methods must expect null. For ids these overloads win over the template below.
    std::any argument(PlayerId id) { return my.player(id); }
    std::any argument(ViewId id) { return my.view(id); }
    template <class T>
    std::any argument(const T& plain) {
        return plain;
    }

    // ---- the rest

    void on(const Player&, HandOver& handOver) {
        my.master_ = my.player(handOver.to);
        // handOver() changes master_ without telling anyone; a hand-over is announced from here.
        tell(&RoomListener::onMasterChanged, my.master_);
    }
    void on(const Player&, SetOpen& set) { my.open_ = set.open; }
    void on(const Player&, SetVisible& set) { my.visible_ = set.visible; }
    void on(Done& done) {
        // Outside a room players_ is empty, so every late deed is dropped here. The copied pointer
        // keeps the doer's record alive even if the deed ends with the room being left.
        auto by = my.player(done.by);
        if (by) std::visit([&](auto& deed) { on(by, deed); }, done.deed);
    }
};

// ---- connection

RoomClient::RoomClient() : me_(std::make_shared<RoomPlayer>()), inside_(new Inside{*this}) { me_->local = true; }
RoomClient::~RoomClient() {
    if (current == this) current = nullptr;
}

void RoomClient::connect(const std::string& token, const std::string& gameVersion) {
    if (state_ != State::Disconnected) return;
    state_ = State::Connecting;
    // Without newLink there is no link, and the next poll ends the attempt with onConnectFailed.
    if (newLink) inside_->link = newLink();
    inside_->send(SignIn{token, gameVersion});
}

void RoomClient::disconnect() {
    friendList_.clear();  // the next one to connect may be somebody else
    if (state_ == State::Disconnected) return;
    state_ = State::Disconnected;
    inside_->link.reset();
    inside_->inLobby = false;
    inside_->clearRoom();
    inside_->news.push_back([] { tell(&RoomListener::onDisconnected, std::string()); });
}

int RoomClient::roundTrip() const { return inside_->link ? inside_->link->roundTrip() : 0; }

void RoomClient::poll() {
    // The list is emptied first, so what these functions add waits for the next poll.
    for (auto& told : std::exchange(inside_->news, {})) told();
    // Who has slept so long is no longer in his room: what waits in the line was meant for somebody who was.
    const auto now = client().utc(), before = std::exchange(inside_->polled, now);
    // Before the first poll the stored time is the epoch, which does not count as sleep.
    const bool slept = before.time_since_epoch().count() > 0 && now - before > std::chrono::seconds(silenceAllowed);
    if (slept && state_ != State::Disconnected) return inside_->end("connection lost");
    auto& link = inside_->link;
    try {
        // The link is checked anew each round, because an event such as Refused, or a listener,
        // may have closed it.
        for (std::string message; link && link->receive(message);) {
            auto event = wire::unpack<Event>(message);
            std::visit([&](auto& e) { inside_->on(e); }, event);
        }
    } catch (const wire::BadMessage& bad) {
        return inside_->end(bad.what());
    }
    // Looked at only after everything that came has been read, so a last message with a reason is
    // heard before the loss.
    if (state_ != State::Disconnected && (!link || link->lost())) inside_->end("connection lost");
}

// ---- lobby

void RoomClient::joinLobby() {
    if (state_ == State::Connected) inside_->send(WatchLobby{});
}
void RoomClient::askFriends(std::vector<std::string> userIds) { inside_->send(AskFriends{std::move(userIds)}); }

// ---- coming and going

void RoomClient::joinRandom(Properties expected, int limit) {
    // The empty first field is who, which enter() fills in.
    inside_->enter(JoinRandom{{}, std::move(expected), limit}, &RoomListener::onRandomJoinFailed);
}
void RoomClient::create(std::string name, RoomOptions options, std::string password) {
    inside_->enter(Create{{}, std::move(name), std::move(options), std::move(password)}, &RoomListener::onCreateFailed);
}
void RoomClient::join(std::string name, std::string password) {
    inside_->enter(Join{{}, std::move(name), std::move(password)}, &RoomListener::onJoinFailed);
}
void RoomClient::leave() {
    if (state_ < State::Joining) return;
    const bool wasInside = inRoom();
    // Sent while still joining, too, since the service may already have let him in. An Entered
    // that comes later is ignored by state or attempt.
    inside_->send(Leave{});
    state_ = State::Connected;
    inside_->clearRoom();
    if (wasInside) inside_->news.push_back([this] { inside_->tellOutside(); });
}

// ---- the room and its people

void RoomClient::write(Properties changed, Properties expected, std::function<void(bool)> answer) {
    if (!inRoom()) return;
    merge(properties_, changed);
    if (changed.contains(key::BankMoney)) properties_.erase(std::string(key::Purse));  // until the service has told it
    // Empty functions are queued as well. Leaving one out would give its answer to the next
    // write's function.
    inside_->roomWrites.push_back(std::move(answer));
    inside_->write({}, std::move(changed), std::move(expected));
}
void RoomClient::setOpen(bool open) {
    // isMaster() is false outside a room, but the role is kept after leaving, so only the
    // moderator's case has to ask inRoom().
    if (isMaster() || (inRoom() && isModerator(me_->role))) inside_->send(Deed(SetOpen{open_ = open}));
}
void RoomClient::setVisible(bool visible) {
    if (isMaster()) inside_->send(Deed(SetVisible{visible_ = visible}));
}

Player RoomClient::player(PlayerId id) const {
    for (auto& p : players_)
        if (p->id == id) return p;
    return nullptr;
}
Player RoomClient::playerOf(const std::string& userId) const {
    for (auto& p : players_)
        if (p->userId == userId) return p;
    return nullptr;
}
void RoomClient::write(const Player& whose, Properties changed) {
    if (!whose) return;
    merge(whose->properties, changed);
    // From Joining on, own changes must be sent, because enter() has already copied the properties
    // into the wish. Before that they only change here and travel with the next join.
    if (whose == me_ ? state_ >= State::Joining : whose->present && inRoom())
        inside_->write(whose == me_ ? Write::sender : whose->id, std::move(changed), {});
}
void RoomClient::handOver(const Player& newMaster) {
    if (!newMaster || !newMaster->present || !isMaster()) return;
    inside_->send(Deed(HandOver{newMaster->id}));
    master_ = newMaster;  // what is sent to the master from now on is for him
}
void RoomClient::remove(const Player& whom) {
    // Nothing changes here yet; players_ loses him when Left arrives.
    if (whom && isMaster()) inside_->send(Remove{whom->id});
}

// ---- networked objects and calls

NetObjectView& RoomClient::spawn(const std::string& layout, Vec3 position) {
    Spawn spawn{{}, layout, position};
    if (inRoom()) {
        do {
            // Runs from 1 to 999 and then starts again at 1, passing over numbers still in use.
            // Player 3's first object gets 3 * 1000 + 1 = 3001, clear of the scene's 1 to 999.
            inside_->lastView = inside_->lastView % 999 + 1;
            spawn.view.number = me_->id.number * 1000 + inside_->lastView;
        } while (view(spawn.view));
        // Sent before the object is built, so whatever its hooks send on waking follows the Spawn.
        // Outside a room it is built only here and its number stays 0.
        inside_->send(Deed(spawn));
    }
    return *inside_->place(me_, spawn);
}
void RoomClient::destroy(NetObjectView& view) {
    if (!view.isMine() && !isMaster()) return;
    if (inRoom()) inside_->send(Deed(Destroy{view.id()}));
    view.object().destroy();
}
NetObjectView* RoomClient::view(ViewId id) const {
    // Views without a number all share 0, so that id finds none.
    if (id == ViewId{}) return nullptr;
    auto found = std::find_if(views.begin(), views.end(), [&](auto* v) { return v->id() == id && v->alive(); });
    return found == views.end() ? nullptr : *found;
}

void RoomClient::call(NetObjectView& view, Targets to, std::string_view method, Values arguments) {
    if (!inRoom()) return;
    // The master's call to the master runs here at once and is not sent.
    if (to == Targets::master && isMaster()) return inside_->run(view, method, arguments, me_);
    const auto whom = to == Targets::master ? Call::master : Call::others;
    // The arguments are copied because the own run may need them too. Sending comes first, so what
    // the method itself sends arrives after this call.
    inside_->send(Deed(Call{whom, view.id(), std::string(method), arguments}));
    if (to == Targets::all) inside_->run(view, method, arguments, me_);
}
void RoomClient::call(NetObjectView& view, const Player& whom, std::string_view method, Values arguments) {
    if (!inRoom() || !whom) return;
    if (whom == me_) return inside_->run(view, method, arguments, me_);
    inside_->send(Deed(Call{whom->id, view.id(), std::string(method), std::move(arguments)}));
}
