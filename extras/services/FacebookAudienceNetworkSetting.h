// Settings of a further ad network. This platform has none of them.
#pragma once

namespace VelmorGames {
struct FacebookAudienceNetworkSetting {
    static void SetAdvertiserTrackingEnabled(bool) {}
};
}  // namespace VelmorGames
