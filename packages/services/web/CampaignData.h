// Other games of the maker, as the app server lists them.
#pragma once
#include <boost/describe.hpp>
#include <optional>
#include <string>
#include <vector>

namespace VelmorGames {
struct CampaignDefine {
    // A plain preference: how many seconds this game has been played, up to the first film.
    static constexpr const char* VideoPlayerPrefsKey = "CheckedSecondsForVideoPlay";
};

struct CampaignAppDescription {
    std::string name, desc;
    std::string skillzID;  // of its tournaments; empty for a game of the store
    std::string appleID, bundleID;
    std::string iconUrl;
    int iconChangeCount = 0;  // a higher one means a new icon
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
    using Apps = std::optional<std::vector<CampaignAppDescription>>;  // absent is not the same as empty
    bool isResposed = false;
    Apps videoApps, mainApps, skillzApps, storeApps;

    bool GetDataSuccessfully() const {
        return isResposed && (videoApps || mainApps || skillzApps || storeApps);
    }
};
BOOST_DESCRIBE_STRUCT(CampaignData, (), (isResposed, videoApps, mainApps, skillzApps, storeApps))
}  // namespace VelmorGames
