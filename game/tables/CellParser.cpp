#include "game/tables/CellParser.h"
#include <openssl/evp.h>
#include <algorithm>

namespace MasterData {
using namespace VelmorGames::Utility;

namespace {
constexpr NumberStyles DECIMAL = NumberStyles::Float | NumberStyles::AllowThousands;
}

std::vector<std::string_view> CellParser::Split(std::string_view text, char separator) {
    std::vector<std::string_view> pieces;
    for (std::size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
        pieces.push_back(text.substr(0, end));
    pieces.push_back(text);
    return pieces;
}

std::vector<std::string> CellParser::ParsingStringList(std::string_view value) {
    const auto pieces = Split(value, '|');
    return {pieces.begin(), pieces.end()};
}

Range CellParser::ParsingRange(std::string_view value) {
    const auto bounds = Split(value, '|');
    if (bounds.size() < 2) throw FormatError("\"" + std::string(value) + "\" is not a range");
    return {Parsing<int>(bounds[0]), Parsing<int>(bounds[1])};
}

std::optional<DateTime> CellParser::ParsingDateTime(std::string_view value) {
    std::string word(value);
    std::transform(word.begin(), word.end(), word.begin(), [](unsigned char c) { return std::tolower(c); });
    if (word == "none" || word == "null" || word == "0") return {};
    return ParsingHelper::ParseDateTime(value, DateTimeStyles::AllowWhiteSpaces);
}

std::string CellParser::FromBase64(std::string_view base64) {
    std::string bytes(base64.size() / 4 * 3 + 3, '\0');
    const auto* text = reinterpret_cast<const unsigned char*>(base64.data());
    const int size =
        EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()), text, int(base64.size()));
    if (size < 0) throw FormatError("\"" + std::string(base64) + "\" is not Base64");
    const auto padding =
        std::count(base64.end() - std::min<std::size_t>(base64.size(), 2), base64.end(), '=');
    bytes.resize(std::size_t(size - padding));
    return bytes;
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
    const auto numbers = Split(cell, '|');
    if (numbers.size() != 2) throw FormatError("\"" + std::string(cell) + "\" is not a pair of numbers");
    return {Parsing<float>(numbers[0]), Parsing<float>(numbers[1])};
}

void CellParser::RethrowWithPlace(const std::string& place) {
    try {
        throw;
    } catch (const FormatError& error) {
        throw FormatError(place + error.what());
    } catch (const OverflowError& error) {
        throw OverflowError(place + error.what());
    } catch (const std::invalid_argument& error) {
        throw std::invalid_argument(place + error.what());
    }
}

std::string_view CellParser::Trim(std::string_view text) {
    constexpr std::string_view BLANKS = " \t\r\n";
    text.remove_prefix(std::min(text.find_first_not_of(BLANKS), text.size()));
    return text.substr(0, text.find_last_not_of(BLANKS) + 1);
}

bool CellParser::IsNumber(std::string_view text, int& number) {
    return ParsingHelper::TryParseInt(text, number, NumberStyles::Integer);
}

void CellParser::FailUnknownWord(std::string_view word, const std::string& kind) {
    throw std::invalid_argument("\"" + std::string(word) + "\" is no " + kind);
}
}  // namespace MasterData
