/*
 * Recognises the running game among the listed apps by its bundle id.
 */
#include "packages/services/web/CampaignData.h"
#include "engine/core/Application.h"

namespace VelmorGames {
bool CampaignAppDescription::EqualThisApp() const { return bundleID == Engine::App().device.AppIdentifier(); }
}  // namespace VelmorGames
