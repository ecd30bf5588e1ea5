/*
 * Runs two attacks that exclude each other by pattern. In the first pattern BossStepUpdate counts
 * down and starts SetAttack_1, which fires the fan. The side shots do not use that timer:
 * SetStartRush starts them, and they repeat until SetEndRush clears _isRushMove. Both attacks take
 * their bullet values from the entry of the current pattern.
 */
#include "game/battle/bosses/MonsterBoss_01.h"
#include "engine/physics/Collider.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/bosses/FirePoint.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/MirroredAim.h"
#include "game/battle/monsters/MonsterController.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(MonsterBoss_01)

namespace {
constexpr float WIND_UP = 0.6f, RECOVERY = 0.7f;                              // seconds
// Nine rays 22.5 degrees apart cover the half circle from 270 over 0 to 90, symmetric about 0. The
// order matches the entries of projectilePosAndTargets_1.
constexpr float FAN[] = {90, 67.5f, 45, 22.5f, 0, 270, 292.5f, 315, 337.5f};  // degrees
}  // namespace

void MonsterBoss_01::Init(MonsterController& monsterController) {
    BaseMonsterBoss::Init(monsterController);
    _flowTime.Restart();
    _attackCoolDown = _firstCoolDown;
    // A pooled boss may have fallen in the middle of a rush, with the flag set and its collider
    // still a trigger.
    SetEndRush();
    // For i = 4 the angle is 0, so the muzzle is at (0.5, 0) and the aim point at (0.8, 0): the
    // bullet flies straight outwards.
    for (std::size_t i = 0; i < std::size(FAN); ++i)
        PlaceOnRay(*projectilePosAndTargets_1.at(i), FAN[i], 0.5f, 0.8f);
    PlaceFirePoint(*projectilePosAndTargets_2.at(0), {0, 0.5f}, {0.01f, 0.8f});
    PlaceFirePoint(*projectilePosAndTargets_2.at(1), {0, -0.5f}, {0.01f, -0.8f});
    SetPattern(MonsterBossPatternType::Pattern_1);
}

void MonsterBoss_01::SetPattern(MonsterBossPatternType patternType) {
    BaseMonsterBoss::SetPattern(patternType);
    if (patternType == MonsterBossPatternType::Pattern_2)
        _monsterController->SetWeaponActionType(weaponActionType);
}

float MonsterBoss_01::GetWeaponCoolDown() const {
    const Vector2 seconds = ForCurrentPattern(attacks).attackCoolDownMinMax;
    return Util::RandomRange(seconds.x, seconds.y);
}

void MonsterBoss_01::BossStepUpdate() {
    // Step must come last, because it counts. During an attack it is not reached, so the cooldown
    // only runs between attacks: with 3.5 seconds drawn and 1.3 for the attack, starts are about
    // 4.8 seconds apart.
    if (_isAttack || Pattern() != MonsterBossPatternType::Pattern_1 || !_flowTime.Step(_attackCoolDown))
        return;
    _attackCoolDown = GetWeaponCoolDown();
    SetAttack_1().Forget();
}

Task<> MonsterBoss_01::SetAttack_1() {
    const CancellationToken token = _inGameManager->Token();
    _isAttack = true;
    _monsterController->SetStatus(CharacterStatus::Attack);
    co_await Delay(WIND_UP, token);
    // Hits during the wind-up may have changed the pattern; the fan is then dropped, but the
    // status and the timer are still restored below.
    if (Pattern() == MonsterBossPatternType::Pattern_1) {
        AimMirrored(attackRotationParent_1->transform, HeroPosition());
        Fire(projectilePosAndTargets_1);
    }
    co_await Delay(RECOVERY, token);
    _monsterController->SetStatus(CharacterStatus::Move);
    _flowTime.Restart();
    _isAttack = false;
}

void MonsterBoss_01::Fire(const FirePoints& firePoints) {
    const Attack& attack = ForCurrentPattern(attacks);
    FireProjectiles(firePoints, GetWeaponAtkFromStageBuff(attack.bulletAtk), attack.bulletSpeed);
}

void MonsterBoss_01::SetStartRush() {
    // Must be set before SetAttack_2_3 starts, as its loop ends at once without it.
    _isRushMove = true;
    room->SetTrigger(true);  // so that other bosses do not block the rush
    SetAttack_2_3().Forget();
}

void MonsterBoss_01::SetEndRush() {
    _isRushMove = false;
    room->SetTrigger(false);
}

Task<> MonsterBoss_01::SetAttack_2_3() {
    const CancellationToken token = _inGameManager->Token();
    // Aims only once, so the side shots keep their direction during the rush while their muzzles
    // are read again for each shot.
    AimMirrored(attackRotationParent_2->transform, HeroPosition());
    const Ref<HeroController> hero = _inGameManager->heroManager->heroController;
    while (_isRushMove && !_monsterController->IsDie() && !hero->isDie) {
        Fire(projectilePosAndTargets_2);
        co_await Delay(bulletAtkTerm_2, token);
    }
}
}  // namespace Brisel
