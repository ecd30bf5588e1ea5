// What the services around the game need to know of it: Settings/VelmorServiceSettings.json.
#pragma once
#include "packages/utility/SettingsFile.h"

namespace VelmorGames::Service {
// The ad network's ids; a format without one is not offered.
struct AdPages {
    std::string bannerId, interstitialId, rewardedVideoId;
};
BOOST_DESCRIBE_STRUCT(AdPages, (), (bannerId, interstitialId, rewardedVideoId))

struct ServiceSettings : Utility::SettingsFile<ServiceSettings> {
    static constexpr const char* AssetName = "VelmorServiceSettings";
    std::string adjustAppToken;  // of a service that counts installs, with the next
    bool adjustSandbox = false;
    AdPages iOSAds, AndroidAds;  // the second are ours
};
BOOST_DESCRIBE_STRUCT(ServiceSettings, (), (adjustAppToken, adjustSandbox, iOSAds, AndroidAds))
}  // namespace VelmorGames::Service
