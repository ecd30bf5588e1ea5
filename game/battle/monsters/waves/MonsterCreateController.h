// Decides when a row of the floor's monster group spawns monsters. Each failed attempt raises the chance of
// the next one.
#pragma once
#include "game/battle/StepTimer.h"
#include "game/tables/Forward.h"

namespace Brisel {
class MonsterManager;

class MonsterCreateController {
public:
    MonsterCreateController(MonsterManager& monsterManager, const MasterData::MonsterGroupTable& row);
    void UpdateTime();  // one step

private:
    void CreateMonster();  // one attempt

    MonsterManager& _monsterManager;  // owns this
    const MasterData::MonsterGroupTable& _monsterGroupTable;
    bool _isFlowTime = true;  // false after the only attempt of a row that does not repeat
    StepTimer _flowTime;
    float _nextCreateTime;  // seconds
    float _createRate;      // percent
};
}  // namespace Brisel
