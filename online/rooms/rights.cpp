#include "online/rooms/rights.h"

#include <algorithm>
#include <array>
#include <limits>

#include "engine/storage/json.h"
#include "online/rooms/games.h"
#include "online/rooms/keys.h"

namespace {

// One key of a write by somebody who is neither master nor dealer.
struct Entry {
    const Properties &room, &changed;
    const std::string &writer, key;
    const Value value;

    static std::string text(const Properties& table, std::string_view key) {
        auto* text = std::get_if<std::string>(&valueAt(table, key));
        return text ? *text : "";
    }
    static std::int64_t number(const Value& value) {
        if (auto* small = std::get_if<std::int32_t>(&value)) return *small;
        if (auto* large = std::get_if<std::int64_t>(&value)) return *large;
        return 0;
    }
    std::int64_t rise(std::string_view of) const { return ::rise(room, changed, of); }
    bool hasDealer() const { return ::hasDealer(room); }
    bool isDice() const { return gameOf(room).bDice; }
};

bool anything(const Entry&) { return true; }
bool oneself(const Entry& e) { return e.value == Value(e.writer) || e.value == Value(std::string()); }
// A record by accounts, as JSON: only one's own changes.
bool ownEntry(const Entry& e) {
    const auto read = [&](const std::string& text) {
        auto record = parseJson(text);
        if (record.is_object()) record.erase(e.writer);
        return record.is_object() ? record : Json::object();
    };
    return std::holds_alternative<std::string>(e.value) &&
           read(Entry::text(e.room, e.key)) == read(std::get<std::string>(e.value));
}
// A pot and what one has paid into it change together, and nobody takes out more than that.
bool paysIn(const Entry& e) {
    constexpr std::int64_t most = 1'000'000'000'000'000;  // more is nobody's, and pots are added up
    const auto paid = key::paidBy(e.writer);
    const auto now = Entry::number(valueAt(e.changed, paid));
    return !e.hasDealer() && e.rise(key::BankMoney) == e.rise(paid) && now >= 0 && now <= most;
}
bool draws(const Entry& e) { return e.hasDealer() && e.rise(e.key) == 1; }
bool decides(const Entry& e) { return e.value == Value(e.writer) && (e.hasDealer() || e.isDice()); }
bool throwsDice(const Entry& e) {
    return e.isDice() && e.value == Value(true) && Entry::text(e.room, key::LastDecidingPlayer) == e.writer;
}

constexpr std::pair<std::string_view, bool (*)(const Entry&)> rights[] = {
    {key::Slots, anything},       // who sits down takes a seat, and who sees somebody leave frees it
    {key::Pausetable, ownEntry},  // who has gone to the background
    {key::Debts, ownEntry},       // what one owes to the pot
    {key::BankMoney, paysIn},     // the pot
    {key::MoneyRaisedPlayer, oneself},
    {key::CurCardIndex, draws},
    {key::LastDecidingPlayer, decides},
    {key::IsDistributingCards, throwsDice},
};

bool isDealer(const Properties& room, const std::string& writer) { return dealerOf(room) == writer; }

}  // namespace

bool hasDealer(const Properties& room) { return gameOf(room).bBanker; }
std::string dealerOf(const Properties& room) { return Entry::text(room, key::CurDealer); }
std::string moneyOf(const Properties& room) {
    const std::string money = Entry::text(room, key::BetType) == "gems" ? "gems" : "credits";
    return gameOf(room).type == "Tamrel_AllIns" ? "temporary_" + money : money;
}

std::int64_t rise(const Properties& table, const Properties& changed, std::string_view key) {
    std::int64_t rise = 0;
    if (changed.contains(key) &&
        __builtin_sub_overflow(Entry::number(valueAt(changed, key)), Entry::number(valueAt(table, key)), &rise))
        return std::numeric_limits<std::int64_t>::min();  // no payment
    return rise;
}

bool mayWriteRoom(const Properties& room, const Properties& changed, const std::string& writer) {
    if (isDealer(room, writer)) return true;
    // Without a dealer the first who pays a bank is it.
    if (Entry::text(room, key::CurDealer).empty() && isDealer(changed, writer)) return hasDealer(room);
    return std::ranges::all_of(changed, [&](auto& entry) {
        auto& [key, value] = entry;
        const Entry written{room, changed, writer, key, value};
        if (value == valueAt(room, key)) return true;
        if (key == key::paidBy(writer)) return paysIn(written);
        const auto* right = std::ranges::find(rights, key, [](auto& r) { return r.first; });
        return right != std::end(rights) && right->second(written);
    });
}

bool mayWriteOther(const Properties& room, const Properties& changed, const std::string& writer) {
    return isDealer(room, writer) && !changed.contains(key::WonMoney) && !changed.contains(key::WonNumber);
}
bool mayWriteOwn(const Properties& changed) {
    return std::ranges::all_of(std::array{key::WonMoney, key::WonNumber}, [&](auto award) {
        const auto value = valueAt(changed, award);
        return value == Value() || (!std::holds_alternative<std::string>(value) && Entry::number(value) == 0);
    });
}
