// Runs the monsters of one stage: when they come, who lives, what they have thrown and what they leave behind. It is
// prepared for every stage (Init), switched on when play begins (Play), and emptied when the stage ends (ClearStage).
// In idle play it also points the hero to a target.
#pragma once
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/tables/Enums.h"
#include <vector>

namespace MasterData {
struct DropItemTable;
struct StageTable;
}  // namespace MasterData
namespace Brisel::ViewModel {
class PlayerViewModel;
}

namespace Brisel {
class BaseDropItem;
class InGameManager;
class MonsterController;

class MonsterManager : public Engine::Component {
public:
    // ---- a stage
    void Init();  // of the selected floor; the flow stays off
    void Play();
    void ClearStage();  // drops stay on the field
    void SetFlowTime(bool active) { _isFlowTime = active; }
    bool GetFlowTime() const { return _isFlowTime; }
    void StopAllMonsterForHeroDie();
    void MoveAllMonsterForHeroRevive();
    float GetRemainTime() const;  // of the stage's clock
    int GetRemainBossCount() const { return _remainBossCount; }
    void SetStageClear();

    // ---- monsters
    // In order of creation. A dying one stays until its death is over: ask IsDie().
    std::vector<Engine::Ref<MonsterController>> monsterList;
    Engine::Ref<MonsterController> targetMonsterForIdleMode;
    // Places warning marks, of which each lets one monster in. The gap is the side of the square of a pack, 0 for
    // singles anywhere, less for the middle of the field.
    void CreateWaveMonsterShowMarks(int monsterIndex, int createAmount, float createDistanceGap);
    void CreateWaveMonster(int monsterIndex, Engine::Vector3 createPos, bool isJumpShow);  // at once
    void DestroyMonster(MonsterController* monster);
    void DestroyMonsterFromDie(MonsterController* monster);  // it has been beaten
    void DestroyMonsterAll();
    std::vector<MonsterController*> GetBossMonsterList() const;
    void SetTargetMonsterForIdleMode(bool targetMonsterDie);
    void CreateDieBlood(Engine::Vector3 heroPos, Engine::Vector3 createPos);

    // ---- what monsters throw, lay and hold out
    void AddMonsterWeaponList(Engine::SceneObject& weapon);
    void DestroyMonsterWeapon(Engine::SceneObject& weapon);
    void DestroyMonsterWeaponAll();

    // ---- what they leave
    std::vector<Engine::Ref<BaseDropItem>> dropItemList, dropItemBossBoxList;  // on the field
    void CreateDropItem(MonsterController& monster);
    void CreateDropItemCoin(MonsterController& monster);
    void DestroyDropItem(BaseDropItem* item);  // collected
    void DestroyDropItemAll();
    void DestroyDropItemBossBox(BaseDropItem* item);
    void DestroyDropItemBossBoxAll();

    const MasterData::StageTable* stageTable = nullptr;  // of the selected floor

private:
    bool _isFlowTime = false;
    int _remainBossCount = 0;

    BOOST_DESCRIBE_CLASS(MonsterManager, (Engine::Component), (), (), ())
};
}  // namespace Brisel
