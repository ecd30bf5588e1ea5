// The amount in the no-ads package; hidden if it is 1.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
class NoAdsRewardInfo : public Engine::Component {
public:
    void OnStart() override;

private:
    Engine::Ref<Engine::Text> textAmount;

    BOOST_DESCRIBE_CLASS(NoAdsRewardInfo, (Engine::Component), (), (), (textAmount))
};
}  // namespace Brisel
