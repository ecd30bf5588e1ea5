#pragma once
#include "packages/utility/storage/BundleSystem.h"

namespace Brisel::System {
// The content of the optional file "player.json". The game reads it at the start and never writes it.
struct PlayerBundle : VelmorGames::Utility::IBundle {
    bool IsUnlockedAds = false;
    bool IsPurchasePackage = false;

    void Initialize() override {}
    BOOST_DESCRIBE_CLASS(PlayerBundle, (), (IsUnlockedAds, IsPurchasePackage), (), ())
};
}  // namespace Brisel::System
