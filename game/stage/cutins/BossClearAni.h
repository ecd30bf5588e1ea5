// A boss's defeat with a text of the scene's own; started by its buttons and animations.
#pragma once
#include "engine/core/Component.h"

namespace Engine {
class Animator;
class TweenAnimation;
}  // namespace Engine

namespace Brisel {
class BossClearAni : public Engine::Component {
public:
    void Init();  // hidden, with its text
    void PlayAni();
    void StartTextAni();
    void SetPlayAni(const std::string& aniName);
    void SetDirectTrigger(const std::string& triggerName);
    void SetActive(bool active);

    void OnCreate() override;

private:
    Engine::Ref<Engine::SceneObject> skeletonTransform, textObj;
    Engine::Ref<Engine::TweenAnimation> textAni;
    Engine::Ref<Engine::Animator> _animator;

    BOOST_DESCRIBE_CLASS(BossClearAni, (Engine::Component), (Init, PlayAni), (),
                         (skeletonTransform, textObj, textAni))
};
}  // namespace Brisel
