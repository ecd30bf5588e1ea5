// A place for ads: one for each format that the game offers.
#pragma once
#include <boost/describe.hpp>
#include <string>

namespace VelmorGames {
BOOST_DEFINE_ENUM_CLASS(AdFormat, None, Banner, Interstitial, RewardedVideo)

BOOST_DEFINE_ENUM_CLASS(PageLoadState, None, Ready, Closed, Loading, NotLoading, NoFill, Error)

struct PlacementDesc {
    std::string Id;  // the ad network's
    AdFormat Format = AdFormat::None;
    PageLoadState LoadState = PageLoadState::NotLoading;

    std::string ToString() const;  // "RewardedVideo : id - Ready"
};
}  // namespace VelmorGames
