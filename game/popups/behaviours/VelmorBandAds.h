// The maker's own banner, in the place of one that is paid for: it leads to his games.
#pragma once
#include "engine/core/Component.h"

namespace Brisel {
class VelmorBandAds : public Engine::Component {
public:
    void OnClick_Ads();

    BOOST_DESCRIBE_CLASS(VelmorBandAds, (Engine::Component), (OnClick_Ads), (), ())
};
}  // namespace Brisel
