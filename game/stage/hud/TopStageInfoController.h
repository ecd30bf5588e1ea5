// The bar that tells of the fight: the floor with its clock, the hero's life, and how far he is wound up.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
class GamePageController;
class HeroFeverInfo;
class StageHeroHpInfo;
class StageInfo;

class TopStageInfoController : public Engine::Component {
public:
    void Init(GamePageController& page);
    void SetActive(bool active);  // to be seen

    Engine::Ref<StageInfo> stageInfo;
    Engine::Ref<StageHeroHpInfo> heroHpInfo;
    Engine::Ref<HeroFeverInfo> heroFeverInfo;

private:
    Engine::Ref<Engine::CanvasGroup> canvasGroup;

    BOOST_DESCRIBE_CLASS(TopStageInfoController, (Engine::Component), (stageInfo, heroHpInfo, heroFeverInfo),
                         (), (canvasGroup))
};
}  // namespace Brisel
