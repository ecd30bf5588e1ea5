#pragma once
#include "packages/utility/storage/BundleSystem.h"

namespace Brisel::System {
// What "player.json" may hold. The game reads the file at its start and never writes it.
struct PlayerBundle : VelmorGames::Utility::IBundle {
    bool IsUnlockedAds = false;
    bool IsPurchasePackage = false;

    void Initialize() override {}
    BOOST_DESCRIBE_CLASS(PlayerBundle, (), (IsUnlockedAds, IsPurchasePackage), (), ())
};
}  // namespace Brisel::System
