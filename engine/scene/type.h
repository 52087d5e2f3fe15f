#pragma once
#include <any>
#include <cstring>
#include <memory>
#include <span>
#include <string_view>
#include <typeinfo>
#include <vector>

class Component;
class SceneObject;

// A pointer to a member of any component class, kept as one of Component.
class MemberPointer {
public:
    template <class P>
    explicit MemberPointer(P pointer) {
        static_assert(sizeof pointer <= sizeof bytes_);
        std::memcpy(bytes_, &pointer, sizeof pointer);
    }
    template <class P>
    P as() const {
        P pointer;
        std::memcpy(&pointer, bytes_, sizeof pointer);
        return pointer;
    }
    bool operator==(const MemberPointer&) const = default;

private:
    char bytes_[16] = {};
};

// What can be found by name in a component class: see SCRIPT in describe.h.
struct Type {
    using Arguments = std::span<const std::any>;

    struct Field {
        std::string_view name;
        MemberPointer at;
        void (*set)(Component&, const MemberPointer&, std::string_view text) = nullptr;
        bool (*link)(Component&, const MemberPointer&, SceneObject& child) = nullptr;  // false: of another class
        bool list = false;
    };
    struct Method {
        std::string_view name;
        MemberPointer at;
        std::vector<const std::type_info*> parameters;
        void (*call)(Component&, const MemberPointer&, Arguments);
    };

    std::string_view name;
    const Type* base = nullptr;
    std::unique_ptr<Component> (*make)() = nullptr;
    bool everyFrame = false;  // has a frame step of its own
    std::vector<Field> fields;
    std::vector<Method> methods;

    bool is(const Type& other) const;
    const Field* field(std::string_view name) const;
    // The form whose parameters these arguments fit; else the one without parameters. `named` tells whether the class
    // has a method of that name at all.
    const Method* method(std::string_view name, Arguments arguments, bool* named = nullptr) const;
    const Method* method(const MemberPointer& at) const;

    static const Type* find(std::string_view name);
    static void add(Type&);
};

template <class T>
Type& typeOf() {
    static Type type;  // written before main() only
    return type;
}
