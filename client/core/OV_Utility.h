#pragma once
#include <algorithm>
#include <chrono>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "client/core/OV_Resource.h"
#include "online/rooms/value.h"

// Readers that never fail: what is missing, or of another kind, gives an empty text, 0, false, the current time or an
// empty container. Texts that hold a number or a flag are read as such, and a whole number counts in any of its forms.
class OV_Utility : public Script {
public:
    static OV_Utility* instance() { return sceneSingleton<OV_Utility>(); }

    // ---- of a JSON object
    static std::string ParseString(const Json& data, std::string_view name, bool bCleanLine = false);
    static std::int32_t ParseInt(const Json& data, std::string_view name);
    static std::int64_t ParseLong(const Json& data, std::string_view name);
    static float ParseFloat(const Json& data, std::string_view name);
    static double ParseDouble(const Json& data, std::string_view name);
    static bool ParseBool(const Json& data, std::string_view name);
    static DateTime ParseDate(const Json& data, std::string_view name);
    static Json ParseHashtable(const Json& data, std::string_view name);  // the member when it is an object
    static Json ParseArray(const Json& data, std::string_view name, int defaultNum = 0);
    static Json ParseArrayList(const Json& data, std::string_view name) { return ParseArray(data, name); }
    // The member in the background; the whole reply when it has none of this name.
    static Task<Json> ParseJObjectASync(Json data, std::string field);
    static Task<Json> LoadJObjectAsync(std::string text) { return OV_Resource::LoadJObjectAsync(std::move(text)); }

    // ---- of the properties of a room or a participant
    static std::string ParseString(const Properties& properties, std::string_view key);
    static std::int32_t ParseInt(const Properties& properties, std::string_view key);
    static std::int64_t ParseLong(const Properties& properties, std::string_view key);

    // ---- of a text
    static std::int32_t ParseInt(std::string_view text);
    static float ParseFloat(std::string_view text);
    static double ParseDouble(std::string_view text);
    static DateTime ParseDate(std::string_view text);
    static DateTime ParseDateFromString(std::string_view text) { return ParseDate(text); }
    static std::optional<DateTime> ReadDate(std::string_view text);  // none when it is no date
    static DateTime ParseDateFromTick(std::int64_t ticks);           // of 100 ns since the year 1
    static std::int64_t ToTicks(DateTime);
    static std::string ConvertToISODate(DateTime);  // in UTC: the form in which times are saved

    // ---- changes
    static void SetString(Json& data, const std::string& field, const std::string& strNewField,
                          const std::string& newData);  // only where the field exists
    static void IncreaseDataCount(Json& data, const std::string& name, std::int32_t count);

    // ---- texts
    static std::string CutoutString(const std::string& text, std::size_t length);  // "..." where something is missing
    static std::string EncodeString(std::string text);                             // angle brackets from their escapes
    static std::string GetSeperatedValues(const std::vector<int>& values, const std::string& seperation);
    static std::string GetPrettyDate(DateTime date, bool bUTC);  // "3 days ago"; a time is one instant in every zone
    static std::string GetTimeFromTick(std::int64_t seconds);
    static std::string GetString(std::string_view bytes);      // of UTF-16, the lower byte first
    static std::string GetBytes(const std::string& text);      // the reverse
    static std::string BytesToString(std::string_view bytes);  // of UTF-8, without the mark that may stand before it
    static std::string ToUnicode(const std::string& text);     // \\u1000 and \\x41 to their characters
    static std::chrono::system_clock::duration CalculateTimeSpan(DateTime d1, DateTime d2) { return d2 - d1; }
    static Json ConvertDictToHash(const std::map<std::string, Json>& dictionary) { return dictionary; }
    static Json ConvertListToArrayList(const std::vector<Json>& list) { return list; }
    static bool IsValidEmailAddress(const std::string& text);

    static void ShowBusyIndicator();
    static void HideBusyIndicator();

    static bool IsSequential(const std::vector<int>& a);
    // The straight test of a row of cards: see client/cards/straight.h.
    template <class C>
    static bool IsSequential(std::vector<C> cards, C& highCard);
};
