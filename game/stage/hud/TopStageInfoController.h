// Bar with the state of the fight: the floor and its clock, the hero's health and fever gauge.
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
    void SetActive(bool active);  // visibility

    Engine::Ref<StageInfo> stageInfo;
    Engine::Ref<StageHeroHpInfo> heroHpInfo;
    Engine::Ref<HeroFeverInfo> heroFeverInfo;

private:
    Engine::Ref<Engine::CanvasGroup> canvasGroup;

    BOOST_DESCRIBE_CLASS(TopStageInfoController, (Engine::Component), (stageInfo, heroHpInfo, heroFeverInfo),
                         (), (canvasGroup))
};
}  // namespace Brisel
