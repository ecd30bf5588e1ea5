#pragma once
#include <boost/describe.hpp>

namespace Brisel {
// Where the game page stands between idle play, a fight and its results.
BOOST_DEFINE_ENUM_CLASS(eInGameStatus, Entry, Play, StageClear, TimesUp, Result)
}  // namespace Brisel
