#pragma once
#include <deque>
#include <string>

#include "client/core/GameType.h"
#include "tests/support/Phone.h"

// Several phones whose players are signed in and may look for a table.
class Table {
public:
    explicit Table(int players, GameType game = GameType::Tamrel);
    Phone& operator[](int i) { return phones_[i]; }
    int size() const { return int(phones_.size()); }
    void waits(double seconds) { stage.advance(seconds); }

    void connects(int i);            // to the room service; they are at the start
    void joins(int i);               // any table of the same kind, or else a new one
    void sits(int first, int last);  // each of these, when the one before has his seat

    static void join(GameType);            // by this client
    void lays(int i, std::int64_t coins);  // on his table, as if he had paid them; the room knows nothing of it

    int seat(int i);  // -1 without one
    std::string room(int i);
    int people(int i);  // in his room, as he sees it
    bool isMaster(int i);

    Stage stage;

private:
    GameType game_;
    std::deque<Phone> phones_;
};
