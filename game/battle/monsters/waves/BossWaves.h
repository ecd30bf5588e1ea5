// Announces and spawns the bosses of a floor and counts the remaining ones. No boss repeats until all have
// appeared. After the hero's defeat, a boss is postponed until the revival: otherwise the floor could never
// be completed. MonsterManager adds this component.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/battle/StepTimer.h"

namespace Brisel {
class InGameManager;
class MonsterManager;

class BossWaves : public Engine::Component {
public:
    void Init(bool isBossStage, int bossAmount);
    void UpdateTime();  // call in each physics step
    Engine::Task<> CreateBossMonster();
    Engine::Task<> AddBossKill();
    void Postpone(int monsterIndex) { _postponed.push_back(monsterIndex); }
    void Stop();
    int GetRemainBossCount() const { return _remainBossCount; }

    void OnCreate() override;

private:
    int PickMonsterIndex();

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<MonsterManager> _manager;
    bool _isFlowTimeForBossEffect = false;  // the announcement is pending
    StepTimer _flowTime;
    int _remainBossCount = 0;
    std::vector<int> createMonsterBossIndexList;  // already used in this round
    std::vector<int> _postponed;                  // MonsterIndex of bosses that wait for the hero

    BOOST_DESCRIBE_CLASS(BossWaves, (Engine::Component), (), (), ())
};
}  // namespace Brisel
