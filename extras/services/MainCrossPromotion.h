// A fixed row of promoted games.
#pragma once
#include "extras/services/CampaignDescriptionSpreadController.h"
#include "packages/services/promotion/CampaignAppElementBase.h"
#include "packages/services/promotion/CrossPromotionBase.h"

namespace VelmorGames {
// Keeps its content hidden from creation until ShowAppList finds games to show. The result of
// GetAppList tells whether there are any.
class MainCrossPromotion : public CrossPromotionBase {
public:
    void OnCreate() override;
    bool ExistAppData() const { return CampaignHelper::NotNullAndAny(_campaignAppDescs); }
    bool GetAppList() override;
    Engine::Task<> ShowAppList() override;

private:
    Engine::Ref<CampaignDescriptionSpreadController> campaignDescriptionSpreadController;
    Engine::Ref<Engine::SceneObject> rootObj;  // the visible part, below the component's own object
    // Their number limits how many games are shown, and their order is the order of the sorted
    // list.
    std::vector<Engine::Ref<CampaignAppElementBase>> promotionAppButtons;
    // Replaced by GetAppList and sorted in place by ShowAppList; check ExistAppData before
    // dereferencing it.
    CampaignData::Apps _campaignAppDescs;

    BOOST_DESCRIBE_CLASS(MainCrossPromotion, (CrossPromotionBase), (), (),
                         (campaignDescriptionSpreadController, rootObj, promotionAppButtons))
};
}  // namespace VelmorGames
