/*
 * Alternates between waiting and dropping warned circles near the hero. BossStepUpdate counts the
 * cooldown and starts SetAttack, which blocks further attacks through _isAttack until its recovery
 * is over and the timer has restarted. The pattern decides between a regular ring and random
 * places, and both end in AttackCircleDelay.
 */
#include "game/battle/bosses/MonsterBoss_02.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(MonsterBoss_02)

namespace {
constexpr float WIND_UP = 0.6f, RECOVERY = 0.7f;  // seconds
constexpr int MAX_ATTEMPTS = 50;  // for one position; after that it may be too close to others
}  // namespace

void MonsterBoss_02::Init(MonsterController& monsterController) {
    BaseMonsterBoss::Init(monsterController);
    _flowTime.Restart();
    _attackCoolDown = _firstCoolDown;
    SetPattern(MonsterBossPatternType::Pattern_1);
}

void MonsterBoss_02::BossStepUpdate() {
    if (_isAttack || !_flowTime.Step(_attackCoolDown)) return;
    // Drawn before the attack but used after it, since SetAttack restarts the timer at its end.
    // The first attack waits for _firstCoolDown instead.
    _attackCoolDown = GetAttackCoolDown();
    SetAttack().Forget();
}

float MonsterBoss_02::GetAttackCoolDown() const {
    const Vector2 seconds = ForCurrentPattern(attacks).attackCoolDownMinMax;
    return Util::RandomRange(seconds.x, seconds.y);
}

Task<> MonsterBoss_02::SetAttack() {
    const CancellationToken token = _inGameManager->Token();
    _isAttack = true;
    _monsterController->SetStatus(CharacterStatus::Attack);
    co_await Delay(WIND_UP, token);
    // The pattern is read after the wind-up, so a change during it already affects this attack.
    Pattern() == MonsterBossPatternType::Pattern_1 ? DropRing(ForCurrentPattern(attacks))
                                                   : DropScattered(ForCurrentPattern(attacks));
    co_await Delay(RECOVERY, token);
    _monsterController->SetStatus(CharacterStatus::Move);
    _flowTime.Restart();
    _isAttack = false;
}

void MonsterBoss_02::DropRing(const Attack& attack) {
    for (int i = 0; i < attack.atkAmount; ++i) {
        // With atkAmount 4 the angles are 0, 90, 180 and 270 degrees; at distance 2 the first
        // record lands 2 to the right of the hero. An amount of 0 never gets to the division.
        const float angle = 360.0f / static_cast<float>(attack.atkAmount) * static_cast<float>(i) * RADIANS;
        AttackCircleDelay(
            HeroPosition() + Vector3(std::cos(angle), std::sin(angle)) * attack.atkDistanceFromTarget,
            attack);
    }
}

// Chooses all places before the first record drops, as each new one is compared with those already
// chosen. The area is a square: with a maximum offset of 3 and the hero at (10, 5), x lies between
// 7 and 13 and y between 2 and 8, so a corner is about 4.2 away.
void MonsterBoss_02::DropScattered(const Attack& attack) {
    const Vector3 hero = HeroPosition();
    const float maxOffset = attack.atkDistanceFromTarget;
    _atkPosList_2.clear();
    for (int i = 0; i < attack.atkAmount; ++i) {
        Vector3 place;
        // Captures place by reference, so each attempt tests the position just drawn.
        const auto isClose = [&](Vector3 other) { return Distance(place, other) < attack.atkMinDistanceGap; };
        for (int attempt = 0; attempt < MAX_ATTEMPTS; ++attempt) {
            const float x = Util::RandomRange(-maxOffset, maxOffset);
            place = {hero.x + x, hero.y + Util::RandomRange(-maxOffset, maxOffset)};
            // The first place passes at once because the list is still empty. If all attempts
            // fail, the last position drawn is kept, so the number of records is always atkAmount.
            if (std::none_of(_atkPosList_2.begin(), _atkPosList_2.end(), isClose)) break;
        }
        _atkPosList_2.push_back(place);
    }
    for (const Vector3 place : _atkPosList_2) AttackCircleDelay(place, attack);
}

void MonsterBoss_02::AttackCircleDelay(Vector3 targetPos, const Attack& attack) {
    CreateCircleDelay(targetPos, attack.atkDelayTime, GetWeaponAtkFromStageBuff(attack.atkValue));
}
}  // namespace Brisel
