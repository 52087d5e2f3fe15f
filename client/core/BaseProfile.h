#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// The device's saved preferences. Every write is on the disk when it returns; a missing key reads as an empty text, 0,
// false or an empty array.
class BaseProfile {
public:
    static void SetStringValue(const std::string& key, const std::string& value);
    static void SetSecretValue(const std::string& key, const std::string& value);  // enciphered; read like any text
    static void SetIntValue(const std::string& key, std::int32_t value);
    static void SetFloatValue(const std::string& key, float value);
    static void SetBoolValue(const std::string& key, bool value);
    static void AddIntValue(const std::string& key, std::int32_t value);
    static void AddFloatValue(const std::string& key, float value);

    static std::string GetStringValue(const std::string& key);
    static std::int32_t GetIntValue(const std::string& key);
    static float GetFloatValue(const std::string& key);
    static bool GetBoolValue(const std::string& key);

    // The key under which the signed-in player has this for himself. What an older version has kept there for everybody
    // goes to who is signed in when it is first asked for.
    static std::string OwnKey(const std::string& key);

    // Arrays are one text each. An empty one is not written: false, and the key keeps its value.
    static bool SetStringArrayValue(const std::string& key, const std::vector<std::string>&);
    static bool SetIntArrayValue(const std::string& key, const std::vector<std::int32_t>&);
    static bool SetFloatArrayValue(const std::string& key, const std::vector<float>&);
    static bool SetBoolArrayValue(const std::string& key, const std::vector<bool>&);

    // Single elements. A missing array is made first, with 50 zeros or 10 empty texts; an index outside it throws.
    static std::string GetStringArrayIndex(const std::string& key, std::size_t index);
    static std::int32_t GetIntArrayIndex(const std::string& key, std::size_t index);
    static float GetFloatArrayIndex(const std::string& key, std::size_t index);
    static bool GetBoolArrayIndex(const std::string& key, std::size_t index);
    static void SetStringArrayValueWithIndex(const std::string& key, std::size_t index, const std::string& value);
    static void SetIntArrayValueWithIndex(const std::string& key, std::size_t index, std::int32_t val);    // adds it
    static void AddToIntArrayValueWithIndex(const std::string& key, std::size_t index, std::int32_t val);  // -1: to 0
    static void SetFloatArrayValueWithIndex(const std::string& key, std::size_t index, std::int32_t val);  // -1: to 0
    static void AddToFloatArrayValueWithIndex(const std::string& key, std::size_t index, std::int32_t val);
};

enum class Whose { Device, Player };

// One saved preference:  OV_Profile::ShareCount = OV_Profile::ShareCount + 1;
// A text is read with brackets:  if (OV_Profile::Clan().empty()) ...
// Several people may use one device: what is a player's own is a SavedByPlayer, and each finds his.
template <class T, Whose whose = Whose::Device>
class Saved {
public:
    constexpr explicit Saved(const char* key) : key(key) {}
    T operator()() const {
        if constexpr (std::is_same_v<T, std::string>)
            return BaseProfile::GetStringValue(name());
        else if constexpr (std::is_same_v<T, bool>)
            return BaseProfile::GetBoolValue(name());
        else if constexpr (std::is_same_v<T, float>)
            return BaseProfile::GetFloatValue(name());
        else
            return BaseProfile::GetIntValue(name());
    }
    operator T() const { return (*this)(); }
    void operator=(const T& value) const {
        if constexpr (std::is_same_v<T, std::string>)
            BaseProfile::SetStringValue(name(), value);
        else if constexpr (std::is_same_v<T, bool>)
            BaseProfile::SetBoolValue(name(), value);
        else if constexpr (std::is_same_v<T, float>)
            BaseProfile::SetFloatValue(name(), value);
        else
            BaseProfile::SetIntValue(name(), value);
    }
    const char* const key;

private:
    std::string name() const { return whose == Whose::Player ? BaseProfile::OwnKey(key) : key; }
};
template <class T>
using SavedByPlayer = Saved<T, Whose::Player>;

// A text that stands enciphered in the store.
class SavedSecret {
public:
    constexpr explicit SavedSecret(const char* key) : key(key) {}
    std::string operator()() const { return BaseProfile::GetStringValue(key); }
    operator std::string() const { return (*this)(); }
    void operator=(const std::string& value) const { BaseProfile::SetSecretValue(key, value); }
    const char* const key;
};
