// Converts described types to JSON with ToJson(record), and back with FromJson(text, record).
//
// ToJson writes the described public fields under their own names, base classes first, without white space:
// enum values as numbers, dates as ISO texts, an optional without value as null. Lists, fixed arrays, maps
// with text or integer keys, dates and plain values can also be a whole document.
//
// FromJson changes only the fields that the text contains and ignores unknown members. A list or map is
// replaced as a whole. OnAfterDeserialize() is called on each record that has it. If the text is damaged or
// does not match the type, the record is not changed and the Failure names the place.
#pragma once
#include <array>
#include <boost/describe.hpp>
#include <boost/mp11.hpp>
#include <limits>
#include <map>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>
#include "engine/base/DateTime.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Result.h"

namespace Engine {
namespace Detail {
void WriteJsonText(std::string& out, std::string_view text);
void WriteJsonNumber(std::string& out, double number);
void WriteJsonNumber(std::string& out, float number);

// One value of a parsed text. Every getter throws a JsonError if the value has another type; FromJson turns
// it into a Failure.
class JsonValue {
public:
    explicit JsonValue(const nlohmann::ordered_json& value) : _value(value) {}
    bool IsNull() const;
    bool Bool() const;
    double Number() const;
    std::string Text() const;
    std::int64_t Integer(std::int64_t least, std::int64_t most) const;
    std::uint64_t Unsigned(std::uint64_t most) const;
    std::size_t ListLength() const;
    JsonValue Item(std::size_t index) const;
    void RequireObject() const;
    std::optional<JsonValue> Member(const char* name) const;
    std::vector<std::pair<std::string, JsonValue>> Members() const;  // in the order of the text's keys

private:
    std::reference_wrapper<const nlohmann::ordered_json> _value;
};

struct JsonError {
    std::string why;   // such as "is not a number"
    std::string path;  // such as ".HeroList[2].Level"; each enclosing value puts its own part in front
};
std::string Describe(const JsonError& fault);  // such as "JSON value .HeroList[2].Level is not a number"
[[noreturn]] void FailAt(JsonError fault, std::string_view path);

// Parses the text and calls read with its top value.
Result<> ReadJson(std::string_view text, void (*read)(const JsonValue&, void*), void* into);

template <class T>
using JsonFields =
    boost::describe::describe_members<T, boost::describe::mod_public | boost::describe::mod_inherited>;
template <class T, template <class...> class Template>
struct IsMadeFrom : std::false_type {};
template <template <class...> class Template, class... Parts>
struct IsMadeFrom<Template<Parts...>, Template> : std::true_type {};
template <class T>
struct IsArray : std::false_type {};
template <class T, std::size_t N>
struct IsArray<std::array<T, N>> : std::true_type {};
template <class T>
constexpr bool IS_MAP = IsMadeFrom<T, std::map>::value || IsMadeFrom<T, OrderedMap>::value;

template <class T>
void WriteJson(std::string& out, const T& value);
template <class T>
void ReadJson(const JsonValue& from, T& value);

template <class Key>
std::string JsonKey(const Key& key) {
    if constexpr (std::is_enum_v<Key>) {
        return std::to_string(static_cast<std::int64_t>(key));
    } else if constexpr (std::is_integral_v<Key>) {
        return std::to_string(key);
    } else {
        return std::string(key);
    }
}
std::int64_t IntegerJsonKey(const std::string& key);

template <class Map>
void WriteJsonMap(std::string& out, const Map& map) {
    char before = '{';
    for (const auto& [key, value] : map) {
        out += before;
        WriteJsonText(out, JsonKey(key));
        out += ':';
        WriteJson(out, value);
        before = ',';
    }
    out += before == '{' ? "{}" : "}";
}

template <class Record>
void WriteJsonRecord(std::string& out, const Record& record) {
    static_assert(boost::describe::has_describe_members<Record>::value, "Describe the type first");
    char before = '{';
    boost::mp11::mp_for_each<JsonFields<Record>>([&](auto field) {
        out += before;
        WriteJsonText(out, field.name);
        out += ':';
        WriteJson(out, record.*field.pointer);
        before = ',';
    });
    out += before == '{' ? "{}" : "}";
}

template <class List>
void WriteJsonList(std::string& out, const List& list) {
    out += '[';
    for (std::size_t i = 0; i < list.size(); ++i) {
        if (i > 0) out += ',';
        WriteJson(out, list[i]);
    }
    out += ']';
}

template <class T>
void WriteJson(std::string& out, const T& value) {
    if constexpr (std::is_same_v<T, bool>) {
        out += value ? "true" : "false";
    } else if constexpr (std::is_enum_v<T>) {
        out += std::to_string(static_cast<std::int64_t>(value));
    } else if constexpr (std::is_integral_v<T>) {
        out += std::to_string(value);
    } else if constexpr (std::is_floating_point_v<T>) {
        WriteJsonNumber(out, value);
    } else if constexpr (std::is_same_v<T, DateTime>) {
        WriteJsonText(out, value.ToIso());
    } else if constexpr (std::is_convertible_v<const T&, std::string_view>) {
        WriteJsonText(out, value);
    } else if constexpr (IsMadeFrom<T, std::optional>::value) {
        if (value) return WriteJson(out, *value);
        out += "null";
    } else if constexpr (IsMadeFrom<T, std::vector>::value || IsArray<T>::value) {
        WriteJsonList(out, value);
    } else if constexpr (IS_MAP<T>) {
        WriteJsonMap(out, value);
    } else {
        WriteJsonRecord(out, value);
    }
}

// Reads a part of a record. Adds the part's place to the path of a fault inside it.
template <class T>
void ReadJsonPart(const JsonValue& from, T& value, std::string_view path) {
    try {
        ReadJson(from, value);
    } catch (JsonError& fault) {
        FailAt(std::move(fault), path);
    }
}

template <class List>
void ReadJsonList(const JsonValue& from, List& list) {
    List fresh{};
    const std::size_t length = from.ListLength();
    if constexpr (IsArray<List>::value) {
        if (length != fresh.size()) throw JsonError{"has the wrong length", ""};
    }
    for (std::size_t i = 0; i < length; ++i) {
        typename List::value_type item{};
        ReadJsonPart(from.Item(i), item, "[" + std::to_string(i) + "]");
        if constexpr (IsArray<List>::value) {
            fresh[i] = std::move(item);
        } else {
            fresh.push_back(std::move(item));
        }
    }
    list = std::move(fresh);
}

template <class Map>
void ReadJsonMap(const JsonValue& from, Map& map) {
    Map fresh;
    for (const auto& [name, value] : from.Members()) {
        using Key = std::remove_const_t<typename Map::value_type::first_type>;
        if constexpr (std::is_integral_v<Key> || std::is_enum_v<Key>) {
            ReadJsonPart(value, fresh[static_cast<Key>(IntegerJsonKey(name))], "." + name);
        } else {
            ReadJsonPart(value, fresh[Key(name)], "." + name);
        }
    }
    map = std::move(fresh);
}

template <class Record>
void ReadJsonRecord(const JsonValue& from, Record& record) {
    static_assert(boost::describe::has_describe_members<Record>::value, "Describe the type first");
    from.RequireObject();
    boost::mp11::mp_for_each<JsonFields<Record>>([&](auto field) {
        if (const auto member = from.Member(field.name)) {
            ReadJsonPart(*member, record.*field.pointer, std::string(".") + field.name);
        }
    });
    if constexpr (requires { record.OnAfterDeserialize(); }) record.OnAfterDeserialize();
}

template <class T>
void ReadJson(const JsonValue& from, T& value) {
    if constexpr (std::is_same_v<T, bool>) {
        value = from.Bool();
    } else if constexpr (std::is_enum_v<T>) {
        using Number = std::numeric_limits<std::underlying_type_t<T>>;
        value = static_cast<T>(from.Integer(Number::min(), Number::max()));
    } else if constexpr (std::is_same_v<T, std::uint64_t>) {
        value = from.Unsigned(std::numeric_limits<T>::max());
    } else if constexpr (std::is_integral_v<T>) {
        value = static_cast<T>(from.Integer(std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    } else if constexpr (std::is_floating_point_v<T>) {
        value = static_cast<T>(from.Number());
    } else if constexpr (std::is_same_v<T, DateTime>) {
        const auto time = DateTime::FromIso(from.Text());
        if (!time) throw JsonError{"is not a date", ""};
        value = *time;
    } else if constexpr (std::is_same_v<T, std::string>) {
        value = from.IsNull() ? std::string() : from.Text();
    } else if constexpr (IsMadeFrom<T, std::optional>::value) {
        if (from.IsNull()) return value.reset();
        typename T::value_type known{};
        ReadJson(from, known);
        value = std::move(known);
    } else if constexpr (IsMadeFrom<T, std::vector>::value || IsArray<T>::value) {
        ReadJsonList(from, value);
    } else if constexpr (IS_MAP<T>) {
        ReadJsonMap(from, value);
    } else {
        ReadJsonRecord(from, value);
    }
}
}  // namespace Detail

template <class T>
std::string ToJson(const T& value) {
    std::string text;
    Detail::WriteJson(text, value);
    return text;
}

template <class T>
[[nodiscard]] Result<> FromJson(std::string_view text, T& value) {
    T fresh = value;
    Result<> done = Detail::ReadJson(
        text,
        [](const Detail::JsonValue& from, void* into) { Detail::ReadJson(from, *static_cast<T*>(into)); },
        &fresh);
    if (done) value = std::move(fresh);
    return done;
}
}  // namespace Engine
