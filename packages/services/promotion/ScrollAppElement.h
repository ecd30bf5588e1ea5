// One game in the long list: it also says what it is about.
#pragma once
#include "packages/services/promotion/CampaignAppElementBase.h"

namespace VelmorGames {
class ScrollAppElement : public CampaignAppElementBase {
public:
    bool isLoaded = false;  // with its icon, or without one for good
    Engine::Task<> SetUp(CampaignAppDescription app) override;

private:
    Engine::Ref<Engine::Text> descText;

    BOOST_DESCRIBE_CLASS(ScrollAppElement, (CampaignAppElementBase), (), (), (descText))
};
}  // namespace VelmorGames
