/*
 * Reads, parses and writes the properties of the current room, of listed rooms and of players.
 * Typed reads go through read, which wants the exact kind and otherwise falls back on a default
 * that depends on the source; the parsers convert, or answer something empty. Writes of a single
 * key pass through the array forms, and those hand the table to rooms().write. On this rest the
 * JSON records kept in one text property, the search for players by seat, and the reports to
 * OV_GameRound. Nothing is cached here, so a call sees what rooms() and GlobalVariables hold at
 * that moment.
 */
#include "client/rooms/PhotonUtility.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/account/OV_GameRound.h"
#include "client/account/PlayerUtility.h"
#include "client/cards/CardBrief.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/rooms/PhotonEnums.h"
#include "engine/storage/unicode.h"
#include "online/rooms/games.h"

// Besides answering, this logs when there is no room, so callers add no message of their own.
static bool isInRoom() {
    if (rooms().inRoom()) return true;
    client().log("You're not connected to photon room!");
    return false;
}

// ---- typed reads

enum class Source { Player, Room, Listing };

// Gives a kind's name for the log by its position in the variant. The names must stand in the
// order of Value's alternatives: the assertion catches a missing or surplus name, but not two that
// are swapped.
static std::string_view kindOf(const Value& value) {
    static constexpr std::string_view kinds[] = {"none",   "bool",    "int32",  "int64", "float",   "double", "text",
                                                 "bool[]", "int32[]", "text[]", "point", "point[]", "player", "object"};
    static_assert(std::size(kinds) == std::variant_size_v<Value>);
    return kinds[value.index()];
}

// What a read answers when the key is missing or holds another kind. Lists come back with a
// length, so that callers can index them: a room's bool or int32 list has 6 entries of false or 0,
// while a player's or a listing's int32 list has 20 zeros and its text list 20 empty texts. Other
// types give T{}, that is 0, false or an empty text.
template <class T>
static T defaultOf(Source source) {
    if constexpr (std::is_same_v<T, std::vector<bool>>) return T(source == Source::Room ? 6 : 0);
    if constexpr (std::is_same_v<T, std::vector<std::int32_t>>) return T(source == Source::Room ? 6 : 20);
    if constexpr (std::is_same_v<T, std::vector<std::string>>) return T(source == Source::Room ? 0 : 20);
    return T{};
}

// The common end of the typed reads. A missing key is ordinary and gives the default silently; a
// value of another kind gives the same default, but leaves log lines with the key and the kinds.
// Nothing is converted: an int32 5 read as a double answers 0, not 5.
template <class T>
static T read(const Properties& table, std::string_view key, Source source) {
    auto found = table.find(key);
    if (found == table.end()) return defaultOf<T>(source);
    if (auto* value = std::get_if<T>(&found->second)) return *value;
    client().log(fmt::format("Exception : \"{}\" holds another kind, {}", key, kindOf(found->second)));
    if (source == Source::Player) client().log(fmt::format("Current Type is : {}", kindOf(T{})));
    client().log(fmt::format("Type should be : {}", kindOf(T{})));
    return defaultOf<T>(source);
}

// No player is treated like a player without the key: the default comes back and nothing is
// logged.
template <class T>
T PhotonUtility::GetPlayerProperties(const Player& player, std::string_view key) {
    return player ? read<T>(player->properties, key, Source::Player) : defaultOf<T>(Source::Player);
}

// Out of a room this still answers, with the room's default, so a 0 or an empty text doesn't prove
// that the property was ever set.
template <class T>
T PhotonUtility::GetRoomProperties(std::string_view key) {
    return isInRoom() ? read<T>(rooms().properties(), key, Source::Room) : defaultOf<T>(Source::Room);
}

// For a room seen in a list, which need not be the one joined; hence no isInRoom here. Its
// defaults are those of Source::Listing, so a missing int32 list has 20 entries here and 6 when
// read from the current room.
template <class T>
T PhotonUtility::GetRoomProperties(const RoomInfo* listed, std::string_view key) {
    if (listed) return read<T>(listed->properties, key, Source::Listing);
    client().log("You're not connected to photon network!");
    return defaultOf<T>(Source::Listing);
}

// The untyped form: it hands out the value as it stands, without a check of its kind or a log
// line.
Value PhotonUtility::GetRoomProperties(const RoomInfo& listed, std::string_view key) {
    return valueAt(listed.properties, key);
}

// The bodies of these templates stand in this .cpp, so other sources can link only against the
// types instantiated here. Reading a new type needs a line below, and T must be an alternative of
// Value for std::get_if to compile.
#define READS_AS(...)                                                                                      \
    template __VA_ARGS__ PhotonUtility::GetPlayerProperties<__VA_ARGS__>(const Player&, std::string_view); \
    template __VA_ARGS__ PhotonUtility::GetRoomProperties<__VA_ARGS__>(std::string_view);                  \
    template __VA_ARGS__ PhotonUtility::GetRoomProperties<__VA_ARGS__>(const RoomInfo*, std::string_view);
READS_AS(bool)
READS_AS(std::int32_t)
READS_AS(std::int64_t)
READS_AS(float)
READS_AS(double)
READS_AS(std::string)
READS_AS(std::vector<bool>)
READS_AS(std::vector<std::int32_t>)
READS_AS(std::vector<std::string>)

// ---- parsers

std::string PhotonUtility::ParseString(const Properties& table, std::string_view key) {
    const Value& value = valueAt(table, key);
    // An empty value is no error and gives an empty text without a log line; only another kind is
    // logged.
    if (value == Value()) return {};
    if (!std::holds_alternative<std::string>(value)) {
        client().log(fmt::format("Invalid type string and parse with : {}", kindOf(value)));
        return {};
    }
    static constexpr std::string_view at = "&#x0040;";
    auto text = std::get<std::string>(value);
    // Each pass puts one character in place of eight, and the new one can't be part of another
    // match, so the loop ends. "a&#x0040;b" becomes "a@b".
    for (std::size_t i; (i = text.find(at)) != std::string::npos;) text.replace(i, at.size(), "@");
    return text;
}
std::int32_t PhotonUtility::ParseInt(const Properties& t, std::string_view key) { return OV_Utility::ParseInt(t, key); }
std::int64_t PhotonUtility::ParseLong(const Properties& t, std::string_view key) {
    return OV_Utility::ParseLong(t, key);
}
double PhotonUtility::ParseDouble(const Properties& t, std::string_view key) {
    return OV_Utility::ParseDouble(textOf(valueAt(t, key)));
}
float PhotonUtility::ParseFloat(const Properties& t, std::string_view key) {
    return OV_Utility::ParseFloat(textOf(valueAt(t, key)));
}
// Only the word counts, whatever its case and the blanks around it: the text " True " is true,
// while "1" and "yes" are false.
bool PhotonUtility::ParseBool(const Properties& t, std::string_view key) {
    return sameInAnyCase(trimmed(textOf(valueAt(t, key))), "true");
}
// A missing or different value gives an empty list, unlike the typed read, which gives a list of
// zeros. Check the size before indexing.
std::vector<std::int32_t> PhotonUtility::ParseIntArray(const Properties& table, std::string_view key) {
    auto* value = std::get_if<std::vector<std::int32_t>>(&valueAt(table, key));
    return value ? *value : std::vector<std::int32_t>{};
}

// Tries the known games first, by name and by number, so a room that holds the number as int or as
// text is understood alike. Only when none matches is the room's own form consulted through
// gameOf. The result is set to Tamrel beforehand, so that stands if parse leaves it untouched.
GameType PhotonUtility::GetGameType(const Properties& room) {
    const auto told = textOf(valueAt(room, RoomKey::GameType));
    for (auto& [name, type] : Names<GameType>::all)
        if (isSameGame(told, name) || told == std::to_string(int(type))) return type;
    auto type = GameType::Tamrel;
    parse(gameOf(room).type, type);
    return type;
}

// ---- writes

void PhotonUtility::SetRoomProperties(const std::string& key, Value value) {
    SetRoomPropertiesArray({{key, std::move(value)}});
}
// Room writes end here, and out of a room they are dropped with a log line. Callers get no sign of
// it.
void PhotonUtility::SetRoomPropertiesArray(const Properties& changed) {
    if (isInRoom()) rooms().write(changed);
}
// Reads, adds and writes back, then answers the sum: 100 under the key and an amount of 50 write
// and return 150. A missing key counts as 0. Out of a room nothing is written and the amount
// itself comes back. The key has to hold an int32, since another kind would be read as 0.
std::int32_t PhotonUtility::IncreaseRoomProperties(const std::string& key, std::int32_t amount) {
    if (!isInRoom()) return amount;
    const auto sum = GetRoomProperties<std::int32_t>(key) + amount;
    SetRoomProperties(key, sum);
    return sum;
}

void PhotonUtility::SetPlayerProperties(const Player& player, const std::string& key, Value value) {
    SetPlayerPropertiesArray(player, {{key, std::move(value)}});
}
void PhotonUtility::SetPlayerPropertiesArray(const Player& player, const Properties& changed) {
    if (player) rooms().write(player, changed);
}
// The separator follows each value, the last one too: "a," with "b" and "," becomes "a,b,".
// Whoever splits the text must expect that empty tail.
void PhotonUtility::AddToPlayerProperties(const Player& player, const std::string& key, const std::string& value,
                                          const std::string& separator) {
    if (player) SetPlayerProperties(player, key, textOf(valueAt(player->properties, key)) + value + separator);
}
// Marks each key that isn't to be kept with an empty value, which removes it, and sends them in
// one write. They are gathered first because a write shows here at once and would change the very
// table being looped over. The player must not be null.
void PhotonUtility::ClearPlayerProperties(const Player& player, const std::vector<std::string>& keysToKeep) {
    Properties gone;
    for (auto& [key, value] : player->properties)
        if (std::find(keysToKeep.begin(), keysToKeep.end(), key) == keysToKeep.end()) gone[key] = {};
    if (!gone.empty()) rooms().write(player, gone);
}

// Like IncreaseRoomProperties, but for a player and in three number types. T must be the kind
// already stored, or the old value is read as 0. Without a player the write is skipped and the
// amount comes back.
template <class T>
T PhotonUtility::IncreasePlayerProperties(const Player& player, const std::string& key, T amount) {
    isInRoom();
    const T sum = GetPlayerProperties<T>(player, key) + amount;
    SetPlayerProperties(player, key, sum);
    return sum;
}
template std::int32_t PhotonUtility::IncreasePlayerProperties(const Player&, const std::string&, std::int32_t);
template float PhotonUtility::IncreasePlayerProperties(const Player&, const std::string&, float);
template double PhotonUtility::IncreasePlayerProperties(const Player&, const std::string&, double);

// ---- records kept as JSON

Json PhotonUtility::GetRoomTable(std::string_view key) {
    auto table = parseJson(GetRoomProperties<std::string>(key));
    return table.is_object() ? table : Json::object();
}
// Replaces the whole text under the key. To change single entries, take the table from
// GetRoomTable, alter it and hand it back.
void PhotonUtility::SetRoomTable(const std::string& key, const Json& table) { SetRoomProperties(key, table.dump()); }

// As the record holds it; its kind's default for anything else.
template <class T>
T PhotonUtility::GetAIPlayerProperties(std::string_view key) {
    const auto record = GetRoomTable(RoomKey::AIPlayer);
    const auto found = record.find(key);
    if (found == record.end()) return {};
    // Looser than the typed reads: a JSON number doesn't tell its width, so it fits each of the
    // number types. Text and bool must match exactly.
    const bool fits = std::is_same_v<T, std::string> ? found->is_string()
                      : std::is_same_v<T, bool>      ? found->is_boolean()
                                                     : found->is_number();
    return fits ? found->template get<T>() : T{};
}
template bool PhotonUtility::GetAIPlayerProperties(std::string_view);
template std::int32_t PhotonUtility::GetAIPlayerProperties(std::string_view);
template std::int64_t PhotonUtility::GetAIPlayerProperties(std::string_view);
template float PhotonUtility::GetAIPlayerProperties(std::string_view);
template double PhotonUtility::GetAIPlayerProperties(std::string_view);
template std::string PhotonUtility::GetAIPlayerProperties(std::string_view);

void PhotonUtility::SetAIPlayerProperties(const std::string& key, const Json& value) {
    SetAIPlayerPropertiesArray({{key, value}});
}
// The record is one text property, so a change means reading it, merging and writing all of it.
// Keys in changed replace their old values and the others stay.
void PhotonUtility::SetAIPlayerPropertiesArray(const Json& changed) {
    auto record = GetRoomTable(RoomKey::AIPlayer);
    record.update(changed);
    SetRoomTable(RoomKey::AIPlayer, record);
}

// ---- people

template <class Test>
static Player firstPlayer(Test test) {
    // Answers the first match in the order rooms() lists the players, or null when nobody matches.
    auto& all = rooms().players();
    auto found = std::find_if(all.begin(), all.end(), test);
    return found == all.end() ? nullptr : *found;
}

// A player without a seat property reads as 0, so asking for seat 0 can find him too.
Player PhotonUtility::GetPhotonPlayerFromSlotIndex(std::int32_t slotIndex) {
    return firstPlayer(
        [&](const Player& p) { return GetPlayerProperties<std::int32_t>(p, PlayerKey::SlotIndex) == slotIndex; });
}
Player PhotonUtility::GetPhotonPlayerFromID(const std::string& userID) { return rooms().playerOf(userID); }
// Sorts a copy and leaves the room's own list as it was. The sort is stable, so players with equal
// seats keep their order.
std::vector<Player> PhotonUtility::GetSortedPlayersBySlotIndex() {
    auto sorted = rooms().players();
    std::stable_sort(sorted.begin(), sorted.end(), SortBySlotIndexHelper());
    return sorted;
}
// Compares by the room service's user id, not by pointer, so two objects for the same person are
// equal. Neither may be null.
bool PhotonUtility::ComparePhotonPlayers(const Player& one, const Player& other) {
    return one->userId == other->userId;
}

std::string PhotonUtility::GetPlayerID(const Player& player) { return player ? player->playerId : ""; }

int SortBySlotIndexHelper::Compare(const Player& x, const Player& y) {
    const auto seat = [](const Player& p) { return PlayerKey::SlotIndex(p); };
    // Gives -1, 0 or 1: seats 2 and 5 give -1, 5 and 2 give 1. The comparison after the colon
    // turns into 0 or 1.
    return seat(x) < seat(y) ? -1 : seat(x) > seat(y);
}

int Photon_Extensions::GetNumCards(const Player& player) {
    return static_cast<int>(cardNames(PlayerKey::Cards(player)).size());
}

// ---- what the back-end remembers

void PhotonUtility::AddGameEvent(const Player& player, const Player& dealer, std::int64_t amount, bool bWon,
                                 const std::string& note) {
    const auto round = GetRoomProperties<std::string>(RoomKey::GameRoundID);
    // Without a round id there is no record to attach the event to, so it is dropped.
    if (round.empty()) return;
    // Takes a seat and the cards as texts and numbers of the property table, so both people are
    // described the same way.
    const auto seatOf = [](const Player& p) {
        return PlayerUtility::GetPlayerRoundInfo(GetPlayerProperties<std::int32_t>(p, PlayerKey::SlotIndex),
                                                 GetPlayerProperties<std::string>(p, PlayerKey::Cards));
    };
    OV_GameRound::CreateOrUpdateGameEvent(nameOf(GlobalVariables::gameType), round, GetPlayerID(player),
                                          GetPlayerID(dealer), seatOf(player), seatOf(dealer), note,
                                          GlobalVariables::creditsType(), double(amount), bWon)
        .letGo();
}
// A fold is reported like any other event; only the caller's note can set it apart.
void PhotonUtility::AddFoldGameEvent(const Player& player, const Player& dealer, std::int64_t amount, bool bWon,
                                     const std::string& note) {
    AddGameEvent(player, dealer, amount, bWon, note);
}

void PhotonUtility::MarkGameRoundAsCompleted() {
    // Keyed by player id, so two people with the same id, such as an empty one, would share one
    // entry.
    Json players = Json::object();
    for (auto& player : rooms().players())
        players[GetPlayerID(player)] = {{"name", player->nickName},
                                        {"cards", GetPlayerProperties<std::string>(player, PlayerKey::Cards)}};
    OV_GameRound::CreateOrUpdateGameRound(GetRoomProperties<std::string>(RoomKey::GameRoomID), rooms().name(),
                                          nameOf(GlobalVariables::gameType), nameOf(GlobalVariables::environment),
                                          GlobalVariables::creditsType(), double(GlobalVariables::MinBetAmount),
                                          players, true)
        .letGo();
}
