#pragma once
#include <boost/describe.hpp>

namespace Brisel {
// Where the game page stands between idle play, a fight and its results.
enum class eInGameStatus { Entry, Play, StageClear, TimesUp, Result };
BOOST_DESCRIBE_ENUM(eInGameStatus, Entry, Play, StageClear, TimesUp, Result)
}  // namespace Brisel
