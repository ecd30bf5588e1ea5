// Sorts the games of a view: randomly, or by weight, with equal weights in random order.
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
