/*
 * Registers the banner component and passes a click on it to the helper that opens the company's
 * link.
 */
#include "game/popups/VelmorBandAds.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "packages/services/web/ServerHelper.h"

namespace Brisel {
ENGINE_COMPONENT(VelmorBandAds)

void VelmorBandAds::OnClick_Ads() { VelmorGames::ServerHelper::OpenCompanyLink(); }
}  // namespace Brisel
