// Reflection for component types, used by templates: create a component, read a field, copy all fields, call
// a method. It is generated from BOOST_DESCRIBE_CLASS. ENGINE_COMPONENT registers the type by its name
// without namespace.
#pragma once
#include <map>
#include <memory>
#include <typeinfo>
#include "engine/core/Component.h"
#include "engine/templates/Fields.h"

namespace Engine {
// Describes a component type through plain function pointers, so that code without the C++ type
// can create and fill its objects. DescribeComponent writes these functions for a type T at
// compile time, and ENGINE_COMPONENT passes the result to Register at program start. The functions
// cast the component to T without a check, so the caller must pass an object of the type that the
// entry describes. The Detail templates work out the callbacks, the bases and the methods from the
// class description.
struct ComponentType {
    // Each value is a bit of its own, so that a set fits in one number: a type that overrides
    // OnStep and OnQuit has 1 + 32 = 33.
    enum Callback {
        STEP = 1,
        FRAME = 2,
        START = 4,
        PAUSE = 8,
        FOCUS = 16,
        QUIT = 32,
        POINTER = 64,
        CONTACT = 128,
        CONTACT_STAY = 256,
        DRAG = 512,
        CLICK = 1024,
        HOVER = 2048,
        POOL = 4096,
        ARRANGE = 8192
    };
    std::string name;
    unsigned callbacks = 0;  // those that the type overrides
    std::unique_ptr<Component> (*make)() = nullptr;
    // Both return false if there is no such field.
    bool (*readAttribute)(Component&, std::string_view field, const std::string& text,
                          FieldReader&) = nullptr;
    bool (*readElement)(Component&, std::string_view field, const pugi::xml_node&, FieldReader&) = nullptr;
    void (*copyFields)(const Component& from, Component& to, const CopyMap&) = nullptr;
    // Binds a described method with at most one argument, given as text. Returns an empty function if not
    // found.
    BoundMethod (*bind)(std::string_view method, const std::string& argument, FieldReader&) = nullptr;
    bool (*hasBase)(std::string_view name) = nullptr;      // true if it derives from that type
    bool (*derivesFrom)(const std::type_info&) = nullptr;  // also true for the type itself

    // hasBase leaves out the type itself, so the name is compared first. The entry must come from
    // DescribeComponent, because hasBase is null by default.
    bool Is(std::string_view kind) const { return name == kind || hasBase(kind); }

    bool Overrides(Callback callback) const { return callbacks & callback; }
    static const ComponentType* Find(std::string_view name);
    static const ComponentType* Find(const std::type_info& type);
    static void Register(const std::type_info& type, ComponentType entry);
    static const std::map<std::string, ComponentType, std::less<>>& All();
};

namespace Detail {
// Includes inherited and private methods, as long as their classes describe them.
template <class T>
using DescribedMethods =
    boost::describe::describe_members<T, boost::describe::mod_any_access | boost::describe::mod_inherited |
                                             boost::describe::mod_function>;

// The type of a member pointer names the class that defines the member: Component, unless it is overridden.
template <class Method>
constexpr bool IS_OVERRIDE = true;
// Matches only methods that are neither const nor noexcept. If a callback in Component became
// either, it would count as overridden in every type.
template <class Result, class... Arguments>
constexpr bool IS_OVERRIDE<Result (Component::*)(Arguments...)> = false;

// An override in a class between Component and T counts too, because the member pointer then names
// that class. Each callback must be accessible and not overloaded in T, or taking its address does
// not compile.
template <class T>
constexpr unsigned CallbacksOf() {
    unsigned all = 0;
    if (IS_OVERRIDE<decltype(&T::OnStep)>) all |= ComponentType::STEP;
    if (IS_OVERRIDE<decltype(&T::OnFrame)>) all |= ComponentType::FRAME;
    if (IS_OVERRIDE<decltype(&T::OnStart)>) all |= ComponentType::START;
    if (IS_OVERRIDE<decltype(&T::OnPause)>) all |= ComponentType::PAUSE;
    if (IS_OVERRIDE<decltype(&T::OnFocus)>) all |= ComponentType::FOCUS;
    if (IS_OVERRIDE<decltype(&T::OnQuit)>) all |= ComponentType::QUIT;
    if (IS_OVERRIDE<decltype(&T::OnArrange)>) all |= ComponentType::ARRANGE;
    // One bit stands for both methods, so a type that overrides just one of them has it too.
    if (IS_OVERRIDE<decltype(&T::OnSpawned)> || IS_OVERRIDE<decltype(&T::OnDespawned)>)
        all |= ComponentType::POOL;
    if (IS_OVERRIDE<decltype(&T::OnPointerDown)> || IS_OVERRIDE<decltype(&T::OnPointerUp)>)
        all |= ComponentType::POINTER;
    if (IS_OVERRIDE<decltype(&T::OnPointerClick)>) all |= ComponentType::CLICK;
    if (IS_OVERRIDE<decltype(&T::OnPointerEnter)> || IS_OVERRIDE<decltype(&T::OnPointerExit)>)
        all |= ComponentType::HOVER;
    if (IS_OVERRIDE<decltype(&T::OnBeginDrag)> || IS_OVERRIDE<decltype(&T::OnDrag)> ||
        IS_OVERRIDE<decltype(&T::OnEndDrag)>)
        all |= ComponentType::DRAG;
    if (IS_OVERRIDE<decltype(&T::OnContactEnter)> || IS_OVERRIDE<decltype(&T::OnContactExit)>)
        all |= ComponentType::CONTACT;
    if (IS_OVERRIDE<decltype(&T::OnContactStay)>) all |= ComponentType::CONTACT_STAY;
    return all;
}

// Without its base in BOOST_DESCRIBE_CLASS, a component would silently lose the inherited fields, and could
// not be found by the type of its base.
template <class T>
constexpr bool DescribesBase() {
    return !boost::mp11::mp_empty<boost::describe::describe_bases<T, boost::describe::mod_any_access>>::value;
}

// Searches the described bases and, through recursion, their own bases. The search ends at a class
// that is described without bases.
template <class T>
bool HasBase(std::string_view name) {
    bool found = false;
    boost::mp11::mp_for_each<boost::describe::describe_bases<T, boost::describe::mod_any_access>>(
        [&](auto base) {
            using Base = typename decltype(base)::type;
            const std::string full = boost::core::demangle(typeid(Base).name());
            // Cuts off the namespace: "Engine::Button" becomes "Button". Without a colon, rfind
            // returns npos, and npos + 1 is 0, so the whole name is compared.
            found = found || full.substr(full.rfind(':') + 1) == name || HasBase<Base>(name);
        });
    return found;
}

template <class T>
bool DerivesFrom(const std::type_info& type) {
    bool found = &type == &typeid(T);  // compares addresses, because == also compares names
    boost::mp11::mp_for_each<boost::describe::describe_bases<T, boost::describe::mod_any_access>>(
        [&](auto base) { found = found || DerivesFrom<typename decltype(base)::type>(type); });
    return found;
}

// Returns false and leaves bound empty if the method takes more than one argument, or one that is
// not a number, an enum or a string.
template <class T, class M>
bool BindMethod(BoundMethod& bound, M method, const std::string& text, FieldReader& reader) {
    if constexpr (std::is_invocable_v<M, T&>) {
        // The cast is not checked, so the function must be called with a component of type T.
        bound = [method](Component& target) { (void)(static_cast<T&>(target).*method)(); };
        return true;
    } else if constexpr (requires { typename MethodArgument<M>::Type; }) {
        using Argument = typename MethodArgument<M>::Type;
        if constexpr (std::is_arithmetic_v<Argument> || std::is_enum_v<Argument> ||
                      std::is_same_v<Argument, std::string>) {
            // The text is converted once, now, and the function keeps a copy of the value. It
            // needs neither the text nor the reader when it is called later.
            Argument value{};
            ReadField(value, text, reader);
            bound = [method, value](Component& target) { (void)(static_cast<T&>(target).*method)(value); };
            return true;
        }
    }
    return false;
}
}  // namespace Detail

// The lambdas capture nothing, because only such lambdas convert to function pointers. All they
// need to know is T.
template <class T>
ComponentType DescribeComponent(const char* name) {
    static_assert(std::is_base_of_v<Component, T>);
    static_assert(Detail::DescribesBase<T>(), "name the base class in BOOST_DESCRIBE_CLASS");
    ComponentType type;
    type.name = name;
    type.callbacks = Detail::CallbacksOf<T>();
    // T needs a default constructor and must not be abstract.
    type.make = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
    type.readAttribute = [](Component& c, std::string_view field, const std::string& text,
                            FieldReader& reader) {
        return ReadMember(static_cast<T&>(c), field, text, reader);
    };
    type.readElement = [](Component& c, std::string_view field, const pugi::xml_node& node,
                          FieldReader& reader) {
        return ReadMemberElement(static_cast<T&>(c), field, node, reader);
    };
    // Both components must be of type T.
    type.copyFields = [](const Component& from, Component& to, const CopyMap& copies) {
        CopyMembers(static_cast<const T&>(from), static_cast<T&>(to), copies);
    };
    type.bind = [](std::string_view name_, const std::string& argument, FieldReader& reader) {
        BoundMethod bound;
        // Takes the first method of that name that can be bound. An overload with an unsuitable
        // argument leaves bound empty, so the search goes on to the next one.
        boost::mp11::mp_for_each<Detail::DescribedMethods<T>>([&](auto method) {
            if (!bound && name_ == method.name)
                Detail::BindMethod<T>(bound, method.pointer, argument, reader);
        });
        return bound;
    };
    type.hasBase = &Detail::HasBase<T>;
    type.derivesFrom = &Detail::DerivesFrom<T>;
    return type;
}
}  // namespace Engine

// Registers the type while static variables are initialized, before templates look for it by name.
// Use it in a source file: in a header, each file that includes it would register the type again,
// and Register throws on the second time. The type must be given without namespace, because its
// name becomes part of a variable name and is also the name that templates use.
#define ENGINE_COMPONENT(Type)                                                                     \
    [[maybe_unused]] static const bool Type##_registered = [] {                                    \
        ::Engine::ComponentType::Register(typeid(Type), ::Engine::DescribeComponent<Type>(#Type)); \
        return true;                                                                               \
    }();
