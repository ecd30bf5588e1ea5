/*
 * Finds the figure and the animator once, on creation, and passes requests on to them; without an
 * animator, animations and triggers are ignored.
 */
#include "game/battle/AnimatedObject.h"

namespace Brisel {
void AnimatedObject::OnCreate() {
    if (!skeletonTransform) return;
    _skeleton = skeletonTransform->Get<Engine::Figure>();
    _animator = skeletonTransform->Get<Engine::Animator>();
}

// Needs a figure, unlike the animator methods below.
void AnimatedObject::SetSkin(const std::string& skinName) {
    _skeleton->SetSkin(skinName);
    _skeleton->SetToSetupPose();
}

void AnimatedObject::SetPlayAni(const std::string& aniName) {
    if (_animator) _animator->Play(aniName);
}

void AnimatedObject::SetDirectTrigger(const std::string& triggerName) {
    if (_animator) _animator->SetTrigger(triggerName);
}
}  // namespace Brisel
