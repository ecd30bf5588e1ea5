// The banner "Floor cleared!". At its end, the field is cleared and the results open.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
class ManualModeController;

class ClearStageInfoAni : public Engine::Component {
public:
    void Init(ManualModeController& modeController);
    void PlayAni();
    void OnComplete_Ani();  // called at the end of its animation

    void OnCreate() override;

private:
    Engine::Ref<ManualModeController> _modeController;
    Engine::Ref<Engine::TweenAnimation> _ani;

    BOOST_DESCRIBE_CLASS(ClearStageInfoAni, (Engine::Component), (OnComplete_Ani), (), ())
};
}  // namespace Brisel
