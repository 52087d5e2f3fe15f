#pragma once
#include "engine/engine.h"
#include "engine/storage/json.h"
#include "online/rooms/RoomClient.h"

enum class GameType : int;

// The properties of a table's room and of its people, by the keys of PhotonEnums.
// A typed read takes only the very kind that was written, so an int32 is no int64; for anything else it logs and
// answers the kind's default. The parsers take whatever prints as what they are asked for.
class PhotonUtility {
public:
    // ---- writes: seen here at once, and everywhere soon. An empty value removes its key.
    static void SetRoomProperties(const std::string& key, Value value);
    static void SetRoomPropertiesArray(const Properties& changed);  // several keys in one write
    static std::int32_t IncreaseRoomProperties(const std::string& key, std::int32_t amount);
    static void SetPlayerProperties(const Player& player, const std::string& key, Value value);
    static void SetPlayerPropertiesArray(const Player& player, const Properties& changed);
    // Appends the value and the separator to the text under the key.
    static void AddToPlayerProperties(const Player& player, const std::string& key, const std::string& value,
                                      const std::string& separator);
    static void ClearPlayerProperties(const Player& player, const std::vector<std::string>& keysToKeep);
    template <class T>
    static T IncreasePlayerProperties(const Player& player, const std::string& key, T amount);

    // ---- typed reads
    template <class T>
    static T GetPlayerProperties(const Player& player, std::string_view key);
    template <class T>
    static T GetRoomProperties(std::string_view key);
    template <class T>
    static T GetRoomProperties(const RoomInfo* listed, std::string_view key);
    static Value GetRoomProperties(const RoomInfo& listed, std::string_view key);

    // ---- parsers
    static std::string ParseString(const Properties& table, std::string_view key);
    static std::int32_t ParseInt(const Properties& table, std::string_view key);
    static std::int64_t ParseLong(const Properties& table, std::string_view key);
    static double ParseDouble(const Properties& table, std::string_view key);
    static float ParseFloat(const Properties& table, std::string_view key);
    static bool ParseBool(const Properties& table, std::string_view key);
    static std::vector<std::int32_t> ParseIntArray(const Properties& table, std::string_view key);

    // Rooms tell their game by its name, by its number or in a form of their own; the main game when they don't.
    static GameType GetGameType(const Properties& room);

    // A property that holds a JSON object; an empty object for anything else.
    static Json GetRoomTable(std::string_view key);
    static void SetRoomTable(const std::string& key, const Json& table);

    // ---- the computer's player, a record in one property of the room
    template <class T>
    static T GetAIPlayerProperties(std::string_view key);
    static void SetAIPlayerProperties(const std::string& key, const Json& value);
    static void SetAIPlayerPropertiesArray(const Json& changed);

    // ---- people
    static Player GetPhotonPlayerFromSlotIndex(std::int32_t slotIndex);
    static Player GetPhotonPlayerFromID(const std::string& userID);
    static std::vector<Player> GetSortedPlayersBySlotIndex();
    static bool ComparePhotonPlayers(const Player& one, const Player& other);
    // His id at the back-end, which the room service knows from there.
    static std::string GetPlayerID(const Player& player);

    // ---- what the back-end remembers of a round. Nothing is reported before the round has its record there.
    static void AddGameEvent(const Player& player, const Player& dealer, std::int64_t amount, bool bWon,
                             const std::string& note);
    static void AddFoldGameEvent(const Player& player, const Player& dealer, std::int64_t amount, bool bWon,
                                 const std::string& note);
    static void MarkGameRoundAsCompleted();
    // Rounds of Bu Gyee and Koe Mee, and people who leave, are not reported.
    static void AddOfflineGameEvent(const Player& /*dealer*/) {}
    static void AddOfflineGameEvent(const std::vector<Player>& /*winnerList*/) {}
    static void AddDisconnectedPlayer(const Player& /*disconnectedPlayer*/) {}
};

// A key, and the kind of what stands under it:
//     if (RoomKey::BankMoney() > 0 && PlayerKey::Active(player)) rooms().write(player, {PlayerKey::Money = 500});
template <class T>
struct KeyOf {
    std::string_view name;

    T operator()() const { return PhotonUtility::GetRoomProperties<T>(name); }
    T operator()(const RoomInfo& listed) const { return PhotonUtility::GetRoomProperties<T>(&listed, name); }
    T operator()(const Player& player) const { return PhotonUtility::GetPlayerProperties<T>(player, name); }
    Properties::value_type operator=(T value) const { return {std::string(name), Value(std::move(value))}; }

    operator std::string() const { return std::string(name); }
    constexpr operator std::string_view() const { return name; }
    friend bool operator<(const KeyOf& key, const std::string& other) { return key.name < other; }
    friend bool operator<(const std::string& other, const KeyOf& key) { return other < key.name; }
};

// By seat; who has no seat property counts as seat 0.
struct SortBySlotIndexHelper {
    static int Compare(const Player& x, const Player& y);
    bool operator()(const Player& x, const Player& y) const { return Compare(x, y) < 0; }
};

struct Photon_Extensions {
    static int GetNumCards(const Player& player);
    template <class T>
    static T GetProperties(const Player& player, std::string_view key) {
        return PhotonUtility::GetPlayerProperties<T>(player, key);
    }
    template <class T>
    static void SetProperties(const Player& player, const std::string& key, T value) {
        PhotonUtility::SetPlayerProperties(player, key, std::move(value));
    }
    template <class T>
    static T IncreaseProperties(const Player& player, const std::string& key, T amount) {
        return PhotonUtility::IncreasePlayerProperties<T>(player, key, amount);
    }
};
