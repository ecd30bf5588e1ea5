// The company's own banner, in place of a paid one. A click opens the company's page. Not shown in Brisel:
// nothing calls NavigationHelper::LoadVelmorBanner.
#pragma once
#include "engine/core/Component.h"

namespace Brisel {
class VelmorBandAds : public Engine::Component {
public:
    void OnClick_Ads();

    BOOST_DESCRIBE_CLASS(VelmorBandAds, (Engine::Component), (OnClick_Ads), (), ())
};
}  // namespace Brisel
