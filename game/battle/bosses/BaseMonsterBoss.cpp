/*
 * Gives boss scripts their common base: it picks a pattern from the share of hit points left,
 * applies the movement of that pattern and spawns the attacks. A derived script calls Init first,
 * then SetPattern, and reads its values through the current pattern from then on. Every attack
 * goes through SpawnAttack, which loads the object, registers it with the monster manager and only
 * then lets the caller's lambda start it. The scripts are left to decide when to attack and with
 * which values.
 */
#include "game/battle/bosses/BaseMonsterBoss.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/attacks/MonsterCircleDelay.h"
#include "game/battle/monsters/attacks/MonsterMovingSliceDelay.h"
#include "game/battle/monsters/attacks/MonsterSliceDelay.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/weapons/bullets/BaseProjectile.h"
#include "game/battle/weapons/bullets/Projectile_PosAndTarget.h"
#include "game/tables/stage/StageTable.h"
#include "packages/logging/Log.h"
#include "packages/utility/KX_Util.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(Projectile_PosAndTarget)  // has no source file of its own

namespace {
const std::string BULLET = "MonsterBossProjectile", CIRCLE = "MonsterCircleDelay",
                  SLICE = "MonsterBossSliceDelay", MOVING_SLICE = "MonsterBossMovingSliceDelay";
}

// Does not reset the pattern: the derived Init does that with SetPattern(Pattern_1), which a
// pooled boss needs because SetHp never selects the first pattern. startHp must be set before this
// call and must not be 0, since SetHp divides by it. _isAttack is cleared because an attack that
// did not run to its end leaves it set.
void BaseMonsterBoss::Init(MonsterController& monsterController) {
    _monsterController = &monsterController;
    _maxHp = monsterController.startHp;
    _isAttack = false;
}

void BaseMonsterBoss::SetHp(float hp) {
    if (hp <= 0) return;
    // With _maxHp 2000 and hp 900 the rate is 45, so a pattern with the range 30 to 60 is chosen.
    // At exactly 60 it is not.
    const float rate = hp * 100 / _maxHp;
    for (std::size_t i = 1; i < patterns.size(); ++i) {
        const Vector2 range = patterns[i].conditionHpRateMinMax;
        const auto pattern = static_cast<MonsterBossPatternType>(i);
        // Passing over the current pattern keeps its SetPattern, which may spawn bullets or
        // restart timers, from running again on each hit. If no range matches, the pattern stays
        // as it is.
        if (pattern != _patternType && rate >= range.x && rate < range.y) return SetPattern(pattern);
    }
}

// Overrides call this first, so that ForCurrentPattern already returns the entry of the new
// pattern. The enum value is the index into patterns, and at() throws if there are too few
// entries.
void BaseMonsterBoss::SetPattern(MonsterBossPatternType patternType) {
    _patternType = patternType;
    const BossPattern& pattern = patterns.at(static_cast<std::size_t>(patternType));
    if (pattern.moveType != MasterData::MonsterMoveType::None)
        _monsterController->SetMoveType(pattern.moveType, pattern.escapeDistance);
    if (pattern.moveSpeed > 0) _monsterController->SetMoveSpeedForMonsterBoss(pattern.moveSpeed);
}

// ---- attacks

int BaseMonsterBoss::GetWeaponAtkFromStageBuff(int weaponAtk) const {
    // Stays a float until the end, so that the sum of base and increase is rounded, not the
    // increase alone.
    const auto atk = static_cast<float>(weaponAtk);
    const float rate = _inGameManager->monsterManager->stageTable->BossMonsterWeaponAtkUpRate;
    return KX_Util::GetRoundValue(KX_Util::GetPercentageValue(atk, rate) + atk);
}

// Logs an exception instead of passing it on: only this attack is missing, the script continues.
template <class Start>
void BaseMonsterBoss::SpawnAttack(const char* what, const std::string& name, SceneObject& parent,
                                  const Start& start) try {
    // An attack task may resume after a delay when the boss has already fallen. Checking here
    // covers all attacks at once.
    if (_monsterController->IsDie()) return;
    SceneObject& attack = _inGameManager->LoadProjectile(name, parent);
    // Comes before start, so that the manager also knows the object if start throws.
    _inGameManager->monsterManager->AddMonsterWeaponList(attack);
    start(attack);
} catch (const std::exception& failure) {
    Log::Warning("BaseMonsterBoss", fmt::format("{} Exception: {}", what, failure.what()));
}

void BaseMonsterBoss::FireProjectile(int atkValue, float weaponSpeed, Vector3 nowPos, Vector3 targetPos) {
    SpawnAttack("FireProjectile", BULLET, *_inGameManager->projectileParent, [&](SceneObject& bullet) {
        bullet.transform.SetPosition(nowPos);
        bullet.Need<BaseProjectile>().Init(atkValue, weaponSpeed, nowPos, targetPos);
    });
}

void BaseMonsterBoss::FireProjectiles(const FirePoints& firePoints, int atkValue, float weaponSpeed) {
    // Both positions are read at the moment of the call, so turning the parent of the muzzles
    // beforehand turns the whole volley.
    for (const auto& point : firePoints)
        FireProjectile(atkValue, weaponSpeed, point->GetTransform().Position(),
                       point->target->transform.Position());
}

void BaseMonsterBoss::CreateStopProjectile(int atkValue, SceneObject& parent) {
    SpawnAttack("CreateStopProjectile", BULLET, parent, [&](SceneObject& bullet) {
        bullet.Need<BaseProjectile>().InitForDontMove(atkValue, /*isDontDestroy=*/true);
    });
}

void BaseMonsterBoss::CreateCircleDelay(Vector3 targetPos, float attackTerm, int atkValue) {
    SpawnAttack("CreateCircleDelay", CIRCLE, *_inGameManager->projectileParent, [&](SceneObject& circle) {
        circle.Need<MonsterCircleDelay>().Init(targetPos, attackTerm, atkValue);
    });
}

void BaseMonsterBoss::CreateSliceDelay(Vector3 targetPos, float radius, float attackTerm, int atkValue) {
    SpawnAttack("CreateSliceDelay", SLICE, *_inGameManager->projectileParent, [&](SceneObject& slice) {
        slice.transform.SetPosition(MonsterManager::GetRandomPosition(targetPos.XY(), 2 * radius));
        slice.transform.SetEulerAngles({0, 0, static_cast<float>(Util::RandomRange(0, 360))});
        slice.Need<MonsterSliceDelay>().Init(attackTerm, atkValue);
    });
}

void BaseMonsterBoss::FireMovingSliceDelay(Vector3 createPos, Vector3 targetPos, float distance,
                                           float moveSpeed, int atkValue) {
    SpawnAttack("FireMovingSliceDelay", MOVING_SLICE, *_inGameManager->projectileParent,
                [&](SceneObject& slice) {
                    const Vector3 direction = targetPos - createPos;
                    // The target only sets the rotation; Init gets the start, distance and speed.
                    // Dividing by RADIANS turns radians into degrees: a target 3 to the right and
                    // 3 above gives atan2(3, 3), which is 45 degrees.
                    const float degrees = std::atan2(direction.y, direction.x) / RADIANS;
                    slice.transform.SetEulerAngles({0, 0, degrees});
                    slice.Need<MonsterMovingSliceDelay>().Init(createPos, distance, moveSpeed, atkValue);
                });
}

Vector3 BaseMonsterBoss::HeroPosition() const {
    return _inGameManager->heroManager->heroController->bodyCollider->GetTransform().Position();
}
}  // namespace Brisel
