/*
 * Turns cell text into typed column values; ParsingList in the header calls the same Read
 * overloads for its elements. Failures leave as exceptions, to which RethrowWithPlace adds the
 * position in the table.
 */
#include "game/tables/CellParser.h"

namespace MasterData {
using Engine::FormatError;
using VelmorGames::Utility::RangeF;

std::vector<std::string> CellParser::ParsingStringList(std::string_view value) {
    // These views point into the cell, so the result copies them.
    const auto pieces = Engine::Split(value, '|');
    return {pieces.begin(), pieces.end()};
}

void CellParser::Read(int& column, std::string_view cell) { column = Engine::ParseInt(cell).OrThrow(cell); }
void CellParser::Read(float& column, std::string_view cell) {
    column = Engine::ParseFloat(cell).OrThrow(cell);
}
void CellParser::Read(double& column, std::string_view cell) {
    column = Engine::ParseDouble(cell).OrThrow(cell);
}
void CellParser::Read(Engine::Vector2& column, std::string_view cell) {
    const RangeF pair = ReadPair(cell);
    column = {pair.min, pair.max};
}
void CellParser::Read(RangeF& column, std::string_view cell) { column = ReadPair(cell); }

RangeF CellParser::ReadPair(std::string_view cell) {
    const auto numbers = Engine::Split(cell, '|');
    // 1|5 gives min 1 and max 5, while 1|5|9 has three pieces and fails.
    if (numbers.size() != 2)
        throw FormatError("\"" + std::string(cell) + "\" is not a pair of numbers such as 1|5");
    return {Parsing<float>(numbers[0]), Parsing<float>(numbers[1])};
}

void CellParser::RethrowWithPlace(const std::string& place) {
    try {
        // Ends the program if no exception is being handled. Unlisted types pass through
        // unchanged; keeping FormatError as it is lets BaseManager::Load log the line.
        throw;
    } catch (const FormatError& error) {
        throw FormatError(place + error.what());
    } catch (const Engine::OverflowError& error) {
        throw Engine::OverflowError(place + error.what());
    } catch (const Engine::ArgumentError& error) {
        throw Engine::ArgumentError(place + error.what());
    }
}

// Reached only after the member names and ParseInt have both failed.
void CellParser::FailUnknownWord(std::string_view word, const std::string& kind) {
    throw Engine::ArgumentError("\"" + std::string(word) + "\" is not a member of " + kind);
}
}  // namespace MasterData
