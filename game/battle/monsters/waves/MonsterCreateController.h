// Decides when one row of the stage's monster group sends monsters. Every try that fails makes the next one
// likelier.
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
    void CreateMonster();  // one try

    MonsterManager& _monsterManager;  // owns this
    const MasterData::MonsterGroupTable& _monsterGroupTable;
    bool _isFlowTime = true;  // ends after the only try of a group that does not repeat
    StepTimer _flowTime;
    float _nextCreateTime;  // seconds
    float _createRate;      // percent
};
}  // namespace Brisel
