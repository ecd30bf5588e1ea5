#pragma once
#include <boost/describe.hpp>

namespace Brisel::System {
// What "player.json" may hold. The game reads the file at its start and never writes it.
struct PlayerBundle {
    bool IsUnlockedAds = false;
    bool IsPurchasePackage = false;
    BOOST_DESCRIBE_CLASS(PlayerBundle, (), (IsUnlockedAds, IsPurchasePackage), (), ())
};
}  // namespace Brisel::System
