// The one door to the services around the game: ads, the store, analytics.
#pragma once
#include "packages/services/AnalyticsManager.h"
#include "packages/services/InAppPurchase.h"
#include "packages/services/MediationManager.h"
#include "packages/utility/Singleton.h"

namespace VelmorGames {
class VelmorService : public Utility::Singleton<VelmorService> {
public:
    MediationManager Mediation;
    InAppPurchase IAP;
    AnalyticsManager Analytics;
    std::vector<AnalyticsType> analyticsTypes;
};
}  // namespace VelmorGames
