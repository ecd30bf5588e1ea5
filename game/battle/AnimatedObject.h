// Whatever moves on the field or over it by an animator of its own: characters, weapons, bullets, things that
// lie about, banners. One object of its template carries the figure and the animator, or the animator alone.
#pragma once
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"

namespace Brisel {
class AnimatedObject : public Engine::Component {
public:
    void SetSkin(const std::string& skinName);
    void SetPlayAni(const std::string& aniName);  // from its start
    void SetDirectTrigger(const std::string& triggerName);

    void OnCreate() override;

    Engine::Ref<Engine::SceneObject> skeletonTransform;

protected:
    Engine::Ref<Engine::Figure> _skeleton;
    Engine::Ref<Engine::Animator> _animator;

    BOOST_DESCRIBE_CLASS(AnimatedObject, (Engine::Component), (skeletonTransform), (), ())
};
}  // namespace Brisel
