// What the services around the game need to know of it: Settings/VelmorServiceSettings.json.
#pragma once
#include <boost/describe.hpp>
#include <memory>
#include <string>

namespace Engine {
class Resources;
}

namespace VelmorGames::Service {
// The ad network's ids; a format without one is not offered.
struct AdPages {
    std::string bannerId, interstitialId, rewardedVideoId;
};
BOOST_DESCRIBE_STRUCT(AdPages, (), (bannerId, interstitialId, rewardedVideoId))

struct ServiceSettings {
    static constexpr const char* AssetName = "VelmorServiceSettings";
    std::string adjustAppToken;  // of a service that counts installs, with the next
    bool adjustSandbox = false;
    AdPages iOSAds, AndroidAds;  // the second are ours

    static std::shared_ptr<const ServiceSettings> Load();  // null if there is no such file
    static std::unique_ptr<ServiceSettings> LoadResource(Engine::Resources& resources,
                                                         const std::string& path);
};
BOOST_DESCRIBE_STRUCT(ServiceSettings, (), (adjustAppToken, adjustSandbox, iOSAds, AndroidAds))
}  // namespace VelmorGames::Service
