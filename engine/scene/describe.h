/*
 * Turns names listed once into tables that are searched at run time. A SCRIPT line defines
 * Described<T>::list and a static Registered, whose constructor fills typeOf<T>(), passes the
 * listed members to addName and ends with Type::add. A member is kept as an erased pointer beside
 * a function made for its real type, so setField, linkField or callMethod must get the very
 * pointer it was stored with. NAMES builds a constexpr array for an enum, which nameOf and the
 * parse templates search from the front.
 */
#pragma once
// SCRIPT(Class, Base, names...), in the class's source file: the fields that layouts fill and the methods that others
// call by name. Listed in the class that introduces them; overrides are reached. Of an overloaded name the form
// without parameters counts.
// NAMES(Enum, members...), beside the enum: texts to members and back.
// Everything is kept by field type and by signature, not by class, so that a listed name costs little to compile.
#include <charconv>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/scene/script.h"

template <class E>
struct Names;

// An enum without a NAMES line fails this, so no parse fits it and addName lists a field of it
// with neither link nor set.
template <class E>
concept Named = std::is_enum_v<E> && requires {
    Names<E>::all;
};

template <Named E>
std::string nameOf(E member) {
    for (auto& [name, value] : Names<E>::all)
        if (value == member) return std::string(name);
    // A value outside the list, such as one made by a cast, gives an empty text.
    return {};
}
template <Named E>
bool parse(std::string_view text, E& member) {
    for (auto& [name, value] : Names<E>::all)
        if (name == text) return member = value, true;
    return false;
}
bool sameInAnyCase(std::string_view, std::string_view);  // of Latin letters
template <Named E>
bool parseAnyCase(std::string_view text, E& member) {
    for (auto& [name, value] : Names<E>::all)
        if (sameInAnyCase(name, text)) return member = value, true;
    return false;
}
bool parse(std::string_view, bool&);
bool parse(std::string_view, int&);
bool parse(std::string_view, std::int64_t&);
bool parse(std::string_view, float&);
bool parse(std::string_view, double&);
bool parse(std::string_view, std::string&);
bool parse(std::string_view, std::vector<std::string>&);  // words
bool parse(std::string_view, Vec2&);
bool parse(std::string_view, Vec3&);
bool parse(std::string_view, Colour&);  // a name of the palette, or #rrggbb with or without aa

// The failure of a layout's value, reported where the loader knows the place.
struct BadValue {};

namespace describing {

template <class F>
struct Handle {
    static constexpr bool one = false, list = false;
};
template <class T>
struct Handle<Ref<T>> {
    static constexpr bool one = true, list = false;
};
template <class T>
struct Handle<Refs<T>> {
    static constexpr bool one = false, list = true;
};

template <class F>
void setField(Component& c, const MemberPointer& at, std::string_view text) {
    if (!parse(text, c.*at.as<F Component::*>())) throw BadValue{};
}

template <class F>
bool linkField(Component& c, const MemberPointer& at, SceneObject& child) {
    using Target = typename F::Target;
    Target* target;
    // A handle to SceneObject takes the child itself; any other Target is looked up among the
    // child's components, and if it is missing the field stays as it was.
    if constexpr (std::is_same_v<Target, SceneObject>)
        target = &child;
    else
        target = child.get<Target>();
    if (!target) return false;
    auto& field = c.*at.as<F Component::*>();
    if constexpr (Handle<F>::list)
        field.add(target);
    else
        field = F(target);
    return true;
}

// N pairs each parameter with arguments[N]. any_cast converts nothing: const std::string& needs an
// any that holds a std::string, and an int given for a float throws std::bad_any_cast.
template <class R, class... A, std::size_t... N>
void callWith(Component& c, const MemberPointer& at, [[maybe_unused]] Type::Arguments arguments,
              std::index_sequence<N...>) {
    auto method = at.as<R (Component::*)(A...)>();
    // Calling a coroutine only makes its Routine, which Script::run must take over; a class that
    // lists such a method must therefore derive from Script.
    if constexpr (std::is_same_v<R, Routine>)
        static_cast<Script&>(c).run((c.*method)(std::any_cast<const std::decay_t<A>&>(arguments[N])...));
    else
        (void)(c.*method)(std::any_cast<const std::decay_t<A>&>(arguments[N])...);
}
template <class R, class... A>
void callMethod(Component& c, const MemberPointer& at, Type::Arguments arguments) {
    callWith<R, A...>(c, at, arguments, std::index_sequence_for<A...>{});
}

template <class F>
requires(!std::is_function_v<F>) void addName(Type& type, const char* name, F Component::*at) {
    Type::Field field{name, MemberPointer(at), nullptr, nullptr, Handle<F>::list};
    if constexpr (Handle<F>::one || Handle<F>::list)
        field.link = &linkField<F>;
    else if constexpr (requires(F & f) { parse(std::string_view{}, f); })
        field.set = &setField<F>;
    type.fields.push_back(field);
}
// The decayed parameter types are kept for matching: (const std::string&, int) is stored as
// std::string and int. A const method fits neither addName and does not compile.
template <class R, class... A>
void addName(Type& type, const char* name, R (Component::*at)(A...)) {
    type.methods.push_back({name, MemberPointer(at), {&typeid(std::decay_t<A>)...}, &callMethod<R, A...>});
}

template <class T>
struct Described {
    Type& type;
    static void list(Described&);  // written by SCRIPT
    // C is deduced apart from T because &T::x of an inherited member points into the base that
    // declares it.
    template <class F, class C>
    void add(const char* name, F C::*at) {
        addName(type, name, static_cast<F Component::*>(at));
    }
    // For an overloaded name the template can deduce nothing, so this one picks the void form
    // without parameters.
    void add(const char* name, void (T::*at)()) { addName(type, name, static_cast<void (Component::*)()>(at)); }
};

template <class T, class Base>
struct Registered {
    explicit Registered(const char* name) {
        auto& type = typeOf<T>();
        type.name = name;
        if constexpr (!std::is_same_v<Base, Component>) type.base = &typeOf<Base>();
        if constexpr (!std::is_abstract_v<T>)
            type.make = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
        // &T::eachFrame has the type of the class that declares it, so it differs from Script's
        // once T or a class between overrides it. Other scripts stay out of the client's framed_
        // list.
        if constexpr (std::is_base_of_v<Script, T>)
            type.everyFrame = !std::is_same_v<decltype(&T::eachFrame), void (Script::*)()>;
        Described<T> described{type};
        Described<T>::list(described);
        Type::add(type);
    }
};

}  // namespace describing

// Belongs at global scope, since it specializes a template of another namespace. T must be a plain
// identifier, because it is pasted into the variable's name.
#define SCRIPT(T, Base, ...)                                                \
    template <>                                                             \
    void describing::Described<T>::list([[maybe_unused]] Described<T>& d) { \
        DESCRIBE_EACH(DESCRIBE_NAME, T, __VA_ARGS__)                        \
    }                                                                       \
    static const describing::Registered<T, Base> registered_##T{#T};

#define NAMES(E, ...)                                                                                             \
    template <>                                                                                                   \
    struct Names<E> {                                                                                             \
        static constexpr std::pair<std::string_view, E> all[] = {DESCRIBE_EACH(DESCRIBE_MEMBER, E, __VA_ARGS__)}; \
    };

#define DESCRIBE_NAME(T, x) d.add(#x, &T::x);
#define DESCRIBE_MEMBER(E, x) {#x, E::x},
#define DESCRIBE_EACH(m, c, ...) __VA_OPT__(DESCRIBE_AGAIN(DESCRIBE_ONE(m, c, __VA_ARGS__)))
// A macro is not expanded within itself, so the next step is put off: for a, b one scan leaves
// m(c, a) DESCRIBE_NEXT () (m, c, b), and a later one turns the rest into DESCRIBE_ONE (m, c, b).
#define DESCRIBE_ONE(m, c, x, ...) m(c, x) __VA_OPT__(DESCRIBE_NEXT DESCRIBE_OPEN(m, c, __VA_ARGS__))
#define DESCRIBE_NEXT() DESCRIBE_ONE
#define DESCRIBE_OPEN ()
// Four nested calls on each of four levels make 4 * 4 * 4 * 4 = 256 uses of DESCRIBE_5, and each
// scan can bring out one more name. A far longer list would leave DESCRIBE_NEXT in the code and
// not compile.
#define DESCRIBE_AGAIN(...) DESCRIBE_2(DESCRIBE_2(DESCRIBE_2(DESCRIBE_2(__VA_ARGS__))))
#define DESCRIBE_2(...) DESCRIBE_3(DESCRIBE_3(DESCRIBE_3(DESCRIBE_3(__VA_ARGS__))))
#define DESCRIBE_3(...) DESCRIBE_4(DESCRIBE_4(DESCRIBE_4(DESCRIBE_4(__VA_ARGS__))))
#define DESCRIBE_4(...) DESCRIBE_5(DESCRIBE_5(DESCRIBE_5(DESCRIBE_5(__VA_ARGS__))))
#define DESCRIBE_5(...) __VA_ARGS__
