/*
 * Turns the text of table cells into ranges, times and decoded text. A malformed range or Base64
 * text throws a FormatError that quotes the cell.
 */
#include "extras/game/CellFormats.h"
#include "engine/base/Crypto.h"
#include "extras/utility/ParsingHelper.h"
#include "game/tables/CellParser.h"

namespace MasterData {
using namespace VelmorGames::Utility;

Range ParsingRange(std::string_view value) {
    const auto bounds = Engine::Split(value, '|');
    // Parts after the second are ignored: "1|5|9" gives 1 and 5.
    if (bounds.size() < 2) throw FormatError("\"" + std::string(value) + "\" is not a range such as 1|5");
    return {CellParser::Parsing<int>(bounds[0]), CellParser::Parsing<int>(bounds[1])};
}

std::optional<DateTime> ParsingDateTime(std::string_view value) {
    const std::string word = Engine::ToLower(value);
    // Compares in lower case, so "NULL" counts as no time too.
    if (word == "none" || word == "null" || word == "0") return {};
    return ParsingHelper::ParseDateTime(value, DateTimeStyles::AllowWhiteSpaces);
}

std::string FromBase64(std::string_view base64) {
    if (auto text = Engine::FromBase64(base64)) return *text;
    throw FormatError("\"" + std::string(base64) + "\" is not Base64");
}
}  // namespace MasterData
