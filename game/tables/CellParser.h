// Turns the text of one cell into a value. Lists are joined by "|". A text that is not written as its kind
// demands raises FormatError, a number that does not fit OverflowError, and a word that the game does not
// know ArgumentError.
#pragma once
#include <boost/core/type_name.hpp>
#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <vector>
#include "engine/base/Math.h"
#include "engine/base/Text.h"
#include "packages/utility/ParsingHelper.h"
#include "packages/utility/Range.h"

namespace MasterData {
class CellParser {
public:
    // Numbers may have blanks around them, a sign, and thousands separators if they have decimals. "1" is the
    // only true bool; every other text is false and never an error.
    template <class T>
    static T Parsing(std::string_view value) {
        T result{};
        Read(result, value);
        return result;
    }
    // The name of a member, or its number.
    template <class E>
    static E ParsingEnum(std::string_view value) {
        const std::string_view word = Engine::Trim(value);
        E result{};
        bool known = false;
        boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto member) {
            if (word != member.name) return;
            result = member.value;
            known = true;
        });
        if (known) return result;
        int number = 0;
        if (!IsNumber(word, number)) FailUnknownWord(value, boost::core::type_name<E>());
        return E(number);
    }
    // An empty cell is an empty list …
    template <class T>
    static std::vector<T> ParsingList(std::string_view value) {
        if (value.empty()) return {};
        std::vector<T> list;
        for (const std::string_view piece : Engine::Split(value, '|')) list.push_back(Parsing<T>(piece));
        return list;
    }
    // … but not of enums: there it is one member without a name, which fails, …
    template <class E>
    static std::vector<E> ParsingEnumList(std::string_view value) {
        std::vector<E> list;
        for (const std::string_view piece : Engine::Split(value, '|')) list.push_back(ParsingEnum<E>(piece));
        return list;
    }
    // … and not of texts: there it is one empty text.
    static std::vector<std::string> ParsingStringList(std::string_view value);

    static VelmorGames::Utility::Range ParsingRange(std::string_view value);
    static std::optional<VelmorGames::Utility::DateTime> ParsingDateTime(std::string_view value);
    static std::string FromBase64(std::string_view base64);

    // Reads a cell the way the type of its column asks for.
    static void Read(int& column, std::string_view cell);
    static void Read(float& column, std::string_view cell);
    static void Read(double& column, std::string_view cell);
    static void Read(bool& column, std::string_view cell) { column = cell == "1"; }
    static void Read(std::string& column, std::string_view cell) { column = cell; }
    static void Read(Engine::Vector2& column, std::string_view cell);
    static void Read(VelmorGames::Utility::RangeF& column, std::string_view cell);
    static void Read(std::vector<std::string>& column, std::string_view cell) {
        column = ParsingStringList(cell);
    }
    template <class T>
    static void Read(std::vector<T>& column, std::string_view cell) {
        if constexpr (std::is_enum_v<T>)
            column = ParsingEnumList<T>(cell);
        else
            column = ParsingList<T>(cell);
    }
    template <class E>
    requires std::is_enum_v<E>
    static void Read(E& column, std::string_view cell) { column = ParsingEnum<E>(cell); }

    // Inside a handler: throws the same kind of error again, with the place before its text.
    [[noreturn]] static void RethrowWithPlace(const std::string& place);

private:
    static bool IsNumber(std::string_view text, int& number);
    [[noreturn]] static void FailUnknownWord(std::string_view word, const std::string& kind);
    static VelmorGames::Utility::RangeF ReadPair(std::string_view cell);
};
}  // namespace MasterData
