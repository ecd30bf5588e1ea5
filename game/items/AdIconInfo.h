// The sign of a video before a reward. For whoever owns "no ads" it is another one: his rewards come at once.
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
