// Base class of battle objects with an animator: characters, weapons, bullets, drop items, banners. The
// object skeletonTransform holds the animator and, in most templates, the figure.
#pragma once
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"

namespace Brisel {
class AnimatedObject : public Engine::Component {
public:
    void SetSkin(const std::string& skinName);
    void SetPlayAni(const std::string& aniName);  // from the beginning
    void SetDirectTrigger(const std::string& triggerName);

    void OnCreate() override;

    Engine::Ref<Engine::SceneObject> skeletonTransform;

protected:
    Engine::Ref<Engine::Figure> _skeleton;
    Engine::Ref<Engine::Animator> _animator;

    BOOST_DESCRIBE_CLASS(AnimatedObject, (Engine::Component), (skeletonTransform), (), ())
};
}  // namespace Brisel
