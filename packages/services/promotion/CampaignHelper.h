// Helpers for the views of the publisher's other games: sorting, links, and the cache folder for icons. File
// names are made of texts from a server, so each must pass IsBundleId, which keeps it inside the folder.
// extras/services/CampaignHelper.h has those that Brisel does not use.
#pragma once
#include <filesystem>
#include "engine/base/Result.h"
#include "engine/render/Png.h"
#include "packages/services/web/CampaignData.h"

namespace VelmorGames::CampaignHelper {
using Apps = std::vector<CampaignAppDescription>;

Apps OrderByWeight(Apps apps);  // highest first; equal weights keep their order
template <class Sequence>
bool NotNullAndAny(const std::optional<Sequence>& sequence) {
    return sequence && !sequence->empty();
}
void Open(const CampaignAppDescription& app);  // its link

// ---- files
std::filesystem::path CacheFolder();
// An application id: letters, digits, ".", "_" and "-", and at least one dot. It is also used as the name of
// a preference, so the names of the game's own preferences are rejected.
bool IsBundleId(const std::string& id);
std::string ConvertFileName(const std::string& fileName, int updateCount);  // app_3.png
// Deletes older versions of the file. Returns true if there were any.
bool IsUpdateSource(const std::string& fileName, int updateCount);

// ---- pictures
// Deletes a damaged file, and returns an empty picture.
Engine::Bitmap LoadTextureFromFile(const std::filesystem::path& fullPath);
Engine::Bitmap ScaleTexture(const Engine::Bitmap& source, int targetWidth, int targetHeight);
[[nodiscard]] Engine::Result<> SaveTextureToFile(const std::filesystem::path& fullPath,
                                                 const Engine::Bitmap& texture);
}  // namespace VelmorGames::CampaignHelper
