// A promoted game in the long list, with a description.
#pragma once
#include "packages/services/promotion/CampaignAppElementBase.h"

namespace VelmorGames {
class ScrollAppElement : public CampaignAppElementBase {
public:
    bool isLoaded = false;  // the icon is shown or has failed
    Engine::Task<> SetUp(CampaignAppDescription app) override;

private:
    Engine::Ref<Engine::Text> descText;

    BOOST_DESCRIBE_CLASS(ScrollAppElement, (CampaignAppElementBase), (), (), (descText))
};
}  // namespace VelmorGames
