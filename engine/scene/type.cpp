/*
 * Keeps the component classes by name and answers questions about them. Each search climbs from
 * the class itself through its bases, so a member of a derived class hides one of the same name
 * above it.
 */
#include "engine/scene/type.h"

#include <unordered_map>

// Filled before main(), read by every client afterwards.
static std::unordered_map<std::string_view, Type*>& registry() {
    // Built at the first call, because additions before main() come in no fixed order between
    // source files.
    static std::unordered_map<std::string_view, Type*> all;
    return all;
}

void Type::add(Type& type) { registry()[type.name] = &type; }

const Type* Type::find(std::string_view name) {
    auto found = registry().find(name);
    return found == registry().end() ? nullptr : found->second;
}

bool Type::is(const Type& other) const {
    for (auto* t = this; t; t = t->base)
        if (t == &other) return true;
    return false;
}

const Type::Field* Type::field(std::string_view wanted) const {
    for (auto* t = this; t; t = t->base)
        for (auto& f : t->fields)
            if (f.name == wanted) return &f;
    return nullptr;
}

// Types must match exactly, without conversion: an int does not fit a double parameter.
static bool fits(const Type::Method& m, Type::Arguments arguments) {
    if (m.parameters.size() != arguments.size()) return false;
    for (std::size_t i = 0; i < arguments.size(); ++i)
        if (*m.parameters[i] != arguments[i].type()) return false;
    return true;
}

const Type::Method* Type::method(std::string_view wanted, Arguments arguments, bool* named) const {
    const Method* plain = nullptr;
    for (auto* t = this; t; t = t->base)
        for (auto& m : t->methods) {
            if (m.name != wanted) continue;
            if (named) *named = true;
            if (fits(m, arguments)) return &m;
            // Only remembered, since a form that fits may still follow, here or in a base.
            if (m.parameters.empty() && !plain) plain = &m;
        }
    return plain;
}

const Type::Method* Type::method(const MemberPointer& at) const {
    for (auto* t = this; t; t = t->base)
        for (auto& m : t->methods)
            if (m.at == at) return &m;
    return nullptr;
}
