// What all views of the maker's other games share: their order, their pages, and the folder in which icons and
// films are kept from one start to the next. Names of files are made of texts that a server has sent, so each
// goes through one of the two functions that make it harmless.
#pragma once
#include <filesystem>
#include "engine/base/Result.h"
#include "engine/render/Png.h"
#include "packages/services/web/CampaignData.h"

namespace VelmorGames {
class CampaignHelper {
public:
    using Apps = std::vector<CampaignAppDescription>;

    static Apps OrderByWeight(Apps apps);  // the highest first; equal ones stay as they are
    template <class Sequence>
    static bool NotNullAndAny(const std::optional<Sequence>& sequence) {
        return sequence && !sequence->empty();
    }
    // Whether the app is newer; what is no number is not.
    static bool CheckVersion(const std::string& appVersion, const std::string& serverVersion);

    // ---- where a game can be had: in the store, or on the page of its tournaments
    static bool CheckAndroidPlatform(const std::string& bundleId);
    static std::string GetMarketUrl(const std::string& iosAppId, const std::string& androidBundleId,
                                    const std::string& skillzGameId);
    static void Open(const CampaignAppDescription& app);

    // ---- files
    static std::filesystem::path CacheFolder();
    // An id of a program: letters, digits, ".", "_" and "-", and at least one dot. It also names a preference, and
    // never one of the game's own.
    static bool IsBundleId(const std::string& id);
    static std::string FileNameOf(const std::string& appName);                         // without ending
    static std::string ConvertFileName(const std::string& fileName, int updateCount);  // app_3.png
    // Whether there were older ones of that file; they are gone now.
    static bool IsUpdateSource(const std::string& fileName, int updateCount);

    // ---- pictures
    static Engine::Picture LoadTextureFromFile(const std::filesystem::path& fullPath);  // a damaged file goes
    static Engine::Picture ScaleTexture(const Engine::Picture& source, int targetWidth, int targetHeight);
    static std::pair<int, int> GetImageSize(std::string_view imageData);
    [[nodiscard]] static Engine::Result<> SaveTextureToFile(const std::filesystem::path& fullPath,
                                                            const Engine::Picture& texture);
    [[nodiscard]] static Engine::Result<> SaveVideoToFile(const std::filesystem::path& fullPath,
                                                          std::string_view bytes);
};
}  // namespace VelmorGames
