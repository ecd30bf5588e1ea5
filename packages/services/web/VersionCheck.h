// Compares the version of this game with those that the app server lists as current.
#pragma once
#include <boost/describe/enum.hpp>
#include <string>
#include <vector>

namespace VelmorGames {
BOOST_DEFINE_ENUM_CLASS(VersionState, None, Error, HigherThanServer, Equal, RequireUpdate, RequireForceUpdate)

// An older version that is still listed may be played, any other must be updated. Returns Error if the
// versions cannot be compared.
VersionState CheckVersionState(const std::string& appVersion, const std::vector<std::string>& serverVersions);
}  // namespace VelmorGames
