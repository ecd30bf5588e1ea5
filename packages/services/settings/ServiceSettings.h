// Settings of the services around the game: Settings/VelmorServiceSettings.json.
#pragma once
#include "packages/utility/SettingsFile.h"

namespace VelmorGames::Service {
// Ids assigned by the ad network; a format without an id is disabled.
struct AdPages {
    std::string bannerId, interstitialId, rewardedVideoId;
};
BOOST_DESCRIBE_STRUCT(AdPages, (), (bannerId, interstitialId, rewardedVideoId))

struct ServiceSettings : Utility::SettingsFile<ServiceSettings> {
    static constexpr const char* AssetName = "VelmorServiceSettings";
    std::string adjustAppToken;  // of an install tracking service, like the next field
    bool adjustSandbox = false;
    AdPages iOSAds, AndroidAds;  // the game uses AndroidAds
};
BOOST_DESCRIBE_STRUCT(ServiceSettings, (), (adjustAppToken, adjustSandbox, iOSAds, AndroidAds))
}  // namespace VelmorGames::Service
