#include "client/core/BaseProfile.h"

#include <fmt/format.h>

#include <charconv>
#include <stdexcept>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "engine/scene/client.h"
#include "engine/scene/describe.h"
#include "engine/storage/settings.h"

namespace {

Settings& store() { return *client().settings; }

template <class T>
T get(const std::string& key) {
    const auto value = store().get(key);
    const T* held = value ? std::get_if<T>(&*value) : nullptr;
    return held ? *held : T();
}

std::string write(const std::string& element) { return element; }
std::string write(std::int32_t element) { return std::to_string(element); }
std::string write(float element) { return fmt::format("{}", element); }
std::string write(bool element) { return element ? "True" : "False"; }

template <class T>
T read(const std::string& piece) {
    T element{};
    bool good = true;
    if constexpr (std::is_same_v<T, std::string>)
        element = piece;
    else if constexpr (std::is_same_v<T, bool>)
        good = (element = sameInAnyCase(piece, "True")) || sameInAnyCase(piece, "False");
    else
        good = parse(piece, element);
    if (!good) throw std::invalid_argument("a saved array holds " + piece);
    return element;
}

template <class T>
constexpr char separator = std::is_same_v<T, std::string> ? '\n' : '|';

template <class T>
bool setArray(const std::string& key, const std::vector<T>& elements) {
    if (elements.empty()) return false;
    std::string text;
    for (const T& element : elements) text += write(element) + separator<T>;
    text.pop_back();
    return store().set(key, text);
}

template <class T>
std::vector<T> getArray(const std::string& key) {
    std::vector<T> elements;
    if (!store().get(key)) return elements;
    const std::string text = get<std::string>(key);
    for (std::size_t from = 0, to = 0; to != text.npos; from = to + 1) {
        to = text.find(separator<T>, from);
        elements.push_back(read<T>(text.substr(from, to == text.npos ? to : to - from)));
    }
    return elements;
}

template <class T>
T element(const std::string& key, std::size_t index, std::size_t count, const char* made) {
    if (!store().get(key)) {
        setArray(key, std::vector<T>(count));
        if (*made) client().log(std::string(made) + " array not existed and creating one now");
        return {};
    }
    return getArray<T>(key).at(index);
}

template <class T, class F>
void change(const std::string& key, std::size_t index, F newValue) {
    auto elements = getArray<T>(key);
    elements.at(index) = newValue(elements.at(index));
    setArray(key, elements);
}

}  // namespace

void BaseProfile::SetStringValue(const std::string& key, const std::string& value) { store().set(key, value); }
void BaseProfile::SetSecretValue(const std::string& key, const std::string& value) { store().setSecret(key, value); }
void BaseProfile::SetIntValue(const std::string& key, std::int32_t value) { store().set(key, value); }
void BaseProfile::SetFloatValue(const std::string& key, float value) { store().set(key, value); }
void BaseProfile::SetBoolValue(const std::string& key, bool value) { store().set(key, value ? 1 : 0); }
void BaseProfile::AddIntValue(const std::string& key, std::int32_t value) {
    SetIntValue(key, GetIntValue(key) + value);
}
void BaseProfile::AddFloatValue(const std::string& key, float value) { SetFloatValue(key, GetFloatValue(key) + value); }

std::string BaseProfile::GetStringValue(const std::string& key) { return get<std::string>(key); }
std::int32_t BaseProfile::GetIntValue(const std::string& key) { return get<std::int32_t>(key); }
float BaseProfile::GetFloatValue(const std::string& key) { return get<float>(key); }
bool BaseProfile::GetBoolValue(const std::string& key) { return GetIntValue(key) != 0; }

std::string BaseProfile::OwnKey(const std::string& key) {
    const std::string& player = GlobalVariables::Player().my_id;
    if (player.empty()) return key;
    const std::string own = key + " " + player;
    if (const auto everybodys = store().get(key)) {
        if (!store().get(own)) store().set(own, *everybodys);
        store().remove(key);
    }
    return own;
}

bool BaseProfile::SetStringArrayValue(const std::string& key, const std::vector<std::string>& elements) {
    return setArray(key, elements);
}
bool BaseProfile::SetIntArrayValue(const std::string& key, const std::vector<std::int32_t>& elements) {
    return setArray(key, elements);
}
bool BaseProfile::SetFloatArrayValue(const std::string& key, const std::vector<float>& elements) {
    return setArray(key, elements);
}
bool BaseProfile::SetBoolArrayValue(const std::string& key, const std::vector<bool>& elements) {
    return setArray(key, elements);
}

std::string BaseProfile::GetStringArrayIndex(const std::string& key, std::size_t index) {
    return element<std::string>(key, index, 10, "String");
}
std::int32_t BaseProfile::GetIntArrayIndex(const std::string& key, std::size_t index) {
    return element<std::int32_t>(key, index, 50, "Integer");
}
float BaseProfile::GetFloatArrayIndex(const std::string& key, std::size_t index) {
    return element<float>(key, index, 50, "Float");
}
bool BaseProfile::GetBoolArrayIndex(const std::string& key, std::size_t index) {
    return element<bool>(key, index, 50, "");
}

void BaseProfile::SetStringArrayValueWithIndex(const std::string& key, std::size_t index, const std::string& value) {
    change<std::string>(key, index, [&](auto&) { return value; });
}
void BaseProfile::SetIntArrayValueWithIndex(const std::string& key, std::size_t index, std::int32_t val) {
    change<std::int32_t>(key, index, [&](auto old) { return old + val; });
}
void BaseProfile::AddToIntArrayValueWithIndex(const std::string& key, std::size_t index, std::int32_t val) {
    change<std::int32_t>(key, index, [&](auto old) { return val == -1 ? 0 : old + val; });
}
void BaseProfile::SetFloatArrayValueWithIndex(const std::string& key, std::size_t index, std::int32_t val) {
    change<float>(key, index, [&](auto) { return val == -1 ? 0 : static_cast<float>(val); });
}
void BaseProfile::AddToFloatArrayValueWithIndex(const std::string& key, std::size_t index, std::int32_t val) {
    change<float>(key, index, [&](auto old) { return val == -1 ? 0 : old + static_cast<float>(val); });
}
