// Cell formats that no table of Brisel has. CellParser parses all others.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include "engine/base/DateTime.h"
#include "packages/utility/Range.h"

namespace MasterData {
VelmorGames::Utility::Range ParsingRange(std::string_view value);         // "1|5"
std::optional<Engine::DateTime> ParsingDateTime(std::string_view value);  // nullopt for "none", "null", "0"
std::string FromBase64(std::string_view base64);
}  // namespace MasterData
