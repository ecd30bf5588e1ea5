// Marks the place where a monster will appear. Events of its animation spawn the monster and remove the mark.
// No monster appears while the manager's time flow is off.
#pragma once
#include "engine/core/Container.h"
#include "game/battle/AnimatedObject.h"

namespace Brisel {
class InGameManager;

class MonsterShowMark : public AnimatedObject {
public:
    enum class MonsterAniEvent { MonsterCreate, MonsterShowMarkEnd };

    void Init(int monsterIndex);  // three times as large for a boss
    void OnEventAni(MonsterAniEvent aniEvent);

private:
    Engine::Inject<InGameManager> _inGameManager;
    int _monsterIndex = 0;

    BOOST_DESCRIBE_CLASS(MonsterShowMark, (AnimatedObject), (), (), ())
};
}  // namespace Brisel
