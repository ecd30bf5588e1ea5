// Formats numbers and texts for the player: Format("{0:N0} / {1}", have, needed).
//
// A placeholder is an index in braces, counted from 0, with an optional format after a colon:
//   D3  at least three digits        007      N0  groups of thousands   1,234,567
//   F1  exactly one decimal          0.5      X2  hexadecimal           FF
//   #,0 and 0.## and 00   a picture: 0 is a digit that is always written, # a digit that is written if the
//                         number has it, "," groups thousands, and any text around them is copied
// Without a format a number gets the shortest text that parses back to the same value, a bool becomes True or
// False, a described enum value its name. Doubled braces stand for one brace.
//
// Patterns come from translations and tables, so errors in them are tolerated: a placeholder without a value
// writes nothing, and braces that hold no placeholder are copied.
#pragma once
#include <boost/describe/enum_to_string.hpp>
#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

namespace Engine {
namespace Detail {
std::string IntegerText(std::int64_t value, std::string_view format, int bytes);  // bytes: size of its type
std::string IntegerText(std::uint64_t value, std::string_view format);
std::string FloatText(double value, std::string_view format);
std::string FloatText(float value, std::string_view format);

template <class T>
concept HasFormattedToString = requires(const T& value, std::string_view format) {
    { value.ToString(format) } -> std::convertible_to<std::string>;
};
template <class T>
concept HasToString = requires(const T& value) {
    { value.ToString() } -> std::convertible_to<std::string>;
};
template <class T>
struct IsOptional : std::false_type {};
template <class T>
struct IsOptional<std::optional<T>> : std::true_type {};
}  // namespace Detail

// A value as Format writes it. Own types need a member function ToString(format) or ToString().
template <class T>
std::string ToText(const T& value, std::string_view format = {}) {
    if constexpr (std::is_same_v<T, bool>) {
        return value ? "True" : "False";
    } else if constexpr (std::is_same_v<T, char>) {
        return std::string(1, value);
    } else if constexpr (std::is_enum_v<T>) {
        const auto number = static_cast<std::underlying_type_t<T>>(value);
        if constexpr (boost::describe::has_describe_enumerators<T>::value) {
            if (const char* name = boost::describe::enum_to_string(value, nullptr); name && format.empty())
                return name;
        }
        return Detail::IntegerText(static_cast<std::int64_t>(number), format, sizeof number);
    } else if constexpr (std::unsigned_integral<T>) {
        return Detail::IntegerText(static_cast<std::uint64_t>(value), format);
    } else if constexpr (std::integral<T>) {
        return Detail::IntegerText(static_cast<std::int64_t>(value), format, sizeof value);
    } else if constexpr (std::floating_point<T>) {
        return Detail::FloatText(value, format);
    } else if constexpr (std::is_same_v<std::decay_t<T>, const char*> ||
                         std::is_same_v<std::decay_t<T>, char*>) {
        return value ? value : "";
    } else if constexpr (std::convertible_to<const T&, std::string_view>) {
        return std::string(std::string_view(value));
    } else if constexpr (Detail::IsOptional<T>::value) {
        return value ? ToText(*value, format) : std::string();
    } else if constexpr (Detail::HasFormattedToString<T>) {
        return value.ToString(format);
    } else {
        static_assert(Detail::HasToString<T>, "Give the type a member ToString()");
        return value.ToString();
    }
}

namespace Detail {
struct FormatValue {
    template <class T>
    FormatValue(const T& value)
        : at(&value), write([](const void* where, std::string_view format) {
              return ToText(*static_cast<const T*>(where), format);
          }) {}
    const void* at;
    std::string (*write)(const void*, std::string_view format);
};
std::string FormatAll(std::string_view pattern, std::span<const FormatValue> values);
}  // namespace Detail

template <class... T>
std::string Format(std::string_view pattern, const T&... values) {
    if constexpr (sizeof...(T) == 0) {
        return Detail::FormatAll(pattern, {});
    } else {
        const Detail::FormatValue all[] = {Detail::FormatValue(values)...};
        return Detail::FormatAll(pattern, all);
    }
}
}  // namespace Engine
