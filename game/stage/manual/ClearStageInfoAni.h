// "Floor cleared!" When it has been read, the field is tidied up and the results follow.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
class ManualModeController;

class ClearStageInfoAni : public Engine::Component {
public:
    void Init(ManualModeController& modeController);
    void PlayAni();
    void OnComplete_Ani();  // the end of its tween

    void OnCreate() override;

private:
    Engine::Ref<ManualModeController> _modeController;
    Engine::Ref<Engine::TweenAnimation> _ani;

    BOOST_DESCRIBE_CLASS(ClearStageInfoAni, (Engine::Component), (OnComplete_Ani), (), ())
};
}  // namespace Brisel
