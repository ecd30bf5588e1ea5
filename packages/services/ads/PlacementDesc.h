// An ad placement. The game has at most one for each format.
#pragma once
#include <boost/describe.hpp>
#include <string>

namespace VelmorGames {
BOOST_DEFINE_ENUM_CLASS(AdFormat, None, Banner, Interstitial, RewardedVideo)

BOOST_DEFINE_ENUM_CLASS(PageLoadState, None, Ready, Closed, Loading, NotLoading, NoFill, Error)

struct PlacementDesc {
    std::string Id;  // assigned by the ad network
    AdFormat Format = AdFormat::None;
    PageLoadState LoadState = PageLoadState::NotLoading;

    std::string ToString() const;  // "RewardedVideo : id - Ready"; unused in Brisel
};
}  // namespace VelmorGames
