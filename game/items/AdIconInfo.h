// The icon of a rewarded ad. Players who own "no ads" see another icon, because they get the reward at once.
#pragma once
#include "engine/core/SceneObject.h"

namespace Brisel {
class AdIconInfo : public Engine::Component {
public:
    void UpdateInfo(bool isNoAds);

    void OnStart() override;

private:
    Engine::Ref<Engine::SceneObject> adObj, noAdsObj;

    BOOST_DESCRIBE_CLASS(AdIconInfo, (Engine::Component), (), (), (adObj, noAdsObj))
};
}  // namespace Brisel
