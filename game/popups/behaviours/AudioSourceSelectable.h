// Lets a control that is no button be heard when the finger leaves it.
#pragma once
#include "engine/ui/controls/Control.h"
#include "game/services/SoundNames.h"

namespace Brisel::Behaviours {
class AudioSourceSelectable : public Engine::Component {
public:
    Engine::Control& TargetSelectable();  // that of its own object unless another is named

    void OnPointerUp(Engine::PointerEvent& event) override;

private:
    Helper::Fx baseButtonSoundFx = Helper::Fx::None;
    Engine::Ref<Engine::Control> _targetSelectable;

    BOOST_DESCRIBE_CLASS(AudioSourceSelectable, (Engine::Component), (), (),
                         (baseButtonSoundFx, _targetSelectable))
};
}  // namespace Brisel::Behaviours
