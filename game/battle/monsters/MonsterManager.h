// Runs the monsters of one stage: when they come, who lives, and what they have thrown. It is prepared for
// every stage (Init), switched on when play begins (Play), and emptied when the stage ends (ClearStage).
// While its flow rests, as after the hero's fall, nobody new comes. In idle play it also knows who is nearest
// to the middle; where the hero walks he finds out himself (HeroManager).
#pragma once
#include "engine/base/Math.h"
#include "game/battle/drops/DropItemManager.h"
#include "game/battle/monsters/waves/BossWaves.h"
#include "game/battle/monsters/waves/MonsterCreateController.h"
#include "game/player/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
class MonsterManager : public DropItemManager {
public:
    // ---- a stage
    void Init();  // of the selected floor
    void Play() { _isFlowTime = true; }
    void ClearStage();  // what monsters have left stays on the field
    void SetFlowTime(bool active) { _isFlowTime = active; }
    bool GetFlowTime() const { return _isFlowTime; }
    void StopAllMonsterForHeroDie() { SetEnableMoveAll(false); }
    void MoveAllMonsterForHeroRevive() { SetEnableMoveAll(true); }
    float GetRemainTime() const;  // whole seconds on the stage's clock
    int GetRemainBossCount() const { return _bossWaves->GetRemainBossCount(); }
    void SetStageClear();

    // ---- monsters
    // In order of creation. A dying one stays until its death is over: ask IsDie().
    std::vector<Engine::Ref<MonsterController>> monsterList;
    Engine::Ref<MonsterController> targetMonsterForIdleMode;
    // Places warning marks, of which each lets one monster in. The gap is the side of the square of a pack, 0
    // for singles anywhere. Bosses come alone, in the middle, however full it is.
    void CreateWaveMonsterShowMarks(int monsterIndex, int createAmount, float createDistanceGap);
    void CreateMonsterFromMark(int monsterIndex, Engine::Vector3 createPos);
    void CreateWaveMonster(int monsterIndex, Engine::Vector3 createPos, bool isJumpShow);  // at once
    // Those that another monster lets out, one by one, whatever becomes of it meanwhile.
    Engine::Task<> CreateSummonedMonsters(int monsterIndex, int amount, Engine::Vector3 createPos,
                                          float secondsBefore, float secondsBetween);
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
    // In the square around that place whose side is the distance.
    static Engine::Vector2 GetRandomPosition(Engine::Vector2 targetPos, float distance);
    std::vector<Engine::Ref<Engine::SceneObject>> monsterWeaponList;

    // ---- for the developer's panel; nothing while that is closed
    void CheatInit() { _cheatDropItemCount = 0; }
    void CheatAllBossDie();
    void CheatCreateBoss();
    void CheatCreateDropItem();
    void CheatCreateSliceDelay();
    void CheatCreateMovingSliceDelay();

    void OnCreate() override;
    void OnStep() override;

    const MasterData::StageTable* stageTable = nullptr;  // of the selected floor
    // Grows with each stage, so that what waits can tell that its own is over.
    int StageCount() const { return _stageCount; }

private:
    void CreateMonsterGroups();
    void SetEnableMoveAll(bool active);
    void PlaceMark(int monsterIndex, Engine::Vector2 localPos);
    Engine::Vector2 GetCreateMonsterRandomPos() const;
    void ShowMonsterCount();

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    float monsterCreateRangeRadius = 5;              // world units around the middle of the field
    Engine::Ref<Engine::SceneObject> monsterParent;  // at the origin; marks and spilt cogs lie there, too

    std::vector<MonsterCreateController> _monsterCreateControllers;
    Engine::Ref<BossWaves> _bossWaves;
    bool _isFlowTime = false;
    int _createIndex = 0;  // of the next monster
    int _stageCount = 0;

    BOOST_DESCRIBE_CLASS(MonsterManager, (DropItemManager), (), (), (monsterCreateRangeRadius, monsterParent))
};
}  // namespace Brisel
