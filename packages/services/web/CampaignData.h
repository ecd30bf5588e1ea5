// The publisher's other games, as listed by the app server.
#pragma once
#include <boost/describe.hpp>
#include <optional>
#include <string>
#include <vector>

namespace VelmorGames {
struct CampaignDefine {
    // An unencrypted preference: the seconds that this game has been played, counted until the first video.
    static constexpr const char* VideoPlayerPrefsKey = "CheckedSecondsForVideoPlay";
};

struct CampaignAppDescription {
    std::string name, desc;
    std::string skillzID;  // of its tournaments; empty for a store game
    std::string appleID, bundleID;
    std::string iconUrl;
    int iconChangeCount = 0;  // increases when the icon changes
    std::string videoUrl;
    bool isNew = false;
    int weight = 0;
    std::string link;

    bool EqualThisApp() const;
};
BOOST_DESCRIBE_STRUCT(CampaignAppDescription, (),
                      (name, desc, skillzID, appleID, bundleID, iconUrl, iconChangeCount, videoUrl, isNew,
                       weight, link))

struct CampaignData {
    using Apps = std::optional<std::vector<CampaignAppDescription>>;  // nullopt: not sent by the server
    bool isResposed = false;
    Apps videoApps, mainApps, skillzApps, storeApps;

    bool GetDataSuccessfully() const {
        return isResposed && (videoApps || mainApps || skillzApps || storeApps);
    }
};
BOOST_DESCRIBE_STRUCT(CampaignData, (), (isResposed, videoApps, mainApps, skillzApps, storeApps))
}  // namespace VelmorGames
