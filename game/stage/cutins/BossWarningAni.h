// A boss's announcement without a text, for a scene that wants one of its own: its buttons and animations
// start it.
#pragma once
#include "engine/core/Component.h"

namespace Engine {
class Animator;
}

namespace Brisel {
class BossWarningAni : public Engine::Component {
public:
    void Init() { SetActive(false); }
    void PlayAni();
    void SetPlayAni(const std::string& aniName);
    void SetDirectTrigger(const std::string& triggerName);
    void SetActive(bool active);

    void OnCreate() override;

private:
    Engine::Ref<Engine::SceneObject> skeletonTransform;
    Engine::Ref<Engine::Animator> _animator;

    BOOST_DESCRIBE_CLASS(BossWarningAni, (Engine::Component), (Init, PlayAni), (), (skeletonTransform))
};
}  // namespace Brisel
