// Plays a sound when a control that is not a button is released.
#pragma once
#include "engine/ui/controls/Control.h"
#include "game/services/SoundNames.h"

namespace Brisel::Behaviours {
class AudioSourceSelectable : public Engine::Component {
public:
    Engine::Control& TargetSelectable();  // on its own object unless the template sets another

    void OnPointerUp(Engine::PointerEvent& event) override;

private:
    Helper::Fx baseButtonSoundFx = Helper::Fx::None;
    Engine::Ref<Engine::Control> _targetSelectable;

    BOOST_DESCRIBE_CLASS(AudioSourceSelectable, (Engine::Component), (), (),
                         (baseButtonSoundFx, _targetSelectable))
};
}  // namespace Brisel::Behaviours
