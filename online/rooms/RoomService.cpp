/*
 * Keeps the rooms in memory, applies each client's request to them and queues the answers until
 * passes() hands them out. read() signs a new line in, and after that the type of a request picks
 * the overload of on() that serves it; deeds within a room go through one more visit, which first
 * finds the room and the real sender. Inside holds what they share: the lines by peer, the rooms
 * by name and the time. A line names its room and the room lists its members, so enter() and
 * leave() must change both sides together. Time moves only in passes(), so a message is dated by
 * the pass before it.
 */
#include "online/rooms/RoomService.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <optional>
#include <ranges>
#include <set>
#include <utility>

#include "online/rooms/games.h"
#include "online/rooms/keys.h"
#include "online/rooms/messages.h"
#include "online/rooms/rights.h"
#include "online/wire.h"

using namespace room;

namespace {

using Peer = RoomService::Peer;

// What one client may pile up at the expense of the others. Whoever finds a table full is put out: so nobody but the
// master can fill that of the room, and everybody leaves the master some place in his own.
constexpr std::size_t maxTableBytes = 128 * 1024, maxOwnBytes = 32 * 1024, maxGuestBytes = 4 * 1024,
                      maxListedBytes = 4 * 1024, maxThings = 64, maxNameLength = 100, maxFriends = 500;
constexpr int mostPeople = 10;
constexpr int mostGuesses = 10;   // of an account at a room's password
// Participant 3 may number his objects from 3000 to 3999, so two people in a room cannot choose
// the same number.
constexpr int viewsOfOne = 1000;  // the numbers of a participant's objects start with his own

// In seconds. A master's client writes to its room every five.
constexpr double silenceOfMasters = 20;
// Who has waited so long, for a seat or for a round, does not come back for a while.
constexpr double timeForASeat = 10, timeForARound = 30, longestRound = 300, awayFor = 600;
// From this count on, find() offers nothing, so the client has to make a table of its own, which
// sets the count back to 0.
constexpr int mostInVain = 2;  // one person may keep many tables where nobody plays

// Exists from sign-in until forget(). While `room` is not empty, that room exists and has a member
// with this line's peer.
struct Line {
    std::string user, gameVersion;
    RoomService::Standing standing;
    std::string room;  // empty: in none
    bool inLobby = false;
    std::optional<JoinRandom> missed;  // what it looked for last, and there was none
    int inVain = 0;                    // tables, one after the other, that had no seat or no round for it
};

// Lies in the room's vector, so a pointer or reference to it is good only until somebody enters or
// leaves.
struct Member {
    Peer peer;
    Person person;
    double since;          // in the room
    // Once true it stays true, and it decides which patience counts: 10 seconds for a seat, 300
    // for a round.
    bool hadSeat = false;  // at any time

    bool sits() const {
        // Slot 0 is a seat; a negative number or a value of another type is none.
        auto* seat = std::get_if<std::int32_t>(&valueAt(person.properties, key::SlotIndex));
        return seat && *seat >= 0;
    }
};

// Made by Create and erased when the last member leaves. Between requests it has at least one
// member, and `master` is the id of one of them; find() relies on both.
struct Room {
    // Counts up over all rooms, so the back-end can tell a new room from an earlier one of the
    // same name.
    std::int64_t number;
    std::string name, gameVersion, password, money;
    RoomOptions options;
    std::vector<Member> members;    // in the order in which they came
    bool forFriends = false;        // its maker has not looked for another one
    std::set<std::string> removed;  // by the master, or for guessing: these accounts stay outside
    std::map<std::string, int> guesses;
    struct Left {
        double when;
        bool bNobodyPlays;  // as far as he could see
    };
    std::map<std::string, Left> inVain;  // who has waited there, and left
    // A newcomer gets them all in Entered; they go when their owner leaves.
    std::vector<Thing> things;
    PlayerId master;
    double heard = 0;   // when the master has last done something
    double played = 0;  // when somebody has last laid money on the table
    // An id is not given twice in one room, so a late message about somebody who has left cannot
    // hit his successor.
    std::int32_t nextId = 1;

    Member* member(PlayerId id) {
        auto found = std::find_if(members.begin(), members.end(), [&](auto& m) { return m.person.id == id; });
        return found == members.end() ? nullptr : &*found;
    }
    // Only for a peer whose line names this room: there is no answer for a stranger.
    Member& member(Peer peer) {
        return *std::find_if(members.begin(), members.end(), [&](auto& m) { return m.peer == peer; });
    }
    // So long somebody who is not the master waits for a seat, or for others to lay money on the table.
    double waiting(const Member& m, double now) const {
        // Came at 100, last money at 130, now 170: 40 seconds for one who has had a seat, 70 for
        // one who has not. The master gives the seats himself, so for him it is 0.
        return m.person.id == master ? 0 : now - (m.hadSeat ? std::max(m.since, played) : m.since);
    }
    bool doesNotPlay(const Member& m, double now) const {
        return waiting(m, now) >= (m.hadSeat ? longestRound : timeForASeat);
    }
    bool hasBeenInVain(const std::string& user, double now) const {
        const auto left = inVain.find(user);
        return left != inVain.end() && now < left->second.when + awayFor;
    }
    bool full() const { return members.size() >= static_cast<std::size_t>(options.limit); }
    // Shows the lobby only those properties that the room's options name for it, and skips names
    // that are not set.
    RoomInfo info() const {
        RoomInfo info{name, static_cast<int>(members.size()), options.limit, options.open, {}};
        for (auto& key : options.inLobby)
            if (auto found = options.properties.find(key); found != options.properties.end())
                info.properties.insert(*found);
        return info;
    }
};

// An empty expectation fits every table, so a write without conditions passes here.
bool has(const Properties& table, const Properties& expected) {
    return std::ranges::all_of(expected, [&](auto& entry) { return valueAt(table, entry.first) == entry.second; });
}

}  // namespace

// Both maps leave their elements in place when others come or go, so a Line& or Room& stays good
// until that very entry is erased.
struct RoomService::Inside {
    RoomService& service;
    std::vector<Answer>& answers;
    std::map<Peer, Line> lines;
    std::map<std::string, Room> rooms;
    std::int64_t opened = 0;
    double now = 0;

    struct Shown {
        std::string gameVersion;
        RoomInfo info;
        bool operator==(const Shown&) const = default;
    };
    // News is the difference from this. Whoever starts to watch gets this list too, not the
    // present rooms, so that the news after it fits what he has.
    std::map<std::string, Shown> listed;  // as the lobby knows it
    std::set<std::string> changed;        // the names of rooms that it may have to hear of
    // Below zero by a whole second, so the first news goes out even when the time is still 0.
    double told = -1;                     // when it last heard of any

    void tell(Peer to, const Event& event) { answers.push_back({to, wire::pack(event)}); }
    // Packs the event once and queues the same bytes for each member but `except`.
    void tellRoom(const Room& room, const Event& event, Peer except = -1) {
        const auto message = wire::pack(event);
        for (auto& m : room.members)
            if (m.peer != except) answers.push_back({m.peer, message});
    }
    void tellLobby(const std::string& gameVersion, const Event& event) {
        const auto message = wire::pack(event);
        for (auto& [peer, line] : lines)
            if (line.inLobby && line.gameVersion == gameVersion) answers.push_back({peer, message});
    }

    // Tells the whole state each time, not the difference. leave() calls it before the room is
    // erased, so the back-end also hears of a table with nobody left.
    void tellCompany(const Room& room) {
        if (!service.companyChanged) return;
        const auto& properties = room.options.properties;
        TableCompany company{room.number,
                             room.name,
                             {},
                             {},
                             room.options.open,
                             hasDealer(properties),
                             dealerOf(properties),
                             room.money,
                             std::string(gameOf(properties).type)};
        for (auto& m : room.members) {
            company.people.push_back(m.person.userId);
            if (m.person.id == room.master) company.master = m.person.userId;
        }
        service.companyChanged(company);
    }

    // ---- the lobby

    // The lobby hears of what has changed at once, and then no more for a second: each of its people gets all of it.
    void list(const Room& room) {
        // Notes the name, not the room, which may be gone when the news is due.
        changed.insert(room.name);
        tellNews();
    }
    void tellNews() {
        // What comes too early stays in `changed`: after news at 10.0, a change at 10.4 waits for
        // a call at 11.0 or later.
        if (changed.empty() || now < told + 1) return;
        for (auto& name : std::exchange(changed, {})) {
            const auto known = listed.find(name);
            const auto line = lineOf(name);
            // Nothing to tell when the lobby knows the same already, or does not know the room and
            // need not. A room that comes and goes between two rounds of news is never mentioned.
            if (known == listed.end() ? !line : line == known->second) continue;
            told = now;
            // A name may have been freed and taken again by a room of another game version. Then
            // the old version's lobby must lose it before the new one's gets it.
            if (known != listed.end() && (!line || line->gameVersion != known->second.gameVersion))
                tellLobby(known->second.gameVersion, Unlisted{name});
            if (line) tellLobby(line->gameVersion, Listed{line->info});
            // Without a line the room must have been known, or the loop would have gone on above,
            // so there is something to erase.
            line ? void(listed[name] = *line) : void(listed.erase(known));
        }
    }
    // Nothing for a room that is gone, hidden, without members or too large to list. leave() asks
    // while the emptied room still stands in the map, hence the look at the members.
    std::optional<Shown> lineOf(const std::string& name) const {
        const auto found = rooms.find(name);
        if (found == rooms.end() || !found->second.options.visible || found->second.members.empty()) return {};
        auto info = found->second.info();
        if (wire::pack(info).size() > maxListedBytes) return {};
        return Shown{found->second.gameVersion, std::move(info)};
    }
    void on(Peer peer, Line& line, const WatchLobby&) {
        line.inLobby = true;
        Lobby lobby;
        for (auto& [name, known] : listed)
            if (known.gameVersion == line.gameVersion) lobby.rooms.push_back(known.info);
        tell(peer, lobby);
    }
    void on(Peer peer, Line&, const AskFriends& ask) {
        std::map<std::string_view, const Line*> present;
        for (auto& [other, line] : lines) {
            // An account may have several lines; one that is in a room counts before one that is
            // not, whichever comes first.
            auto& known = present[line.user];
            if (!known || known->room.empty()) known = &line;
        }
        Friends answer;
        // Ids beyond the first 500 get no answer.
        for (auto& id : ask.userIds | std::views::take(maxFriends)) {
            auto found = present.find(id);
            const bool online = found != present.end();
            answer.friends.push_back({id, online, online ? found->second->room : ""});
        }
        tell(peer, answer);
    }

    // ---- coming and going

    // Nobody sits at two tables, or twice at one: whose line broke may be back before it is known to be dead.
    void getsUp(Peer peer, const Line& line, const Newcomer& who) {
        // Both rules are checked before anybody is put out, so a request that breaks one costs the
        // account's other line nothing. Callers must do this before they look for a room: putting
        // somebody out can free a place or erase the room.
        if (!line.room.empty()) throw BrokenRule{"in a room already"};
        if (wire::pack(who.properties).size() > maxOwnBytes) throw BrokenRule{"too many properties"};
        for (auto& [other, its] : lines)
            if (other != peer && its.user == line.user && !its.room.empty()) putOut(other);
    }
    void on(Peer peer, Line& line, Create& create) {
        getsUp(peer, line, create.who);
        const auto& name = create.name;
        auto& options = create.options;
        // Of several who look at the same time and find nothing, the first makes the room for all.
        auto missed = std::exchange(line.missed, {});
        // A and B both look and find nothing. A's Create makes the room; B's finds it here and
        // brings him in with `created` false. That holds only without a password, with the same
        // limit, and if B's own room would have met what he looked for.
        if (missed && create.password.empty() && missed->limit == options.limit &&
            has(options.properties, missed->expected))
            if (auto* room = find(*missed, line)) return enter(peer, line, *room, create.who, false);
        // Names are unique over all game versions, and a limit must lie from 1 to 10.
        const bool possible = !name.empty() && name.size() <= maxNameLength && !rooms.contains(name) &&
                              options.limit > 0 && options.limit <= mostPeople;
        if (!possible) {
            line.missed = std::move(missed);  // he may try another name
            return tell(peer, NotEntered{create.who.attempt});
        }
        auto& room = rooms[name];
        room.number = ++opened;
        room.name = name;
        room.gameVersion = line.gameVersion;
        room.password = std::move(create.password);
        // Whoever looked first and found nothing wants anybody; without such a search the room
        // counts as one for friends.
        room.forFriends = !missed;
        line.inVain = 0;  // who finds himself alone there looks at those of others again
        room.options = std::move(options);
        room.money = moneyOf(room.options.properties);  // the master cannot change it
        // Here both arguments are the same table, so the entries of payers are overwritten in
        // place. It comes before enter(), so that the maker already sees the purse in Entered.
        tellPurse(room, room.options.properties);
        enter(peer, line, room, create.who, true);
    }
    void on(Peer peer, Line& line, Join& join) {
        getsUp(peer, line, join.who);
        auto found = rooms.find(join.name);
        // The password is compared only where the room would let him in otherwise, so someone who
        // is shut out does not learn whether it was right.
        const bool possible = found != rooms.end() && admits(found->second, line);
        const bool wrongPassword = possible && join.password != found->second.password;
        // A try without a password is not counted. The tenth wrong one shuts the account out for
        // as long as the room exists; after that even the right one does not help.
        if (wrongPassword && !join.password.empty() && ++found->second.guesses[line.user] >= mostGuesses)
            found->second.removed.insert(line.user);
        if (!possible || wrongPassword) return tell(peer, NotEntered{join.who.attempt, wrongPassword});
        enter(peer, line, found->second, join.who, false);
    }
    void on(Peer peer, Line& line, JoinRandom& join) {
        getsUp(peer, line, join.who);
        if (auto* room = find(join, line)) return enter(peer, line, *room, join.who, false);
        tell(peer, NotEntered{join.who.attempt});
        // Kept for the Create that may follow, which looks once more before it makes a room.
        line.missed = std::move(join);
    }
    // One whose master sits there is better: he gives seats. Who has waited in vain opens a table of his own.
    Room* find(const JoinRandom& wanted, const Line& line) {
        if (line.inVain >= mostInVain) return nullptr;
        Room* other = nullptr;
        for (auto& [name, room] : rooms) {
            // Rooms with a password or hidden ones are reached by name only, through Join.
            if (!room.options.visible || !room.password.empty() || room.options.limit != wanted.limit ||
                !has(room.options.properties, wanted.expected) || !admits(room, line) ||
                room.hasBeenInVain(line.user, now))
                continue;
            // Returns the first in order of name whose master sits; failing that, the first that
            // fits at all.
            if (room.member(room.master)->sits()) return &room;
            if (!other) other = &room;
        }
        return other;
    }
    // Does not look at the password: Join compares it, and find() passes over rooms that have one.
    static bool admits(Room& room, const Line& line) {
        return room.options.open && !room.full() && room.gameVersion == line.gameVersion &&
               !room.removed.contains(line.user);
    }
    void enter(Peer peer, Line& line, Room& room, Newcomer& who, bool created) {
        // What a newcomer brings goes through neither lays() nor awards(), so it must not contain
        // a bet or a win.
        for (auto money : {key::CurBetMoney, key::WonMoney, key::WonNumber}) who.properties.erase(std::string(money));
        // The back-end's name goes before the client's own, unless it is empty.
        if (service.nameOf)
            if (auto name = service.nameOf(line.user); !name.empty()) who.nickName = std::move(name);
        Person person{{room.nextId++},         line.user,
                      line.standing.playerId,  line.standing.role,
                      std::move(who.nickName), std::move(who.properties)};
        // Sent before he is a member: the others get Came, and he himself gets Entered with
        // everybody in it.
        tellRoom(room, Came{person});
        // The first one in becomes master, and his time of silence starts now.
        if (room.members.empty()) room.master = person.id, room.heard = now;
        room.members.push_back({peer, person, now});
        line.room = room.name;
        // After leaving the room he must ask for the lobby again to hear its news.
        line.inLobby = false;
        Entered entered{who.attempt, created, room.name, room.options, person.id, room.master, {}, room.things};
        for (auto& m : room.members) entered.people.push_back(m.person);
        tell(peer, entered);
        list(room);
        tellCompany(room);
    }
    void on(Peer peer, Line&, const Leave&) { leave(peer); }
    void on(Peer peer, Line& line, const Remove& remove) {
        auto* room = roomOf(line);
        if (!room || room->member(peer).person.id != room->master) return;
        auto* whom = room->member(remove.whom);
        if (!whom) return;
        // Must come before putOut(), which erases the member that `whom` points to.
        room->removed.insert(whom->person.userId);
        putOut(whom->peer);
    }
    // The others hear of it as of any departure. He is no member by then, so he gets only Removed.
    void putOut(Peer peer) {
        leave(peer);
        tell(peer, Removed{});
    }
    // Does nothing for a peer without a line or a room, so callers need not ask first.
    void leave(Peer peer) {
        auto line = lines.find(peer);
        if (line == lines.end()) return;
        auto* room = roomOf(line->second);
        if (!room) return;
        line->second.room.clear();
        const auto& leaver = room->member(peer);
        // Copied, because `leaver` refers into the vector from which he is erased below.
        const auto id = leaver.person.id;
        // A round played since he came clears the count. Otherwise 30 seconds with a seat or 10
        // without are in vain: one who sat from 100 to 140 without a bet is noted, but with
        // bNobodyPlays false, as that takes 300. A master waits 0 and is never noted.
        if (leaver.hadSeat && room->played > leaver.since)
            line->second.inVain = 0;
        else if (room->waiting(leaver, now) >= (leaver.hadSeat ? timeForARound : timeForASeat)) {
            room->inVain[leaver.person.userId] = {now, room->doesNotPlay(leaver, now)};
            ++line->second.inVain;
        }
        std::erase_if(room->members, [&](auto& m) { return m.peer == peer; });
        std::erase_if(room->things, [&](auto& t) { return t.owner == id; });
        // Whoever has been there longest takes over and gets the full 20 seconds before he counts
        // as silent.
        if (room->master == id && !room->members.empty())
            room->master = room->members.front().person.id, room->heard = now;
        // Carries the new master, so it must follow the choice above.
        tellRoom(*room, Left{id, room->master});
        list(*room);
        tellCompany(*room);
        // Last, since the calls above still read the room.
        if (room->members.empty()) rooms.erase(room->name);
    }
    Room* roomOf(const Line& line) { return line.room.empty() ? nullptr : &rooms.at(line.room); }

    // ---- in a room

    void on(Peer peer, Line& line, Deed& deed) {
        auto* room = roomOf(line);
        if (!room) return;  // sent before it knew that it is out
        // Found by the line, not by anything in the message, so nobody can act under another's id.
        auto& sender = room->member(peer);
        // Any deed of the master counts as a sign of life, even one that is then denied.
        if (sender.person.id == room->master) room->heard = now;
        std::visit([&](auto& what) { on(*room, sender, what); }, deed);
    }
    void pass(const Room& room, const Member& by, Deed deed, Peer except = -1) {
        tellRoom(room, Done{by.person.id, std::move(deed)}, except);
    }

    // Beside the pot or bank stands what the house holds of it, which nobody else can say, and beside a pot who has
    // paid it. That goes with it.
    void tellPurse(const Room& room, Properties& changed) {
        // A client's own word on the purse is dropped, whoever wrote it.
        changed.erase(std::string(key::Purse));
        // A pot set to 0 has been given away: the entries of those who paid are emptied in the
        // same write, and the back-end hears of it before it is asked what it still holds.
        if (const auto pot = changed.find(key::BankMoney);
            pot != changed.end() && pot->second == Value(std::int64_t(0)) && !hasDealer(room.options.properties)) {
            for (auto& [key, stake] : room.options.properties)
                if (key.starts_with(key::paidBy(""))) changed[key] = Value();
            if (service.emptied) service.emptied(room.number);
        }
        if (service.lying && changed.contains(key::BankMoney))
            changed[std::string(key::Purse)] = service.lying(room.number);
    }
    // A payment into the pot stands in the room's table, a bet against a dealer in the player's own.
    bool lays(Room& room, const Member& by, const Write& write, const Properties& table) {
        const auto& user = by.person.userId;
        std::int64_t amount = 0;
        // Only the sender's own entry counts in a pot. The amount may be negative, when he takes a
        // payment back; against a dealer a falling bet is cut to 0.
        if (write.whose == PlayerId{} && !hasDealer(room.options.properties))
            amount = rise(table, write.changed, key::paidBy(user));
        else if (write.whose == by.person.id && hasDealer(room.options.properties))
            amount = std::max<std::int64_t>(rise(table, write.changed, key::CurBetMoney), 0);
        // A write that moves no money passes without asking the back-end, and does not count as
        // play.
        if (amount == 0) return true;
        if (service.laid && !service.laid(room.number, user, amount)) return false;
        room.played = now;
        return true;
    }

    // Anybody may write again what stands there already, a hand that he has won among it.
    void awards(const Room& room, const Member& by, const Member* whose, const Properties& changed) {
        const auto& properties = room.options.properties;
        const bool bBank = hasDealer(properties), bMaster = by.person.id == room.master;
        // A win counts only from the master or, in a game with a dealer, from the dealer too.
        // Needs `service.awarded` to be set, which the caller checks.
        if (!bMaster && !(bBank && dealerOf(properties) == by.person.userId)) return;
        for (auto& [name, value] : changed) {
            auto* amount = std::get_if<std::int64_t>(&value);
            if (!amount) continue;
            // What follows the prefix in the key is the account. Here amounts of 0 or less are
            // reported too; from a pot only those above 0.
            if (bBank && !whose && name.starts_with(key::Hand))
                service.awarded(room.number, name.substr(key::Hand.size()), *amount, "");
            if (!bBank && whose && name == key::WonMoney && *amount > 0) {
                const auto* payment = std::get_if<std::string>(&valueAt(changed, key::WonNumber));
                service.awarded(room.number, whose->person.userId, *amount, payment ? *payment : "");
            }
        }
    }

    void on(Room& room, Member& by, Write& write) {
        // The others must see whose table it is, so the placeholder gives way to the real id
        // before the write is passed on.
        if (write.whose == Write::sender) write.whose = by.person.id;
        auto* whose = room.member(write.whose);
        const bool ofRoom = write.whose == PlayerId{};
        // Aimed at somebody who has left: dropped without an answer.
        if (!whose && !ofRoom) return;
        auto& table = ofRoom ? room.options.properties : whose->person.properties;
        const auto& writer = by.person.userId;
        const auto size = wire::pack(write.changed).size();
        // The master may write anywhere. For others it depends on the table: their own, the room's
        // with at most 4 KB at a time, or somebody else's, each with its own rule.
        const bool mayWrite = by.person.id == room.master || (whose == &by && mayWriteOwn(write.changed)) ||
                              (ofRoom ? size <= maxGuestBytes && mayWriteRoom(table, write.changed, writer)
                                      : mayWriteOther(room.options.properties, write.changed, writer));
        // Sends back what stands under each key, so that the client can undo what it had assumed.
        const auto deny = [&] {
            Denied denied{write.whose, {}};
            for (auto& [key, value] : write.changed) denied.standing[key] = valueAt(table, key);
            tell(by.peer, denied);
        };
        // Two who want the same free seat both expect it empty: the first write passes, the second
        // finds it taken and is denied.
        if (!mayWrite || !has(table, write.expected)) return deny();
        // Adds the whole write to the table even if it replaces entries, so the sum may be above
        // the real size, and a full table refuses small changes too. It stands before lays(), so
        // that no money moves for a write that fails.
        if (wire::pack(table).size() + size > (whose == &by ? maxOwnBytes : maxTableBytes))
            throw BrokenRule{"too many properties"};
        // The last step that can refuse, as the back-end may have booked the money once it says
        // yes.
        if (!lays(room, by, write, table)) return deny();
        if (service.awarded) awards(room, by, whose, write.changed);
        // After the payment and the wins, so that the purse shows what is left, and before the
        // merge, so that it is stored and passed on with the write.
        if (ofRoom) tellPurse(room, write.changed);
        const auto bank = [&] { return std::pair(hasDealer(table), dealerOf(table)); };
        const auto before = bank();
        merge(table, write.changed);
        // Asked after any write to a participant's table, since the master may be the one who
        // gives him the seat.
        if (whose) whose->hadSeat = whose->hadSeat || whose->sits();
        if (ofRoom && bank() != before) tellCompany(room);
        write.expected.clear();
        // Goes to the sender as well, so that all apply the writes in one order.
        pass(room, by, std::move(write));
        if (ofRoom) list(room);
    }
    // Passed on and not kept: who enters later does not get it. One for the master goes to whoever
    // is master when it arrives, and one for somebody who has left is dropped.
    void on(Room& room, Member& by, Call& call) {
        if (call.to == Call::others) return pass(room, by, std::move(call), by.peer);
        auto* to = room.member(call.to == Call::master ? room.master : call.to);
        if (to) tell(to->peer, Done{by.person.id, std::move(call)});
    }
    void on(Room& room, Member& by, Spawn& spawn) {
        const auto mine =
            std::count_if(room.things.begin(), room.things.end(), [&](auto& t) { return t.owner == by.person.id; });
        // Number 3005 belongs to participant 3, as 3005 / 1000 is 3. It must also be new in the
        // room, and its owner may have at most 64 objects.
        if (spawn.view.number / viewsOfOne != by.person.id.number || thing(room, spawn.view) != room.things.end() ||
            static_cast<std::size_t>(mine) >= maxThings || spawn.layout.size() > maxNameLength)
            throw BrokenRule{"not an object of its own"};
        room.things.push_back({by.person.id, spawn});
        pass(room, by, std::move(spawn), by.peer);
    }
    void on(Room& room, Member& by, const Destroy& destroy) {
        auto found = thing(room, destroy.view);
        // Owner and master may both destroy the same object; the second request finds nothing and
        // is ignored.
        if (found == room.things.end()) return;
        if (found->owner != by.person.id && room.master != by.person.id) return;
        room.things.erase(found);
        pass(room, by, destroy, by.peer);
    }
    static std::vector<Thing>::iterator thing(Room& room, ViewId view) {
        return std::find_if(room.things.begin(), room.things.end(), [&](auto& t) { return t.spawn.view == view; });
    }
    void on(Room& room, Member& by, const HandOver& handOver) {
        if (by.person.id != room.master || !room.member(handOver.to)) return;
        room.master = handOver.to;
        // Otherwise the new master would inherit the silence of the old one and could be replaced
        // at once.
        room.heard = now;
        tellCompany(room);
        pass(room, by, handOver);
    }
    // He holds his line and does nothing else. Whoever sits at the table goes on with it.
    void replaceSilentMasters() {
        for (auto& [name, room] : rooms) {
            if (now < room.heard + silenceOfMasters) continue;
            const auto next =
                std::ranges::find_if(room.members, [&](auto& m) { return m.sits() && m.person.id != room.master; });
            // Done in the silent master's name, so it takes the same path as his own request. If
            // nobody else sits, he stays, and it is tried again in the next second.
            if (next != room.members.end()) on(room, *room.member(room.master), HandOver{next->person.id});
        }
    }
    void on(Room& room, Member& by, const SetOpen& set) {
        // A moderator may open or close any table he is in, but only the master may hide one.
        if (by.person.id != room.master && !isModerator(by.person.role)) return;
        room.options.open = set.open;
        tellCompany(room);
        pass(room, by, set);
        list(room);
    }
    void on(Room& room, Member& by, const SetVisible& set) {
        if (by.person.id != room.master) return;
        room.options.visible = set.visible;
        pass(room, by, set);
        list(room);
    }

    void on(Peer, Line&, const SignIn&) { throw BrokenRule{"signed in already"}; }
};

RoomService::RoomService() : inside_(new Inside{*this, answers_}) {}
// Stands here because unique_ptr needs the whole of Inside to delete it, and the header only
// declares it.
RoomService::~RoomService() = default;

void RoomService::read(Peer peer, std::string_view message) {
    auto& lines = inside_->lines;
    auto request = wire::unpack<Request>(message);
    // A line that is known has signed in, so its requests go straight to their handlers.
    if (auto line = lines.find(peer); line != lines.end())
        return std::visit([&](auto& what) { inside_->on(peer, line->second, what); }, request);
    auto* signIn = std::get_if<SignIn>(&request);
    if (!signIn) throw BrokenRule{"not signed in"};
    if (signIn->rules != SignIn().rules) throw BrokenRule{otherRules};
    auto user = this->signIn(peer, signIn->token);
    inside_->tell(peer, Welcome{user});
    // Entered only after signIn() has given an account, so a failure there leaves no line behind.
    // The standing is asked once and holds for the whole connection.
    lines[peer] = {user, signIn->gameVersion, standingOf ? standingOf(user) : Standing{}};
}

void RoomService::forget(Peer peer) {
    // Comes first, since leave() finds the room through the line.
    inside_->leave(peer);
    inside_->lines.erase(peer);
}

std::vector<LineService::Answer> RoomService::passes(double seconds) {
    // From 7.9 to 8.1 a new second begins, from 8.1 to 8.6 none. The time is set here, before the
    // calls below read it.
    const bool bNewSecond = std::floor(seconds) > std::floor(std::exchange(inside_->now, seconds));
    inside_->tellNews();
    if (bNewSecond) inside_->replaceSilentMasters();
    // Taken last, so that the news and the new masters of this pass go out with it.
    return std::exchange(answers_, {});
}

std::string RoomService::refusal(const std::string& why) const { return wire::pack(Event(Refused{why})); }

std::vector<RoomService::Table> RoomService::tables() const {
    std::vector<Table> tables;
    for (auto& [name, room] : inside_->rooms) {
        // Stricter than the option alone: a stranger must also be able to find the room and need
        // no password.
        const bool open = room.options.open && room.options.visible && room.password.empty();
        auto& table =
            tables.emplace_back(Table{name, room.options.limit, room.options.properties, {}, open, room.forFriends});
        // First those who left within the last 600 seconds because nobody played, then those still
        // there who have had a seat but no round for 300.
        for (auto& [user, left] : room.inVain)
            if (left.bNobodyPlays && room.hasBeenInVain(user, inside_->now)) table.inVain.push_back(user);
        for (auto& member : room.members)
            if (member.hadSeat && room.doesNotPlay(member, inside_->now)) table.inVain.push_back(member.person.userId);
        for (auto& member : room.members) table.people.push_back(member.person.userId);
    }
    return tables;
}

// Empty if there is no room of that name. The entries refer to the members' own data and do not
// copy it.
std::vector<RoomService::Participant> RoomService::people(const std::string& table) const {
    std::vector<Participant> people;
    if (const auto found = inside_->rooms.find(table); found != inside_->rooms.end())
        for (auto& member : found->second.members) {
            auto& person = member.person;
            people.push_back({person.id, person.userId, person.playerId, person.properties});
        }
    return people;
}
