// Warns that a monster will stand here. Its animation says when the monster comes and when the mark goes;
// while the stage rests, nobody comes.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"

namespace Engine {
class Animator;
}

namespace Brisel {
class InGameManager;

class MonsterShowMark : public Engine::Component {
public:
    enum class MonsterAniEvent { MonsterCreate, MonsterShowMarkEnd };

    void Init(int monsterIndex);  // of a boss it is three times as large
    void OnEventAni(MonsterAniEvent aniEvent);
    void SetPlayAni(const std::string& aniName);
    void SetDirectTrigger(const std::string& triggerName);

    void OnCreate() override;

private:
    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<Engine::SceneObject> skeletonTransform;
    Engine::Ref<Engine::Animator> _animator;
    int _monsterIndex = 0;

    BOOST_DESCRIBE_CLASS(MonsterShowMark, (Engine::Component), (), (), (skeletonTransform))
};
}  // namespace Brisel
