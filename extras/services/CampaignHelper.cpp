/*
 * Stateless helpers for promoted games: they compare versions, choose a link, and prepare names
 * and data for cached files.
 */
#include "extras/services/CampaignHelper.h"
#include "engine/base/Files.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "engine/render/PictureTools.h"

namespace VelmorGames {
using namespace Engine;

static constexpr const char* TOURNAMENT_PAGES = "https://tournaments.velmor.example/games/";

// Compares the parts as numbers from the left, and the first difference decides: "1.10" is newer
// than "1.9", since 10 > 9. Parts that only one side has are ignored, so "2.0.1" against "2.0"
// gives false, as equal versions do.
bool CampaignHelper::CheckVersion(const std::string& appVersion, const std::string& serverVersion) {
    const auto own = Split(appVersion, '.'), others = Split(serverVersion, '.');
    for (std::size_t i = 0; i < std::min(own.size(), others.size()); ++i) {
        const auto a = ParseInt(own[i]), b = ParseInt(others[i]);
        if (!a || !b) return false;
        if (a.value != b.value) return a.value > b.value;
    }
    return false;
}

bool CampaignHelper::CheckAndroidPlatform(const std::string& bundleId) {
    return bundleId.find("store") != std::string::npos;
}

// The Android id decides which link is built; the first parameter is not used.
std::string CampaignHelper::GetMarketUrl(const std::string&, const std::string& androidBundleId,
                                         const std::string& skillzGameId) {
    if (CheckAndroidPlatform(androidBundleId)) return "market://details?id=" + androidBundleId;
    return TOURNAMENT_PAGES + skillzGameId;
}

std::string CampaignHelper::FileNameOf(const std::string& appName) {
    std::string name;
    for (const char c : appName) {
        // The cast matters where char is signed: without it, bytes of UTF-8 letters would be
        // negative and count as control characters. '%' is escaped too, so that a name containing
        // "%2f" cannot collide with an escaped slash. "a/b" becomes "a%2fb", and ".x" becomes
        // "%2ex"; later dots stay.
        const bool isDangerous = static_cast<unsigned char>(c) < ' ' || c == 0x7F || c == '/' || c == '\\' ||
                                 c == ':' || c == '%' || (name.empty() && c == '.');
        name += isDangerous ? fmt::format("%{:02x}", static_cast<unsigned char>(c)) : std::string(1, c);
    }
    return name;
}

// Decodes the whole picture just to learn its width and height.
std::pair<int, int> CampaignHelper::GetImageSize(std::string_view imageData) {
    const Bitmap picture = DecodePicture(imageData);
    return {picture.width, picture.height};
}

Result<> CampaignHelper::SaveVideoToFile(const std::filesystem::path& fullPath, std::string_view bytes) {
    return ReplaceFile(fullPath, bytes);
}
}  // namespace VelmorGames
