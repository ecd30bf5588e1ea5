// The intro of a floor: its number comes by, then the bars appear and the fight begins.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"

namespace Engine {
class Animator;
class Text;
class TweenAnimation;
}  // namespace Engine
namespace Brisel::ViewModel {
class PlayerViewModel;
}

namespace Brisel {
class ManualModeController;

class StartStageInfoAni : public Engine::Component {
public:
    void Init(ManualModeController& modeController);
    void Init();  // hidden, with its text
    void PlayAni(int stage);
    void SetPlayAni(const std::string& aniName);
    void SetActive(bool active);

    void OnCreate() override;

private:
    Engine::Task<> SetNext();
    void StartTextAni();
    void OnComplete_Ani();
    void StartGame();

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::SceneObject> skeletonTransform, textObj;
    Engine::Ref<Engine::TweenAnimation> textAni;
    Engine::Ref<Engine::Text> textStage;
    Engine::Ref<ManualModeController> _modeController;
    Engine::Ref<Engine::Animator> _animator;
    int _played = 0;  // counts up, so that an intro that was left in the middle starts nothing

    BOOST_DESCRIBE_CLASS(StartStageInfoAni, (Engine::Component), (), (),
                         (skeletonTransform, textObj, textAni, textStage))
};
}  // namespace Brisel
