/*
 * Reorders the caller's list of games in place, in one of two ways chosen by isRandomSpread.
 */
#include "extras/services/CampaignDescriptionSpreadController.h"
#include "engine/templates/ComponentType.h"
#include "extras/utility/extension/Collections.h"

namespace VelmorGames {
ENGINE_COMPONENT(CampaignDescriptionSpreadController)

void CampaignDescriptionSpreadController::SetCampaignListBySpreadMethod(Apps& apps) const {
    isRandomSpread ? RandomSpread(apps) : SequenceSpread(apps);
}

void CampaignDescriptionSpreadController::RandomSpread(Apps& apps) {
    Utility::UtilityExtension::Shuffle(apps);
}

// The shuffle must come before the sort: it varies the order among equal weights, and afterwards
// it would destroy the order by weight.
void CampaignDescriptionSpreadController::SequenceSpread(Apps& apps) {
    RandomSpread(apps);
    apps = CampaignHelper::OrderByWeight(std::move(apps));
}
}  // namespace VelmorGames
