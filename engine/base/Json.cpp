/*
 * Writes the texts and numbers of a JSON document and gives the templates in the header
 * type-checked access to a parsed one. ReadJson parses the whole text first and then passes the
 * top value to a callback, which walks down through JsonValue objects. These only refer to the
 * parsed document, so none may be kept after ReadJson returns. A mismatch is thrown as a
 * JsonError; on its way up FailAt puts each enclosing place in front of the path, until ReadJson
 * turns it into a Failure.
 */
#include "engine/base/Json.h"

#include <fmt/format.h>
#include <algorithm>
#include <nlohmann/json.hpp>
#include "engine/base/Numbers.h"

namespace Engine::Detail {
namespace {
constexpr int MAX_DEPTH = 64;  // nesting limit; records of the game stay below 10

template <class T>
void WriteNumber(std::string& out, T number) {
    if (!std::isfinite(number)) {
        constexpr std::size_t CONTEXT = 60;  // bytes before the number, which contain the field's name
        const std::size_t from = out.size() < CONTEXT ? 0 : out.size() - CONTEXT;
        fmt::print(stderr, "JSON cannot contain {}: 0 is written after {}\n", number, out.substr(from));
        number = 0;
    }
    out += fmt::format("{}", number);
    // Write whole floats with a decimal point, so that other parsers read them as floats too.
    if (number == std::trunc(number) && std::abs(number) < 1e15) out += ".0";
}
}  // namespace

// Printable ASCII without quotes and backslashes needs no escaping and is copied. For other texts
// the library escapes what it must, keeps valid UTF-8 as it is and replaces invalid bytes instead
// of throwing.
void WriteJsonText(std::string& out, std::string_view text) {
    const auto isPlain = [](char c) { return c >= ' ' && c <= '~' && c != '"' && c != '\\'; };
    if (std::all_of(text.begin(), text.end(), isPlain))  // fast path for most texts
        out.append("\"").append(text).append("\"");
    else
        out += nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}
void WriteJsonNumber(std::string& out, double number) { WriteNumber(out, number); }
void WriteJsonNumber(std::string& out, float number) { WriteNumber(out, number); }

bool JsonValue::IsNull() const { return _value.get().is_null(); }

bool JsonValue::Bool() const {
    if (!_value.get().is_boolean()) throw JsonError{"is neither true nor false", ""};
    return _value.get().get<bool>();
}

double JsonValue::Number() const {
    if (!_value.get().is_number()) throw JsonError{"is not a number", ""};
    return _value.get().get<double>();
}

std::string JsonValue::Text() const {
    if (!_value.get().is_string()) throw JsonError{"is not a string", ""};
    return _value.get().get<std::string>();
}

std::int64_t JsonValue::Integer(std::int64_t least, std::int64_t most) const {
    const double number = Number();
    const bool isFloat = _value.get().is_number_float();
    // A float without a fraction is accepted, so 3.0 and 1e3 can fill an integer field, but 3.5
    // cannot.
    if (isFloat && number != std::trunc(number)) throw JsonError{"is not an integer", ""};
    // An unsigned value above INT64_MAX would turn negative in the conversion below and might then
    // pass the range check.
    const bool fits = !_value.get().is_number_unsigned() || _value.get().get<std::uint64_t>() <= INT64_MAX;
    const std::int64_t whole = isFloat ? Truncate<std::int64_t>(number) : _value.get().get<std::int64_t>();
    if (!fits || whole < least || whole > most) throw JsonError{"is out of range", ""};
    return whole;
}

// The parser stores integers without a minus sign as unsigned, so values above INT64_MAX can be
// read directly. Others go to Integer, which returns 5 for 5.0 and throws for -1.
std::uint64_t JsonValue::Unsigned(std::uint64_t most) const {
    if (_value.get().is_number_unsigned()) {
        const auto whole = _value.get().get<std::uint64_t>();
        if (whole <= most) return whole;
    }
    return static_cast<std::uint64_t>(Integer(0, INT64_MAX));
}

std::size_t JsonValue::ListLength() const {
    if (!_value.get().is_array()) throw JsonError{"is not an array", ""};
    return _value.get().size();
}

// The index must be below ListLength, because the library does not check it here.
JsonValue JsonValue::Item(std::size_t index) const { return JsonValue(_value.get()[index]); }

void JsonValue::RequireObject() const {
    if (!_value.get().is_object()) throw JsonError{"is not an object", ""};
}

// A value that is not an object also gives nullopt, as if the member were missing, so
// ReadJsonRecord calls RequireObject first.
std::optional<JsonValue> JsonValue::Member(const char* name) const {
    const auto member = _value.get().find(name);
    if (member == _value.get().end()) return {};
    return JsonValue(*member);
}

std::vector<std::pair<std::string, JsonValue>> JsonValue::Members() const {
    RequireObject();
    std::vector<std::pair<std::string, JsonValue>> members;
    for (const auto& [name, value] : _value.get().items()) members.emplace_back(name, JsonValue(value));
    return members;
}

std::int64_t IntegerJsonKey(const std::string& key) {
    const auto number = ParseLong(key);
    if (!number) throw JsonError{fmt::format("has the key \"{}\", which is not a number", key), ""};
    return number.value;
}

std::string Describe(const JsonError& fault) {
    return fmt::format("JSON value{}{} {}", fault.path.empty() ? "" : " ", fault.path, fault.why);
}

// The innermost part is added first: ".Level" becomes "[2].Level", then ".HeroList[2].Level".
void FailAt(JsonError fault, std::string_view path) {
    fault.path.insert(0, path);
    throw fault;
}

Result<> ReadJson(std::string_view text, void (*read)(const JsonValue&, void*), void* into) {
    bool tooDeep = false;
    const auto document = nlohmann::ordered_json::parse(
        text,
        [&tooDeep](int depth, nlohmann::ordered_json::parse_event_t, nlohmann::ordered_json&) {
            tooDeep = tooDeep || depth > MAX_DEPTH;
            return !tooDeep;
        },
        false);  // do not throw for damaged text
    // Must come before the next check: refusing a value in the callback discards the document too,
    // and the text would be reported as not being JSON.
    if (tooDeep) return Failure{"JSON text is nested too deeply"};
    if (document.is_discarded()) return Failure{"Text is not JSON"};
    try {
        read(JsonValue(document), into);
    } catch (const JsonError& fault) {
        return Failure{Describe(fault)};
    }
    return {};
}
}  // namespace Engine::Detail
