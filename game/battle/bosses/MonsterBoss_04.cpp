/*
 * Builds arms of resting bullets and, in the last pattern, adds slices on a timer. SetPattern does
 * the work of the first three patterns by placing the arms and filling them through SetArms, while
 * circleAni turns them. BossStepUpdate therefore has nothing to do until the fourth pattern
 * enables _flowTime_4.
 */
#include "game/battle/bosses/MonsterBoss_04.h"
#include "engine/animation/TweenAnimation.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/weapons/bullets/Projectile_PosAndTarget.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(MonsterBoss_04)

namespace {
constexpr float START_DISTANCE = 1;  // world units from its centre
constexpr float MOVE_TIME = 1;       // seconds
}  // namespace

// One run of the animation is half a circle, so 8 seconds for a full one give a duration of 4.
void MonsterBoss_04::OnCreate() { circleAni->duration = rotationDuration * 0.5f; }

void MonsterBoss_04::Init(MonsterController& monsterController) {
    BaseMonsterBoss::Init(monsterController);
    _isFlowTime_4 = false;
    SetPattern(MonsterBossPatternType::Pattern_1);
}

void MonsterBoss_04::SetPattern(MonsterBossPatternType patternType) {
    BaseMonsterBoss::SetPattern(patternType);
    // The last pattern must not reach SetArms: ForCurrentPattern would return the last entry
    // again, and its points would get a second bullet.
    if (patternType != MonsterBossPatternType::Pattern_4) return SetArms(ForCurrentPattern(arms));
    _isFlowTime_4 = true;
    _flowTime_4.Restart();
}

// New bullets move out along their arm, so that none appears on top of the hero. Existing ones stay.
void MonsterBoss_04::SetArms(const Arms& values) {
    for (std::size_t i = 0; i < values.angles.size(); ++i)
        patternTransforms.at(i)->transform.SetLocalEulerAngles(values.angles[i]);
    for (std::size_t i = 0; i < values.positions.size(); ++i)
        patternTransforms.at(i)->transform.SetLocalPosition(values.positions[i]);
    const int atk = GetWeaponAtkFromStageBuff(bulletAtk_1);
    float distance = 0;
    // The distance adds up over the whole list, not per arm, so a negative step leads back to the
    // start of the next arm: 2, 1, 1, -2, 1, 1 gives 2, 3, 4, 2, 3, 4. Each listed point gets a
    // new bullet, so an entry should name only points that have none yet.
    for (std::size_t i = 0; i < values.projectilePosAndTargets.size(); ++i) {
        SceneObject& point = values.projectilePosAndTargets[i]->Owner();
        distance += values.posDistanceList.at(i);
        point.transform.SetLocalPosition({0, START_DISTANCE});
        Tween(point).LocalPosition({0, distance}, MOVE_TIME);
        CreateStopProjectile(atk, point);
    }
}

void MonsterBoss_04::BossStepUpdate() {
    if (_isFlowTime_4 && _flowTime_4.Every(attackCoolDown_4)) SetAttack_4();
}

void MonsterBoss_04::SetAttack_4() {
    // Read once, so that all slices of an attack are spread around the same spot.
    const Vector3 hero = HeroPosition();
    const int atk = GetWeaponAtkFromStageBuff(sliceDelayAtk_4);
    for (int i = 0; i < sliceDelayAmount; ++i) CreateSliceDelay(hero, sliceDelayRadius, sliceDelayTerm, atk);
}
}  // namespace Brisel
