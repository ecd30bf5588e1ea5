// Manages the monsters of a floor: waves, living monsters and the objects of their attacks. Init prepares a
// floor, Play starts it, ClearStage removes its monsters. No waves appear while the time flow is off, for
// example after the hero's defeat. In idle play it also tracks the monster nearest to the centre; HeroManager
// selects the hero's target independently.
#pragma once
#include "engine/base/Math.h"
#include "engine/core/Container.h"
#include "game/battle/monsters/waves/BossWaves.h"
#include "game/battle/monsters/waves/MonsterCreateController.h"
#include "game/player/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
class InGameManager;
class MonsterController;

class MonsterManager : public Engine::Component {
public:
    // ---- a floor
    void Init();  // prepares the selected floor
    void Play() { _isFlowTime = true; }
    void ClearStage();  // drop items stay on the field
    void SetFlowTime(bool active) { _isFlowTime = active; }
    bool GetFlowTime() const { return _isFlowTime; }
    void StopAllMonsterForHeroDie() { SetEnableMoveAll(false); }
    void MoveAllMonsterForHeroRevive() { SetEnableMoveAll(true); }
    float GetRemainTime() const;  // whole seconds left
    int GetRemainBossCount() const { return _bossWaves->GetRemainBossCount(); }
    void SetStageClear();  // reports to the page that the floor is won

    // ---- monsters
    // In order of creation, including dying ones: check IsDie().
    std::vector<Engine::Ref<MonsterController>> monsterList;
    Engine::Ref<MonsterController> targetMonsterForIdleMode;  // chosen and logged; nothing acts on it
    // Places marks, each of which spawns one monster. createDistanceGap is the side of the square in which
    // they appear together; 0 spreads them over the field. If it is negative, a single boss appears in the
    // centre, regardless of the monster limit.
    void CreateWaveMonsterShowMarks(int monsterIndex, int createAmount, float createDistanceGap);
    void CreateMonsterFromMark(int monsterIndex, Engine::Vector3 createPos);
    // Spawns a monster without a mark. isJumpShow: it enters with a jump.
    void CreateWaveMonster(int monsterIndex, Engine::Vector3 createPos, bool isJumpShow = false);
    // Spawns monsters one by one for another monster, even if that one is defeated meanwhile. Ends with the
    // floor.
    Engine::Task<> CreateSummonedMonsters(int monsterIndex, int amount, Engine::Vector3 createPos,
                                          float secondsBetween, float secondsBefore = 0);
    void DestroyMonster(MonsterController* monster);
    void DestroyMonsterFromDie(MonsterController* monster);  // also counts it as defeated
    void DestroyMonsterAll();
    std::vector<MonsterController*> GetBossMonsterList() const;
    void SetTargetMonsterForIdleMode(bool targetMonsterDie = false);
    void CreateDieBlood(Engine::Vector3 heroPos, Engine::Vector3 createPos);

    // ---- bullets and marked areas of monster attacks
    void AddMonsterWeaponList(Engine::SceneObject& weapon);
    void DestroyMonsterWeapon(Engine::SceneObject& weapon);
    void DestroyMonsterWeaponAll();
    // Returns a random point in the square around targetPos whose side is the distance.
    static Engine::Vector2 GetRandomPosition(Engine::Vector2 targetPos, float distance);
    std::vector<Engine::Ref<Engine::SceneObject>> monsterWeaponList;

    void CheatCreateBoss();  // for the developer panel; no effect unless cheats are enabled

    void OnCreate() override;
    void OnStep() override;

    const MasterData::StageTable* stageTable = nullptr;  // of the selected floor

    // ---- unused in Brisel
    void CheatAllBossDie();
    void CheatCreateDropItem();
    void CheatCreateSliceDelay();
    void CheatCreateMovingSliceDelay();

private:
    void CreateMonsterGroups();
    void SetEnableMoveAll(bool active);
    void PlaceMark(int monsterIndex, Engine::Vector2 localPos);
    Engine::Vector2 GetCreateMonsterRandomPos() const;
    void ShowMonsterCount();

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    float monsterCreateRangeRadius = 5;              // world units around the centre
    Engine::Ref<Engine::SceneObject> monsterParent;  // at the origin; also parent of their effects

    std::vector<MonsterCreateController> _monsterCreateControllers;
    Engine::Ref<BossWaves> _bossWaves;
    bool _isFlowTime = false;
    int _createIndex = 0;  // of the next monster

    BOOST_DESCRIBE_CLASS(MonsterManager, (Engine::Component), (), (),
                         (monsterCreateRangeRadius, monsterParent))
};
}  // namespace Brisel
