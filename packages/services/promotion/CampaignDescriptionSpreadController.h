// In which order a view shows the games: by chance, or by weight and only equal ones by chance.
#pragma once
#include "engine/core/Component.h"
#include "packages/services/promotion/CampaignHelper.h"

namespace VelmorGames {
class CampaignDescriptionSpreadController : public Engine::Component {
public:
    using Apps = CampaignHelper::Apps;
    bool isRandomSpread = false;

    void SetCampaignListBySpreadMethod(Apps& apps) const;
    static void RandomSpread(Apps& apps);
    static void SequenceSpread(Apps& apps);

    BOOST_DESCRIBE_CLASS(CampaignDescriptionSpreadController, (Engine::Component), (isRandomSpread), (), ())
};
}  // namespace VelmorGames
