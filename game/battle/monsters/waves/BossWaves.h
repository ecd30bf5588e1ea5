// The bosses of a stage: when they are announced, which ones come, and how many still stand. None comes twice
// until all have come. One that could not come, since the hero had fallen just then, comes when he is back: a
// stage whose boss never appears would never end. The monster manager brings this along.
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
    void UpdateTime();  // one step
    Engine::Task<> CreateBossMonster();
    Engine::Task<> AddBossKill();
    void TryLater(int monsterIndex) { _missing.push_back(monsterIndex); }
    void Stop() { _missing.clear(); }
    int GetRemainBossCount() const { return _remainBossCount; }

    void OnCreate() override;

private:
    int DrawMonsterIndex();

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<MonsterManager> _manager;
    bool _isFlowTimeForBossEffect = false;  // they are still to be announced
    StepTimer _flowTime;
    int _remainBossCount = 0;
    std::vector<int> createMonsterBossIndexList;  // have come in this round
    std::vector<int> _missing;

    BOOST_DESCRIBE_CLASS(BossWaves, (Engine::Component), (), (), ())
};
}  // namespace Brisel
