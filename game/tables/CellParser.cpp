#include "game/tables/CellParser.h"
#include "engine/base/Crypto.h"

namespace MasterData {
using namespace VelmorGames::Utility;

namespace {
constexpr NumberStyles DECIMAL = NumberStyles::Float | NumberStyles::AllowThousands;
}

std::vector<std::string> CellParser::ParsingStringList(std::string_view value) {
    const auto pieces = Engine::Split(value, '|');
    return {pieces.begin(), pieces.end()};
}

Range CellParser::ParsingRange(std::string_view value) {
    const auto bounds = Engine::Split(value, '|');
    if (bounds.size() < 2) throw FormatError("\"" + std::string(value) + "\" is not a range such as 1|5");
    return {Parsing<int>(bounds[0]), Parsing<int>(bounds[1])};
}

std::optional<DateTime> CellParser::ParsingDateTime(std::string_view value) {
    const std::string word = Engine::ToLower(value);
    if (word == "none" || word == "null" || word == "0") return {};
    return ParsingHelper::ParseDateTime(value, DateTimeStyles::AllowWhiteSpaces);
}

std::string CellParser::FromBase64(std::string_view base64) {
    if (auto text = Engine::FromBase64(base64)) return *text;
    throw FormatError("\"" + std::string(base64) + "\" is not Base64");
}

void CellParser::Read(int& column, std::string_view cell) {
    column = ParsingHelper::ParseInt(cell, NumberStyles::Integer);
}
void CellParser::Read(float& column, std::string_view cell) {
    column = ParsingHelper::ParseFloat(cell, DECIMAL);
}
void CellParser::Read(double& column, std::string_view cell) {
    column = ParsingHelper::ParseDouble(cell, DECIMAL);
}
void CellParser::Read(Engine::Vector2& column, std::string_view cell) {
    const RangeF pair = ReadPair(cell);
    column = {pair.min, pair.max};
}
void CellParser::Read(RangeF& column, std::string_view cell) { column = ReadPair(cell); }

RangeF CellParser::ReadPair(std::string_view cell) {
    const auto numbers = Engine::Split(cell, '|');
    if (numbers.size() != 2)
        throw FormatError("\"" + std::string(cell) + "\" is not a pair of numbers such as 1|5");
    return {Parsing<float>(numbers[0]), Parsing<float>(numbers[1])};
}

void CellParser::RethrowWithPlace(const std::string& place) {
    try {
        throw;
    } catch (const FormatError& error) {
        throw FormatError(place + error.what());
    } catch (const OverflowError& error) {
        throw OverflowError(place + error.what());
    } catch (const Engine::ArgumentError& error) {
        throw Engine::ArgumentError(place + error.what());
    }
}

bool CellParser::IsNumber(std::string_view text, int& number) {
    return ParsingHelper::TryParseInt(text, number, NumberStyles::Integer);
}

void CellParser::FailUnknownWord(std::string_view word, const std::string& kind) {
    throw Engine::ArgumentError("\"" + std::string(word) + "\" is not a member of " + kind);
}
}  // namespace MasterData
