#pragma once
#include <chrono>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "client/core/OV_Resource.h"
#include "online/rooms/RoomClient.h"

class Image;
class OV_Player;
class OV_User;

// The titles of a player's rank, lowest first.
// clang-format off
enum class RankType {
    Beginner09, Beginner08, Beginner07, Beginner06, Beginner05, Beginner04, Beginner03, Beginner02, Beginner01,
    Intermediate09, Intermediate08, Intermediate07, Intermediate06, Intermediate05, Intermediate04, Intermediate03, Intermediate02, Intermediate01,
    Master09, Master08, Master07, Master06, Master05, Master04, Master03, Master02, Master01,
    Professional09, Professional08, Professional07, Professional06, Professional05, Professional04, Professional03, Professional02, Professional01,
    TamrelMaster09, TamrelMaster08, TamrelMaster07, TamrelMaster06, TamrelMaster05, TamrelMaster04, TamrelMaster03, TamrelMaster02, TamrelMaster01,
    Max,
};
// clang-format on

// Conversions that many share.
class OV_Extensions {
public:
    // ---- records from participants and accounts; none for none
    static std::shared_ptr<OV_Player> toPRPlayer(const std::shared_ptr<RoomPlayer>& participant);
    static std::shared_ptr<OV_User> toPRUser(const std::shared_ptr<RoomPlayer>& participant);
    static std::shared_ptr<OV_Player> toPlayer(const OV_User& user);

    // ---- rank of the signed-in player: its stars, title and picture
    static int GetPlayerRankInfo(std::string& strRank, int& rankSpriteIndex);
    static std::string GetRankString(RankType rankType, int playerRankPoints);
    static std::string GetRomanNumber(int iNum);

    // ---- times
    static std::string toPrettyDate(DateTime date, bool bUTC);
    static std::string toHumanReadableTimeLeft(DateTime time);  // "01:02:05"; whole days are dropped
    static std::string toHumanReadableTimeLeft(int seconds);

    // ---- JSON, compact, as requests, messages, room properties and the offline queue carry it
    static std::string toJson(const Json& table);
    static Json toHashtable(const std::string& json);  // null when it is no object; an empty text gives an empty one
    static Json toArrayList(const std::string& json);  // null when it is no array
    template <std::same_as<Json> T>
    static Json toHashtable(const T& object) {
        return object.is_object() ? object : Json();
    }
    static Json arrayListFromJson(const std::string& json) { return toArrayList(json); }
    static Json toJArrayList(const std::string& json);  // throws when it is no array
    static Json toJObject(const std::string& json) { return OV_Resource::LoadJObject(json); }
    static std::vector<std::string> toList(const Json& array);
    // Typed copies; an entry of another kind throws.
    template <class T>
    static std::map<std::string, T> ToDictionary(const Json& table) {
        return table.get<std::map<std::string, T>>();
    }
    template <class T>
    static std::vector<T> ToGenericList(const Json& list) {
        return list.get<std::vector<T>>();
    }
    template <class T>
    static std::vector<T> toList(const Json& list) {
        return ToGenericList<T>(list);
    }
    template <class T>
    static std::vector<T> Clone(const std::vector<T>& list) {
        return list;
    }
    static std::shared_ptr<Image> DeCompress(const Image& picture);  // a copy of its own pixels

    // ---- texts
    static std::vector<std::string> removeEmptyStrings(const std::vector<std::string>& texts);  // blank ones too
    static std::vector<std::string> TrimWhiteSpaces(const std::vector<std::string>& texts);     // the empty ones only
    static std::string SeperateAsString(const std::vector<std::string>& texts, const std::string& seperator);
    static std::string TrimFirstWhiteSpaces(const std::string& text);
    static std::string CutoutShortString(const std::string& text) { return CutoutString(text, 18); }
    static std::string CutoutString(const std::string& text, std::size_t length);

    // In place; for decks too, so it draws from the client's own chance.
    template <class List>
    static void Shuffle(List& list) {
        for (int n = static_cast<int>(list.size()); n > 1;) {
            const int k = client().randomInt(0, n--);
            std::swap(list[k], list[n]);
        }
    }
};
