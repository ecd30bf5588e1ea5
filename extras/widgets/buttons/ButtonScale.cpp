/*
 * Tweens the object to _scale on press and back to the scale stored in OnCreate on release, while
 * the control is interactable.
 */
#include "extras/widgets/buttons/ButtonScale.h"
#include "engine/animation/Tween.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(ButtonScale)

void ButtonScale::OnCreate() {
    _originalScale = GetTransform().LocalScale();
    _targetSelectable = Owner().Get<Engine::Control>();
}

void ButtonScale::OnPointerDown(Engine::PointerEvent&) {
    if (_targetSelectable->IsInteractable()) Tween(*this).Scale(_scale.XY(), _duration).RealTime();
}

void ButtonScale::OnPointerUp(Engine::PointerEvent&) {
    if (!_targetSelectable->IsInteractable()) return;
    // Jumps to the full pressed scale first, so a tap shorter than _duration still shows the whole
    // way back.
    GetTransform().SetLocalScale(_scale);
    Tween(*this).Scale(_originalScale.XY(), _duration).RealTime();
}
}  // namespace VelmorGames::Widgets
