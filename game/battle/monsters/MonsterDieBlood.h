// The cogs that a beaten monster spills, away from whoever struck it. They fall in one of three ways and go
// back to their pool.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"

namespace Engine {
class Animator;
}

namespace Brisel {
class InGameManager;

class MonsterDieBlood : public Engine::Component {
public:
    void Init();
    void SetDirectTrigger(const std::string& triggerName);  // in a way of its own each time
    void SetPlayAni(const std::string& aniName);
    void OnEventAni();  // they lie still

    void OnCreate() override;

private:
    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<Engine::SceneObject> skeletonTransform;
    Engine::Ref<Engine::Animator> _animator;

    BOOST_DESCRIBE_CLASS(MonsterDieBlood, (Engine::Component), (), (), (skeletonTransform))
};
}  // namespace Brisel
