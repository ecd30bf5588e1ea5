/*
 * Drives a boss with two separate timers, one for salvos of slices and one for summoning monsters,
 * which counts only in Pattern_2. An attack is a single coroutine from wind-up to recovery and
 * needs no animation events; _isAttack covers it and holds back the next one. Summoning does not
 * look at _isAttack, so it can overlap an attack. Each coroutine restarts its timer at the end, so
 * that the cooldown follows the action.
 */
#include "game/battle/bosses/MonsterBoss_06.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/weapons/bullets/Projectile_PosAndTarget.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(MonsterBoss_06)

namespace {
constexpr float WIND_UP = 0.1f, RECOVERY = 0.5f, BETWEEN_MONSTERS = 0.1f;  // seconds
}

void MonsterBoss_06::Init(MonsterController& monsterController) {
    BaseMonsterBoss::Init(monsterController);
    SetPattern(MonsterBossPatternType::Pattern_1);
    // As the timer starts with the difference already elapsed, only _firstCoolDown remains before
    // the first attack.
    _flowTime.Restart(ForCurrentPattern(attacks).attackCoolDown - _firstCoolDown);
    _flowTimeCreateMonster.Restart();
}

void MonsterBoss_06::SetPattern(MonsterBossPatternType patternType) {
    BaseMonsterBoss::SetPattern(patternType);
    _isFlowTimeCreateMonster = patternType == MonsterBossPatternType::Pattern_2;
}

void MonsterBoss_06::BossStepUpdate() {
    if (!_isAttack && _flowTime.Every(ForCurrentPattern(attacks).attackCoolDown)) SetAttack().Forget();
    if (_isFlowTimeCreateMonster && _flowTimeCreateMonster.Every(static_cast<float>(createMonsterCoolDown)))
        SetCreateMonster().Forget();
}

Task<> MonsterBoss_06::SetAttack() {
    const CancellationToken token = _inGameManager->Token();
    _isAttack = _monsterController->isBossAttack = true;
    _monsterController->SetStatus(CharacterStatus::Idle);
    co_await Delay(WIND_UP, token);

    _monsterController->SetStatus(CharacterStatus::Attack);
    // Read after the wind-up, so a change of pattern during the wait already applies to this
    // salvo.
    const Attack& attack = ForCurrentPattern(attacks);
    const int atk = GetWeaponAtkFromStageBuff(attack.atkValue);
    // Each fire point sends at most one slice: an atkAmount of 5 with 3 points gives 3.
    const auto amount = std::min(static_cast<std::size_t>(attack.atkAmount), projectilePosAndTargets.size());
    // Has to come before the loop, which reads the positions that this call sets.
    SetAttackPosition(amount);
    for (std::size_t i = 0; i < amount; ++i) {
        const auto& point = projectilePosAndTargets[i];
        FireMovingSliceDelay(point->GetTransform().Position(), point->target->transform.Position(),
                             sliceDelayMoveDistance, sliceDelayMoveSpeed, atk);
    }
    _monsterController->SetStatus(CharacterStatus::Idle);  // begins when the attack animation has finished
    co_await Delay(RECOVERY, token);

    _monsterController->SetStatus(CharacterStatus::Move);
    _flowTime.Restart();
    _isAttack = _monsterController->isBossAttack = false;
}

void MonsterBoss_06::SetAttackPosition(std::size_t amount) {
    const Vector3 hero = HeroPosition();
    const float range = ForCurrentPattern(attacks).atkRange;
    for (std::size_t i = 0; i < amount; ++i) {
        const auto& point = projectilePosAndTargets[i];
        const float x = Util::RandomRange(0.0f, atkPosXRange);
        // Local to the parent of the point. The height is spread evenly around zero: an
        // atkPosYRange of 4 gives -2 to 2.
        point->GetTransform().SetLocalPosition({x, Util::RandomRange(-atkPosYRange / 2, atkPosYRange / 2)});
        const float aimX = hero.x + Util::RandomRange(-range, range);
        // The aim is set in world space, and each axis varies on its own, so with a range of 1 it
        // can be about 1.41 from the hero at a corner.
        point->target->transform.SetPosition({aimX, hero.y + Util::RandomRange(-range, range)});
    }
}

// The cooldown starts after the last monster has appeared.
Task<> MonsterBoss_06::SetCreateMonster() {
    co_await _monsterController->GetMonsterManager()->CreateSummonedMonsters(
        createMonsterIndex, createMonsterAmount, GetTransform().Position(), BETWEEN_MONSTERS);
    _flowTimeCreateMonster.Restart();
}
}  // namespace Brisel
