/*
 * Decides from dotted version numbers whether this game is current, ahead or outdated. It picks
 * the highest listed version, compares the game's own with it, and for a lower one looks for its
 * exact text in the list. Parts are compared as integers, so 1.10 ranks above 1.9.
 */
#include "packages/services/web/VersionCheck.h"
#include <algorithm>
#include <optional>
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "engine/core/Application.h"
#include "packages/logging/Log.h"

namespace VelmorGames {
namespace {
using Parts = std::vector<int>;

std::optional<Parts> PartsOf(const std::string& version) {
    Parts parts;
    // One part that is not a number discards the whole version.
    for (const std::string_view part : Engine::Split(version, '.')) {
        const auto number = Engine::ParseInt(part);
        if (!Engine::IsDigits(part) || !number) return std::nullopt;
        parts.push_back(number.value);
    }
    return parts;
}

// Compares as many parts as the first version has. Returns the first of equal versions, and nullopt if they
// cannot be compared.
std::optional<std::string> GetHighestVersionString(const std::vector<std::string>& versions) {
    // A single version is returned without being parsed. The list must not be empty, since the end
    // of this function indexes into it; CheckVersionState tests that first.
    if (versions.size() == 1) return versions[0];
    std::optional<Parts> best;
    std::size_t length = 0, bestIndex = 0;
    for (std::size_t i = 0; i < versions.size(); ++i) {
        std::optional<Parts> parts = PartsOf(versions[i]);
        // The first version sets the length. After "1.4", "1.10.2" is compared as {1, 10} and
        // wins, but its full text is returned.
        if (i == 0 && parts) length = parts->size();
        if (!parts || parts->size() < length) return std::nullopt;
        parts->resize(length);
        if (best && *parts <= *best) continue;
        best = parts;
        bestIndex = i;
    }
    Log::Verbose("ServerConnector", "GetHighestVersionString result: {0}", versions[bestIndex]);
    return versions[bestIndex];
}

// Compares only the parts that both versions have: 1.2.0 is not higher than 1.2.
bool IsHigher(const Parts& version, const Parts& other) {
    const auto common = static_cast<std::ptrdiff_t>(std::min(version.size(), other.size()));
    const auto [own, latest] = std::mismatch(version.begin(), version.begin() + common, other.begin());
    // The end is tested first, because there is no differing part to read when all common parts
    // are equal.
    return own != version.begin() + common && *own > *latest;
}
}  // namespace

VersionState CheckVersionState(const std::string& appVersion,
                               const std::vector<std::string>& serverVersions) {
    const auto latest = serverVersions.empty() ? std::nullopt : GetHighestVersionString(serverVersions);
    // A nullopt equals no text, so an empty list passes on to the Error below.
    if (latest == appVersion) return VersionState::Equal;
    const auto own = PartsOf(appVersion), highest = latest ? PartsOf(*latest) : std::nullopt;
    // The game's own version can lead here too, if it has a part that is not a number.
    if (!own || !highest) {
        Engine::App().WriteLog(Engine::LogChannel::Plain, fmt::format("서버 버전 리스트에 문제가 있음. {}",
                                                                      fmt::join(serverVersions, " / ")));
        return VersionState::Error;
    }
    if (IsHigher(*own, *highest)) return VersionState::HigherThanServer;
    // With 1.4.0 and 1.6.0 listed, 1.4.0 gives RequireUpdate, while 1.3.0 and 1.5.0 give
    // RequireForceUpdate.
    const bool isListed =
        std::find(serverVersions.begin(), serverVersions.end(), appVersion) != serverVersions.end();
    return isListed ? VersionState::RequireUpdate : VersionState::RequireForceUpdate;
}
}  // namespace VelmorGames
