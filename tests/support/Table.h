#pragma once
#include <cstdint>
#include <deque>
#include <string>

#include "tests/support/Phone.h"

// Several people who sit down at one table through the screens that everybody taps.
class Table {
public:
    explicit Table(int people, std::string game = "btnTamrel");

    Phone& operator[](std::size_t i) { return phones_[i]; }
    std::size_t size() const { return phones_.size(); }
    Stage& stage() { return stage_; }
    void waits(double seconds) { stage_.advance(seconds); }

    void signsIn(std::size_t i);  // as a guest, up to the hub
    void sits(std::size_t i);     // at the first tier's table
    void sits();                  // all of them
    std::int64_t money(std::size_t i);
    std::string name(std::size_t i);
    std::string room(std::size_t i);
    int seat(std::size_t i);

private:
    Stage stage_;
    std::string game_;
    std::deque<Phone> phones_;
};
