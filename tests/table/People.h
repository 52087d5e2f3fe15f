#pragma once
#include <memory>
#include <vector>

#include "client/core/GameType.h"
#include "tests/support/Phone.h"

// Guests who sit at one table, brought there without the lobby. The first one runs the table.
class People {
public:
    explicit People(int count, GameType game = GameType::Tamrel);
    Phone& operator[](std::size_t i) { return *phones_[i]; }
    std::size_t size() const { return phones_.size(); }
    void waits(double seconds) { stage_.advance(seconds); }
    void joins();  // one more

private:
    GameType game_;
    Stage stage_;
    std::vector<std::unique_ptr<Phone>> phones_;
};
