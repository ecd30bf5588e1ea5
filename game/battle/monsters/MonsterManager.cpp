/*
 * Runs the monsters of one floor from table rows to removal. While time flows, OnStep advances the
 * wave groups and the boss waves; marks placed for a wave call back into CreateMonsterFromMark,
 * which spawns the monster and adds it to monsterList. Monsters leave through DestroyMonster,
 * reached directly when a floor is emptied or through DestroyMonsterFromDie after a defeat. Attack
 * objects have a list of their own, so that they can be removed with the floor. Init has to run
 * before Play, as it loads the floor's table row and groups.
 */
#include "game/battle/monsters/MonsterManager.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/drops/DropItemManager.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/attacks/MonsterMovingSliceDelay.h"
#include "game/battle/monsters/attacks/MonsterSliceDelay.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterDieBlood.h"
#include "game/battle/monsters/waves/MonsterShowMark.h"
#include "game/player/DataHelper.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/HeroFlags.h"
#include "game/run/RunState.h"
#include "game/tables/Constants.h"
#include "game/tables/stage/MonsterTable.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "packages/logging/Log.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using Helper::HeroFlags;
using Helper::RunState;
using MasterData::GameMode;
using VelmorGames::Utility::Util;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(MonsterManager)

namespace {
const char* const LOG = "MonsterManager";
const std::string MARK = "MonsterShowMark", SCATTERED_COGS = "MonsterDieBlood";
const std::string SLICE = "MonsterSliceDelay", MOVING_SLICE = "MonsterBossMovingSliceDelay";
constexpr float TARGET_RADIUS = 4;  // world units from the centre; targets in idle play are nearer
}  // namespace

// ---- a floor

void MonsterManager::OnCreate() { _bossWaves = &Owner().GetOrAdd<BossWaves>(); }

void MonsterManager::Init() {
    EndTasks();
    _createIndex = 0;
    // Nothing spawns until Play turns the time on.
    _isFlowTime = false;
    monsterList.clear();
    targetMonsterForIdleMode = nullptr;
    monsterWeaponList.clear();
    // Monsters, marks and blood are all loaded below monsterParent, so this one call covers what
    // the previous floor left there.
    _inGameManager->DespawnAllBelow(*monsterParent);
    stageTable = &TableExtension::GetStageTable(_playerViewModel->stageData.SelectStage);
    const bool isIdle = _inGameManager->Page().GetGameMode() == GameMode::Auto;
    // Idle play passes no boss goal and a boss amount of 0, even if the floor's row asks for a
    // boss kill.
    _bossWaves->Init(!isIdle && stageTable->StageClearCondition == MasterData::StageClearCondition::BossKill,
                     isIdle ? 0 : stageTable->BossAmount);
    CreateMonsterGroups();
    _inGameManager->dropItemManager->Init();
}

void MonsterManager::CreateMonsterGroups() {
    _monsterCreateControllers.clear();
    const bool isStage = _inGameManager->Page().GetGameMode() == GameMode::Manual;
    // A floor has separate monster groups for manual and idle play. Each row of the chosen group
    // gets its own controller.
    const int group = isStage ? stageTable->MonsterGroupIndex : stageTable->IdleModeMonsterGroupIndex;
    for (const auto* row : TableExtension::GetMonsterGroupTableList(group))
        _monsterCreateControllers.emplace_back(*this, *row);
}

void MonsterManager::ClearStage() {
    EndTasks();
    // With the time off, a mark that finishes later no longer spawns its monster. The monsters
    // themselves leave monsterList a moment after this call, when their delayed removal ends.
    _isFlowTime = false;
    DestroyMonsterAll();
    DestroyMonsterWeaponAll();
    _monsterCreateControllers.clear();
    _bossWaves->Stop();
}

void MonsterManager::OnStep() {
    if (!_isFlowTime) return;
    // Regular groups wait until the hero has appeared, while the boss waves advance as soon as
    // time flows.
    if (HeroFlags::Get().IsHeroAppear)
        for (auto& group : _monsterCreateControllers) group.UpdateTime();
    _bossWaves->UpdateTime();
}

// Halts or resumes spawning together with the movement of the listed monsters. SetFlowTime changes
// only the spawning.
void MonsterManager::SetEnableMoveAll(bool active) {
    _isFlowTime = active;
    for (const auto& monster : monsterList) monster->SetEnableMove(active);
}

float MonsterManager::GetRemainTime() const { return _inGameManager->Page().GetRemainTime(); }
void MonsterManager::SetStageClear() { _inGameManager->Page().SetStageClear(); }

// ---- spawning

void MonsterManager::CreateWaveMonsterShowMarks(int monsterIndex, int createAmount, float createDistanceGap) {
    const bool isBoss = createDistanceGap < 0;
    const bool isHeroReady = HeroFlags::Get().IsHeroAppear;
    // A boss ignores createAmount and the free slots. If the hero has not appeared yet, it is
    // postponed and not lost, whereas a regular wave is simply dropped below.
    if (isBoss) return isHeroReady ? PlaceMark(monsterIndex, {}) : _bossWaves->Postpone(monsterIndex);
    // Dying monsters still take up a slot, as they stay in monsterList until their removal.
    const int freeSlots =
        MasterData::Constants::MAX_MONSTER_LIVE_AMOUNT - static_cast<int>(monsterList.size());
    if (freeSlots <= 0 || !isHeroReady) return;
    // The first point is also the centre of the group. With a gap of 2, the others appear at most
    // 1 unit from it on each axis.
    const Vector2 first = GetCreateMonsterRandomPos();
    PlaceMark(monsterIndex, first);
    // Starts at 1 because the first mark is already placed: an amount of 5 with 3 free slots gives
    // 3 marks in total.
    for (int i = 1; i < std::min(createAmount, freeSlots); ++i)
        PlaceMark(monsterIndex, createDistanceGap > 0 ? GetRandomPosition(first, createDistanceGap)
                                                      : GetCreateMonsterRandomPos());
}

void MonsterManager::PlaceMark(int monsterIndex, Vector2 localPos) {
    SceneObject& mark = _inGameManager->LoadCharacter(MARK, *monsterParent);
    mark.transform.SetLocalPosition(localPos);
    mark.Need<MonsterShowMark>().Init(monsterIndex);
}

// Picks a point in a circle around the centre, unlike GetRandomPosition, which picks from a
// square.
Vector2 MonsterManager::GetCreateMonsterRandomPos() const {
    return App().random.InsideUnitCircle() * monsterCreateRangeRadius;
}

Vector2 MonsterManager::GetRandomPosition(Vector2 targetPos, float distance) {
    // Half the distance goes to each side: a target of (1, 2) and a distance of 4 give x from -1
    // to 3 and y from 0 to 4.
    const float x = Util::RandomRange(targetPos.x - distance / 2, targetPos.x + distance / 2);
    return {x, Util::RandomRange(targetPos.y - distance / 2, targetPos.y + distance / 2)};
}

void MonsterManager::CreateMonsterFromMark(int monsterIndex, Vector3 createPos) {
    // A mark can finish while the time is off, for example after the hero's defeat. A boss is then
    // kept for later, since a floor may depend on its kill, and a regular monster is dropped.
    if (_isFlowTime) return CreateWaveMonster(monsterIndex, createPos);
    const auto* row = TableExtension::GetMonsterTable(monsterIndex);
    if (row && row->MonsterType == MasterData::MonsterType::Boss) _bossWaves->Postpone(monsterIndex);
}

void MonsterManager::CreateWaveMonster(int monsterIndex, Vector3 createPos, bool isJumpShow) {
    // Needed because summoning tasks and marks can get here after the floor was won.
    if (_inGameManager->isClear || _inGameManager->Token().IsCancelled())
        return;  // the floor has ended, or its scene is closing
    const auto* row = TableExtension::GetMonsterTable(monsterIndex);
    if (!row) throw std::logic_error(fmt::format("MonsterTable has no monster {}", monsterIndex));
    SceneObject& object = _inGameManager->LoadCharacter(row->PrefabName, *monsterParent);
    object.transform.SetLocalPosition(createPos);
    auto& monster = object.Need<MonsterController>();
    // The index grows by one with each spawn since Init, so it tells monsters apart even when
    // their objects come from a pool.
    monster.Init(*this, *row, _createIndex++, isJumpShow);
    monsterList.push_back(&monster);
    // Has to follow push_back, as the search looks only through monsterList and the new monster
    // may become the target.
    SetTargetMonsterForIdleMode();
    ShowMonsterCount();
}

Task<> MonsterManager::CreateSummonedMonsters(int monsterIndex, int amount, Vector3 createPos,
                                              float secondsBetween, float secondsBefore) {
    const CancellationToken token = _inGameManager->Token();
    // With an amount of 3, 1 second before and 0.5 between, monsters appear after 1, 1.5 and 2
    // seconds. The task itself ends at 2.5, as it also waits after the last one.
    if (secondsBefore > 0) co_await Delay(secondsBefore, token);
    for (int i = 0; i < amount; ++i) {
        CreateWaveMonster(monsterIndex, createPos, /*isJumpShow=*/true);
        co_await Delay(secondsBetween, token);
    }
}

// ---- removal

void MonsterManager::DestroyMonster(MonsterController* monster) {
    if (!monster) return;
    // The monster leaves the list before its object is despawned, so the list does not keep an
    // object that may be reused.
    std::erase(monsterList, monster);
    // An empty target lets the next spawn choose a new one, because SetTargetMonsterForIdleMode
    // keeps a target that is set.
    if (targetMonsterForIdleMode == monster) targetMonsterForIdleMode = nullptr;
    _inGameManager->Despawn(&monster->Owner());
    ShowMonsterCount();
}

void MonsterManager::DestroyMonsterFromDie(MonsterController* monster) {
    if (!monster) return;
    RunState& run = RunState::Get();
    // The kind of monster is read and counted before DestroyMonster gives the object back. Boss
    // kills go to BossWaves, and only normal kills are shown on the page.
    if (monster->IsMonsterBoss()) {
        ++run.counters.monsterBossKillAmount;
        _bossWaves->AddBossKill().Forget();
    } else {
        ++run.counters.monsterNormalKillAmount;
        _inGameManager->Page().SetCheatCounter(BattlePage::Counter::MonsterDied,
                                               run.counters.monsterNormalKillAmount);
    }
    DestroyMonster(monster);
}

void MonsterManager::DestroyMonsterAll() {
    // Dying monsters are left to their own DestroyAsync, which removes them and still counts the
    // kill.
    for (const auto& monster : monsterList)
        if (!monster->IsDie()) monster->DespawnFromAllDestoryAsync();
}

// Bosses come in order of creation, and dying ones are included.
std::vector<MonsterController*> MonsterManager::GetBossMonsterList() const {
    std::vector<MonsterController*> bosses;
    for (const auto& monster : monsterList)
        if (monster->IsMonsterBoss()) bosses.push_back(monster.Get());
    return bosses;
}

void MonsterManager::SetTargetMonsterForIdleMode(bool targetMonsterDie) {
    const bool isIdle = _inGameManager->Page().GetGameMode() == GameMode::Auto;
    // A living target is kept even if a nearer monster appears. Only the death of the target
    // forces a new search.
    if (!isIdle || (!targetMonsterDie && targetMonsterForIdleMode)) return;
    targetMonsterForIdleMode = nullptr;
    // Starting from the radius leaves out monsters at 4 units or more. With distances of 3, 2 and
    // 3.5 the second one is chosen; on a tie the earlier one stays. If none is near enough, the
    // target remains null.
    float best = TARGET_RADIUS;
    for (const auto& monster : monsterList) {
        const float distance = monster->GetTransform().Position().Length();
        if (distance >= best || monster->IsDie()) continue;
        best = distance;
        targetMonsterForIdleMode = monster;
        Log::Verbose(LOG, "SetTargetMonsterForIdleMode monsterCreateIndex: {0}", monster->createIndex);
    }
}

void MonsterManager::CreateDieBlood(Vector3 heroPos, Vector3 createPos) {
    SceneObject& cogs = _inGameManager->LoadCharacter(SCATTERED_COGS, *monsterParent);
    cogs.Need<MonsterDieBlood>().Init();
    // The world position can serve as a local one because monsterParent is at the origin.
    cogs.transform.SetLocalPosition(createPos);
    // Points from the hero to the monster, so the cogs fly away from the hero. The roll around z
    // is dropped below.
    const Vector3 turn = Quaternion::LookRotation((createPos - heroPos).Normalized()).EulerAngles();
    cogs.transform.SetEulerAngles({turn.x, turn.y, 0});
}

void MonsterManager::ShowMonsterCount() {
    BattlePage& page = _inGameManager->Page();
    page.SetCheatCounter(BattlePage::Counter::MonsterNow, static_cast<int>(monsterList.size()));
    page.SetCheatCounter(BattlePage::Counter::MonsterCreated, _createIndex);
}

// ---- objects of their attacks

// Adds an object. Removes those that were despawned together with their boss.
void MonsterManager::AddMonsterWeaponList(SceneObject& weapon) {
    // The object itself is erased too, so one that comes back from the pool is not listed twice.
    std::erase_if(monsterWeaponList,
                  [&](const auto& other) { return !other || other->IsParked() || other == &weapon; });
    monsterWeaponList.push_back(&weapon);
}

void MonsterManager::DestroyMonsterWeapon(SceneObject& weapon) {
    std::erase(monsterWeaponList, &weapon);
    _inGameManager->Despawn(&weapon);
}

void MonsterManager::DestroyMonsterWeaponAll() {
    // Empties the member first and loops over the old contents, so changes to monsterWeaponList
    // during a despawn cannot disturb the loop.
    for (const auto& weapon : std::exchange(monsterWeaponList, {})) _inGameManager->Despawn(weapon);
}

// ---- developer panel

void MonsterManager::CheatAllBossDie() {
    if (!Helper::DataHelper::IsCheat()) return;
    // GetBossMonsterList returns a separate list, so the loop does not depend on monsterList
    // staying unchanged while bosses die.
    for (MonsterController* boss : GetBossMonsterList()) boss->SetStatus(CharacterStatus::Die);
}

void MonsterManager::CheatCreateBoss() {
    if (Helper::DataHelper::IsCheat()) _bossWaves->CreateBossMonster().Forget();
}

void MonsterManager::CheatCreateDropItem() {
    _inGameManager->dropItemManager->CheatCreateDropItem(GetCreateMonsterRandomPos());
}

void MonsterManager::CheatCreateSliceDelay() {
    if (!Helper::DataHelper::IsCheat()) return;
    SceneObject& slice = _inGameManager->LoadProjectile(SLICE, *_inGameManager->projectileParent);
    // Once listed, the object is removed with the others by DestroyMonsterWeaponAll.
    AddMonsterWeaponList(slice);
    slice.transform.SetPosition({});
    // Turns it by a whole number of degrees from 0 to 359.
    slice.transform.SetEulerAngles({0, 0, static_cast<float>(Util::RandomRange(0, 360))});
    slice.Need<MonsterSliceDelay>().Init(1, 5);
}

void MonsterManager::CheatCreateMovingSliceDelay() {
    if (!Helper::DataHelper::IsCheat()) return;
    SceneObject& slice = _inGameManager->LoadProjectile(MOVING_SLICE, *_inGameManager->projectileParent);
    AddMonsterWeaponList(slice);
    const Vector2 hero = _inGameManager->heroManager->heroController->GetTransform().Position().XY();
    // The angle of the line from the origin to the hero, in degrees: a hero at (0, 2) gives 90.
    slice.transform.SetEulerAngles({0, 0, std::atan2(hero.y, hero.x) / RADIANS});
    slice.Need<MonsterMovingSliceDelay>().Init({}, 3, 1, 5);
}
}  // namespace Brisel
