#pragma once
#include <boost/describe.hpp>

namespace Brisel {
// The state of the game page between idle play, a fight and its results.
BOOST_DEFINE_ENUM_CLASS(eInGameStatus, Entry, Play, StageClear, TimesUp, Result)
}  // namespace Brisel
