/*
 * Runs two attacks on separate timers, so a spray can begin while rings are still being fired.
 * SetAttack_1 warns, then fires its rings; SetAttack_2 follows once the second pattern has enabled
 * it. Both set the status of the same MonsterController, and whichever ends returns it to Move.
 * SetPattern changes only the timers and cooldowns, not an attack already under way.
 */
#include "game/battle/bosses/MonsterBoss_03.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/bosses/FirePoint.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(MonsterBoss_03)

namespace {
constexpr int RINGS = 3;
constexpr float WIND_UP = 0.5f, BETWEEN_RINGS = 0.3f, RECOVERY = 0.5f, BETWEEN_BULLETS = 0.2f;  // seconds
constexpr float SCATTER = 2;  // world units, on each axis
const std::string WARNING = "Warn";
}  // namespace

void MonsterBoss_03::Init(MonsterController& monsterController) {
    BaseMonsterBoss::Init(monsterController);
    // 359 degrees, not 360: the last gap of a ring is slightly wider.
    const auto count = static_cast<float>(projectilePosAndTargets_1.size());
    // With 10 muzzles they are 35.9 degrees apart and the last is at 323.1, which leaves a gap of
    // 36.9 to the first.
    for (std::size_t i = 0; i < projectilePosAndTargets_1.size(); ++i)
        PlaceOnRay(*projectilePosAndTargets_1[i], 359 / count * static_cast<float>(i), 0.1f, 0.4f);
    // Restores the full cooldowns, which the third pattern may have halved before the boss was
    // pooled.
    _attackCoolDown_P1 = attackCoolDown_1;
    _attackCoolDown_P2 = attackCoolDown_2;
    // With a cooldown of 4 seconds the timer starts at 3, so the first rings come after 1 second.
    _flowTime_1.Restart(attackCoolDown_1 - _firstCoolDown);
    _isFlowTime_2 = false;
    SetPattern(MonsterBossPatternType::Pattern_1);
}

void MonsterBoss_03::SetPattern(MonsterBossPatternType patternType) {
    BaseMonsterBoss::SetPattern(patternType);
    if (patternType == MonsterBossPatternType::Pattern_2) {
        _isFlowTime_2 = true;
        // Starts from zero, so the first spray comes a whole cooldown after the change of pattern.
        _flowTime_2.Restart();
    }
    if (patternType == MonsterBossPatternType::Pattern_3) {
        // Time already elapsed still counts: with 3 of 4 seconds gone, the new limit of 2 is
        // passed and the rings start on the next step.
        _attackCoolDown_P1 = attackCoolDown_1 * 0.5f;
        _attackCoolDown_P2 = attackCoolDown_2 * 0.5f;
    }
}

void MonsterBoss_03::BossStepUpdate() {
    // This timer runs on during the attack, which takes about 1.9 seconds (0.5 + 3 * 0.3 + 0.5).
    // The cooldown must stay longer than that, even when halved, or a second attack starts before
    // the first has ended.
    if (_flowTime_1.Every(_attackCoolDown_P1)) SetAttack_1().Forget();
    if (_isFlowTime_2 && _flowTime_2.Every(_attackCoolDown_P2)) SetAttack_2().Forget();
}

Task<> MonsterBoss_03::SetAttack_1() {
    const CancellationToken token = _inGameManager->Token();
    const int atk = GetWeaponAtkFromStageBuff(bulletAtk_1);
    _monsterController->isBossAttack = true;
    _monsterController->SetPlayAni(WARNING);
    co_await Delay(WIND_UP, token);
    _monsterController->RestartStatus(CharacterStatus::Attack);
    for (int ring = 0; ring < RINGS; ++ring) {
        FireProjectiles(projectilePosAndTargets_1, atk, bulletSpeed_1);
        co_await Delay(BETWEEN_RINGS, token);
    }
    co_await Delay(RECOVERY, token);
    _monsterController->SetStatus(CharacterStatus::Move);
    // Counts the cooldown from the end of the attack, discarding the steps counted during it.
    _flowTime_1.Restart();
    _monsterController->isBossAttack = false;
}

// All bullets of a spray aim past the position of the hero when it started. The aim is accurate only near the
// centre of the field: elsewhere, the factor of 2 moves it outwards.
Task<> MonsterBoss_03::SetAttack_2() {
    const CancellationToken token = _inGameManager->Token();
    const int atk = GetWeaponAtkFromStageBuff(bulletAtk_2);
    const Vector3 hero = HeroPosition();
    _monsterController->SetStatus(CharacterStatus::Attack);
    for (int i = 0; i < bulletAmount; ++i) {
        const Vector3 muzzle = attackStartTransform->transform.Position();
        // With the muzzle at (0, 0) and the hero at (3, 0), the point 1 beyond the hero is (4, 0),
        // doubled to (8, 0). The scatter then gives x from 6 to 10 and y from -2 to 2.
        const Vector3 aim = (hero - (muzzle - hero).Normalized()) * 2;
        const float x = Util::RandomRange(-SCATTER, SCATTER);
        FireProjectile(atk, bulletSpeed_2, muzzle, {aim.x + x, aim.y + Util::RandomRange(-SCATTER, SCATTER)});
        co_await Delay(BETWEEN_BULLETS, token);
    }
    _monsterController->SetStatus(CharacterStatus::Move);
}
}  // namespace Brisel
