// Intro of a floor: shows its number, then the bars, and starts the fight.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/battle/AnimatedObject.h"
#include "game/player/Forward.h"

namespace Brisel {
class ManualModeController;

class StartStageInfoAni : public AnimatedObject {
public:
    void Init(ManualModeController& modeController);
    void Init();  // hides it and its text
    void PlayAni(int stage);

private:
    Engine::Task<> SetNext();  // shows the text for a second; then the fight or its tutorial starts
    void StartTextAni();
    void OnComplete_Ani();
    void StartGame();

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::SceneObject> textObj;
    Engine::Ref<Engine::TweenAnimation> textAni;
    Engine::Ref<Engine::Text> textStage;
    Engine::Ref<ManualModeController> _modeController;
    int _latestIntro = 0;  // number of the latest intro; older ones must not start the fight

    BOOST_DESCRIBE_CLASS(StartStageInfoAni, (AnimatedObject), (), (), (textObj, textAni, textStage))
};
}  // namespace Brisel
