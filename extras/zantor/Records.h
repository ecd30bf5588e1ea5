// Compares and prints the records of the backend client, which are described structures; boost::hash hashes
// them. Times are equal if they are the same moment, lists if they are the same object.
#pragma once
#include <fmt/format.h>

#include <boost/container_hash/hash.hpp>
#include <boost/core/type_name.hpp>
#include <boost/describe.hpp>
#include <boost/mp11.hpp>
#include <string>
#include <type_traits>

#include "packages/zantor/records/Record.h"
#include "packages/zantor/records/SignInResponse.h"

namespace Engine {
inline std::size_t hash_value(const DateTime& time) { return boost::hash_value(time.ToUtc().Ticks()); }
}  // namespace Engine

namespace ZantorSDK::DTOs {
namespace Detail {
template <class T>
bool Same(const T& a, const T& b) {
    return a == b;
}
inline bool Same(const Engine::DateTime& a, const Engine::DateTime& b) { return a.ToUtc() == b.ToUtc(); }
inline bool Same(const std::optional<Engine::DateTime>& a, const std::optional<Engine::DateTime>& b) {
    return a && b ? Same(*a, *b) : a.has_value() == b.has_value();
}

inline std::string Print(bool value) { return value ? "True" : "False"; }
inline std::string Print(const Engine::DateTime& time) { return time.ToIso(); }
template <class T>
requires std::is_convertible_v<T, std::string> || std::is_arithmetic_v<T> std::string Print(const T& value) {
    return fmt::format("{}", value);
}
template <class T>
std::string Print(const std::optional<T>& value) {
    return value ? Print(*value) : std::string();
}
template <class T>
std::string Print(const List<T>& list) {
    return list ? fmt::format("{} items", list->size()) : std::string();
}

template <class Record>
using Members = boost::describe::describe_members<Record, boost::describe::mod_public>;
}  // namespace Detail

template <class Record>
requires boost::describe::has_describe_members<Record>::value bool operator==(const Record& a,
                                                                              const Record& b) {
    bool equal = true;
    boost::mp11::mp_for_each<Detail::Members<Record>>(
        [&](auto member) { equal = equal && Detail::Same(a.*member.pointer, b.*member.pointer); });
    return equal;
}

// InventoryItem { Name = 1100, Amount = 5 }
template <class Record>
std::string ToText(const Record& record) {
    const std::string type = boost::core::type_name<Record>();
    std::string text;
    boost::mp11::mp_for_each<Detail::Members<Record>>([&](auto member) {
        text += fmt::format("{}{} = {}", text.empty() ? "" : ", ", member.name,
                            Detail::Print(record.*member.pointer));
    });
    return fmt::format("{} {{ {} }}", type.substr(type.rfind(':') + 1), text);
}

// Ignores the cause of a failure.
bool operator==(const SignInResponse& a, const SignInResponse& b);
// Omits the tokens, which must not be logged.
std::string ToText(const SignInResponse& response);
}  // namespace ZantorSDK::DTOs
