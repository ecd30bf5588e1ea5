// Named values of any type, passed to a view or scene when it is opened. Sets are pooled: the navigator owns
// a set that was passed to a push, and recycles it once the view is shown. So a view copies what it needs in
// its prepare or push step.
#pragma once
#include <any>
#include <functional>
#include "engine/base/Errors.h"
#include "engine/base/Format.h"
#include "engine/base/OrderedMap.h"
#include "engine/core/Reference.h"

namespace VelmorGames::Navigation {
namespace Detail {
// Stores a literal as std::string and a lambda as std::function.
template <class T>
auto Stored(T value) {
    if constexpr (std::is_same_v<T, const char*> || std::is_same_v<T, std::string_view>)
        return std::string(value);
    else if constexpr (std::is_class_v<T> && requires { std::function(value); })
        return std::function(std::move(value));
    else
        return value;
}
// Types that have an empty value.
template <class T>
constexpr bool HAS_EMPTY_VALUE = std::is_pointer_v<T> || std::is_same_v<T, std::string>;
template <class T>
constexpr bool HAS_EMPTY_VALUE<Engine::Ref<T>> = true;
template <class T>
constexpr bool HAS_EMPTY_VALUE<std::function<T>> = true;
template <class T>
constexpr bool HAS_EMPTY_VALUE<std::shared_ptr<T>> = true;
}  // namespace Detail

class Parameters {
public:
    static constexpr bool NO_WARNING = false;  // for optional parameters

    template <class T>
    Parameters& Set(const std::string& key, T value) {
        _values[key] = Detail::Stored(std::move(value));
        return *this;
    }
    Parameters& Set(const std::string& key, std::nullptr_t) {
        _values[key].reset();
        return *this;
    }
    Parameters& Add(const std::string& key, std::any value);  // throws if the key exists
    void AddAll(const Parameters& others);
    bool ContainsKey(const std::string& key) const { return _values.Contains(key); }
    bool Remove(const std::string& key) { return _values.Remove(key); }
    void Clear() { _values.Clear(); }
    int Count() const { return static_cast<int>(_values.Size()); }
    // Pairs of key and value, in the order in which they were set.
    auto begin() const { return _values.begin(); }
    auto end() const { return _values.end(); }

    // If the key is missing, logs a warning and returns an empty value. Throws if T has none, such as int.
    template <class T>
    T GetValue(const std::string& key, bool logWarning = true) const {
        if (const std::any* value = _values.Find(key)) return Cast<T>(key, *value);
        if (logWarning) WarnMissing(key);
        return EmptyValue<T>(key);
    }
    template <class T>
    auto GetValueOrDefault(const std::string& key, T defaultValue, bool logWarning = true) const {
        using Stored = decltype(Detail::Stored(defaultValue));
        if (const std::any* value = _values.Find(key)) return Cast<Stored>(key, *value);
        if (logWarning) WarnDefault(key, TextOf(defaultValue));
        return Detail::Stored(std::move(defaultValue));
    }

private:
    template <class T>
    static T EmptyValue(const std::string& key) {
        if constexpr (Detail::HAS_EMPTY_VALUE<T>)
            return {};
        else
            throw Engine::NullReferenceError("parameter '" + key + "' has no value");
    }
    template <class T>
    static T Cast(const std::string& key, const std::any& value) {
        if (!value.has_value()) return EmptyValue<T>(key);
        if (const T* found = std::any_cast<T>(&value)) return *found;
        throw Engine::InvalidCastError("parameter '" + key + "' is not of type " +
                                       boost::core::type_name<T>());
    }
    template <class T>
    static std::string TextOf(const T& value) {
        if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T> ||
                      std::convertible_to<T, std::string_view>)
            return Engine::ToText(value);
        else
            return "";
    }
    static void WarnMissing(const std::string& key);
    static void WarnDefault(const std::string& key, const std::string& defaultValue);

    Engine::OrderedMap<std::string, std::any> _values;
};

class ParametersPool {
public:
    static Parameters& Get();
    static void Release(Parameters* toRelease);  // clears it; ignores null
    static void Clear(Parameters& parameters) { parameters.Clear(); }
};
}  // namespace VelmorGames::Navigation
