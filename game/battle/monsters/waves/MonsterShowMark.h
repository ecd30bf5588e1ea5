// Warns that a monster will stand here. Its animation says when the monster comes and when the mark goes;
// while the stage rests, nobody comes.
#pragma once
#include "engine/core/Container.h"
#include "game/battle/AnimatedObject.h"

namespace Brisel {
class InGameManager;

class MonsterShowMark : public AnimatedObject {
public:
    enum class MonsterAniEvent { MonsterCreate, MonsterShowMarkEnd };

    void Init(int monsterIndex);  // of a boss it is three times as large
    void OnEventAni(MonsterAniEvent aniEvent);

private:
    Engine::Inject<InGameManager> _inGameManager;
    int _monsterIndex = 0;

    BOOST_DESCRIBE_CLASS(MonsterShowMark, (AnimatedObject), (), (), ())
};
}  // namespace Brisel
