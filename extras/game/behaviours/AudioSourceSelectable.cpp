/*
 * Plays the chosen sound on release, provided the control can be used at that moment.
 */
#include "extras/game/behaviours/AudioSourceSelectable.h"
#include "engine/templates/ComponentType.h"
#include "game/services/AudioHelper.h"

namespace Brisel::Behaviours {
ENGINE_COMPONENT(AudioSourceSelectable)

Engine::Control& AudioSourceSelectable::TargetSelectable() {
    // Looked up on first use and then kept; a target already set takes precedence.
    if (!_targetSelectable) _targetSelectable = &Owner().Need<Engine::Control>();
    return *_targetSelectable;
}

void AudioSourceSelectable::OnPointerUp(Engine::PointerEvent&) {
    if (TargetSelectable().IsInteractable()) Helper::AudioHelper::Play(baseButtonSoundFx);
}
}  // namespace Brisel::Behaviours
