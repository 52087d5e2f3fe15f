/*
 * Turns values into a compact string of bytes and back. Field names and types are not written,
 * apart from a variant's index, so both ends must agree on the types and their order. Writer and
 * Reader mirror each other overload by overload, and compound values recurse through put or get
 * down to numbers, flags and text. A change to one side's form therefore needs the same change on
 * the other.
 */
#pragma once
// Records to bytes and back; docs/protocol.md describes the form. A record is a struct that lists its fields:
//     static auto parts(auto& r) { return std::tie(r.name, r.limit); }
#include <bit>
#include <cstring>
#include <stdexcept>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <variant>
#include <vector>

#include "engine/scene/values.h"

namespace wire {

static_assert(std::endian::native == std::endian::little, "numbers travel as they lie in memory");

struct BadMessage : std::runtime_error {
    BadMessage() : std::runtime_error("unreadable message") {}
};

// bool is left out because it has overloads of its own: any byte but 0 reads as true, whereas
// copying a raw byte into a bool could make an invalid one.
template <class T>
concept Number = std::is_arithmetic_v<T> && !std::is_same_v<T, bool>;
template <class T>
concept Record = requires(T& record) {
    T::parts(record);
};
template <class T>
concept Table = requires {
    typename T::mapped_type;
};

class Writer {
public:
    std::string bytes;

    void put(std::monostate) {}
    void put(bool b) { bytes += b ? '\1' : '\0'; }
    template <Number T>
    void put(T n) {
        bytes.append(reinterpret_cast<const char*>(&n), sizeof n);
    }
    void put(const std::string& text) {
        // The length goes first, in four bytes, so "ab" takes six.
        count(text.size());
        bytes += text;
    }
    void put(const Vec3& v) { put(v.x), put(v.y), put(v.z); }
    template <class T>
    void put(const std::vector<T>& list) {
        count(list.size());
        for (const T& each : list) put(each);
    }
    template <Table T>
    void put(const T& table) {
        count(table.size());
        for (auto& [key, value] : table) put(key), put(value);
    }
    template <class... T>
    void put(const std::variant<T...>& one) {
        // One byte holds the index, so the order of the alternatives is part of the form and there
        // can be no more than 256. A Value with the int32 7 becomes 2, then 7 0 0 0.
        put(static_cast<std::uint8_t>(one.index()));
        std::visit([&](auto& held) { put(held); }, one);
    }
    template <Record T>
    void put(const T& record) {
        // The comma fold runs from left to right, so fields travel in the order in which parts
        // ties them.
        std::apply([&](auto&... part) { (put(part), ...); }, T::parts(record));
    }

private:
    void count(std::size_t n) { put(static_cast<std::uint32_t>(n)); }
};

class Reader {
public:
    explicit Reader(std::string_view bytes) : left_(bytes) {}
    bool atEnd() const { return left_.empty(); }

    void get(std::monostate&) {}
    void get(bool& b) { b = take(1)[0] != 0; }
    template <Number T>
    void get(T& n) {
        std::memcpy(&n, take(sizeof n).data(), sizeof n);
    }
    void get(std::string& text) { text = take(count()); }
    void get(Vec3& v) { get(v.x), get(v.y), get(v.z); }
    template <class T>
    void get(std::vector<T>& list) {
        list.clear();
        for (auto n = count(); n > 0; --n) {
            // Read into a local first, since an element of vector<bool> cannot bind to a bool&.
            T each{};
            get(each);
            list.push_back(std::move(each));
        }
    }
    template <Table T>
    void get(T& table) {
        table.clear();
        // If a key comes twice, the later value replaces the earlier one.
        for (auto n = count(); n > 0; --n) {
            typename T::key_type key;
            get(key);
            get(table[std::move(key)]);
        }
    }
    template <class... T>
    void get(std::variant<T...>& one) {
        std::uint8_t kind;
        get(kind);
        if (kind >= sizeof...(T)) throw BadMessage();
        // Counts through the alternatives until i equals kind; the true after get then ends the
        // chain. For kind 2 the first two comparisons fail and the third type is emplaced and
        // filled.
        std::uint8_t i = 0;
        (void)((i++ == kind && (get(one.template emplace<T>()), true)) || ...);
    }
    template <Record T>
    void get(T& record) {
        std::apply([&](auto&... part) { (get(part), ...); }, T::parts(record));
    }

private:
    std::string_view take(std::size_t n) {
        if (n > left_.size()) throw BadMessage();
        auto taken = left_.substr(0, n);
        left_.remove_prefix(n);
        return taken;
    }
    // Each element takes a byte at least, so an invented count cannot ask for more memory than its message is long.
    std::uint32_t count() {
        std::uint32_t n;
        get(n);
        if (n > left_.size()) throw BadMessage();
        return n;
    }
    // What is still unread, a view into the caller's buffer, which must outlive the reader.
    std::string_view left_;
};

template <class T>
std::string pack(const T& message) {
    Writer writer;
    writer.put(message);
    return std::move(writer.bytes);
}

template <class T>
T unpack(std::string_view bytes) {
    Reader reader(bytes);
    T message;
    reader.get(message);
    // Leftover bytes mean that the sender meant another type, so the message is refused as a
    // whole.
    if (!reader.atEnd()) throw BadMessage();
    return message;
}

}  // namespace wire
