// Helpers for all views of the publisher's other games: sorting, links, and the cache folder for icons and
// videos. File names are made of texts from a server, so each must pass IsBundleId or FileNameOf, which keep
// it inside the folder.
#pragma once
#include <filesystem>
#include "engine/base/Result.h"
#include "engine/render/Png.h"
#include "packages/services/web/CampaignData.h"

namespace VelmorGames {
class CampaignHelper {
public:
    using Apps = std::vector<CampaignAppDescription>;

    static Apps OrderByWeight(Apps apps);  // highest first; equal weights keep their order
    template <class Sequence>
    static bool NotNullAndAny(const std::optional<Sequence>& sequence) {
        return sequence && !sequence->empty();
    }
    // Returns true if the app is newer; false if a compared part is not a number.
    static bool CheckVersion(const std::string& appVersion, const std::string& serverVersion);

    // ---- links: to the store, or to the page of the game's tournaments
    static bool CheckAndroidPlatform(const std::string& bundleId);
    static std::string GetMarketUrl(const std::string& iosAppId, const std::string& androidBundleId,
                                    const std::string& skillzGameId);
    static void Open(const CampaignAppDescription& app);

    // ---- files
    static std::filesystem::path CacheFolder();
    // An application id: letters, digits, ".", "_" and "-", and at least one dot. It is also used as the name
    // of a preference, so the names of the game's own preferences are rejected.
    static bool IsBundleId(const std::string& id);
    static std::string FileNameOf(const std::string& appName);                         // without extension
    static std::string ConvertFileName(const std::string& fileName, int updateCount);  // app_3.png
    // Deletes older versions of the file. Returns true if there were any.
    static bool IsUpdateSource(const std::string& fileName, int updateCount);

    // ---- pictures
    // Deletes a damaged file, and returns an empty picture.
    static Engine::Bitmap LoadTextureFromFile(const std::filesystem::path& fullPath);
    static Engine::Bitmap ScaleTexture(const Engine::Bitmap& source, int targetWidth, int targetHeight);
    static std::pair<int, int> GetImageSize(std::string_view imageData);
    [[nodiscard]] static Engine::Result<> SaveTextureToFile(const std::filesystem::path& fullPath,
                                                            const Engine::Bitmap& texture);
    [[nodiscard]] static Engine::Result<> SaveVideoToFile(const std::filesystem::path& fullPath,
                                                          std::string_view bytes);
};
}  // namespace VelmorGames
