// Adds to packages/services/promotion/CampaignHelper.h what Brisel does not use: versions, links to stores,
// and files of videos.
#pragma once
#include "packages/services/promotion/CampaignHelper.h"

namespace VelmorGames::CampaignHelper {
// Returns true if the app is newer; false if a compared part is not a number.
bool CheckVersion(const std::string& appVersion, const std::string& serverVersion);

// A link to the store, or to the page of the game's tournaments.
std::string GetMarketUrl(const std::string& iosAppId, const std::string& androidBundleId,
                         const std::string& skillzGameId);
bool CheckAndroidPlatform(const std::string& bundleId);

// A file name without extension. It cannot lead out of the cache folder.
std::string FileNameOf(const std::string& appName);
std::pair<int, int> GetImageSize(std::string_view imageData);
[[nodiscard]] Engine::Result<> SaveVideoToFile(const std::filesystem::path& fullPath, std::string_view bytes);
}  // namespace VelmorGames::CampaignHelper
