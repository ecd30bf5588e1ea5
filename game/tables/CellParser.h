// Parses the text of one cell. List elements are separated by "|". A wrong format throws FormatError, a
// number out of range OverflowError, and an unknown enum member ArgumentError.
#pragma once
#include <boost/core/type_name.hpp>
#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>
#include <string>
#include <string_view>
#include <vector>
#include "engine/base/Math.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "packages/utility/Range.h"

namespace MasterData {
class CellParser {
public:
    // Numbers may have a sign and blanks around them, float and double also thousands separators. "1" is the
    // only true bool; any other text is false and no error.
    template <class T>
    static T Parsing(std::string_view value) {
        T result{};
        Read(result, value);
        return result;
    }
    // Accepts the name of a member or its number.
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
        const auto number = Engine::ParseInt(word);
        if (!number) FailUnknownWord(value, boost::core::type_name<E>());
        return E(number.value);
    }
    // Returns an empty list for an empty cell.
    template <class T>
    static std::vector<T> ParsingList(std::string_view value) {
        if (value.empty()) return {};
        std::vector<T> list;
        for (const std::string_view piece : Engine::Split(value, '|')) list.push_back(Parsing<T>(piece));
        return list;
    }
    // Throws for an empty cell, unlike ParsingList.
    template <class E>
    static std::vector<E> ParsingEnumList(std::string_view value) {
        std::vector<E> list;
        for (const std::string_view piece : Engine::Split(value, '|')) list.push_back(ParsingEnum<E>(piece));
        return list;
    }
    // Returns one empty text for an empty cell.
    static std::vector<std::string> ParsingStringList(std::string_view value);

    // Parses a cell according to the type of its column.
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

    // Call in a catch block: throws the same error again, with the place before its text.
    [[noreturn]] static void RethrowWithPlace(const std::string& place);

private:
    [[noreturn]] static void FailUnknownWord(std::string_view word, const std::string& kind);
    static VelmorGames::Utility::RangeF ReadPair(std::string_view cell);
};
}  // namespace MasterData
