/*
 * Fetches the promoted games from the server connector and fills the buttons with them. GetAppList
 * has to run first, as ShowAppList uses the list it stored.
 */
#include "extras/services/MainCrossPromotion.h"
#include "engine/templates/ComponentType.h"
#include "packages/services/web/ServerConnector.h"

namespace VelmorGames {
using namespace Engine;
ENGINE_COMPONENT(MainCrossPromotion)

void MainCrossPromotion::OnCreate() { rootObj->SetActive(false); }

bool MainCrossPromotion::GetAppList() {
    _campaignAppDescs = ServerConnector::Instance().GetMainAppsData();
    if (!ExistAppData()) WriteLine(NO_DATA);
    return ExistAppData();
}

Task<> MainCrossPromotion::ShowAppList() {
    if (!ExistAppData()) {
        WriteLine(NO_DATA);
        co_return;
    }
    rootObj->SetActive(true);
    campaignDescriptionSpreadController->SetCampaignListBySpreadMethod(*_campaignAppDescs);
    // The shorter list sets the limit: with five buttons and three games, only the first three
    // buttons are set up. Each set-up is started without waiting for it.
    for (std::size_t i = 0; i < std::min(promotionAppButtons.size(), _campaignAppDescs->size()); ++i)
        promotionAppButtons[i]->SetUp((*_campaignAppDescs)[i]).Forget();
}
}  // namespace VelmorGames
