/*
 * Adjusts a monster's MovePlan once per step, according to its move type. Escape keeps the monster
 * near a preferred distance from its target by fleeing, following or standing still; Random leads
 * it to one point after another. A boss can switch between the two: leaving its area while
 * escaping makes it wander, and reaching the random point brings Escape back.
 */
#include "game/battle/monsters/MonsterMovement.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using MasterData::MonsterMoveType;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(MonsterMovement)

namespace {
constexpr float HOLD_TIME = 0.5f;       // seconds it stands still before it checks the distance again
constexpr float HOLD_TOLERANCE = 0.3f;  // world units; it stands still up to this far beyond its distance
constexpr float MAX_WANDER_TIME = 5;    // seconds
}  // namespace

void MonsterMovement::OnCreate() { _monster = &Owner().Need<MonsterController>(); }

void MonsterMovement::SetMoveType(MonsterMoveType moveType, float escapeDistance) {
    ResetRandomMove();
    _moveType = moveType;
    const bool isEscape = moveType == MonsterMoveType::Escape;
    if (isEscape) _escapeDistance = escapeDistance;
    // Only an escaping boss has a type to return to. Other monsters set to Random keep wandering.
    _beforeMoveType = isEscape && _monster->IsMonsterBoss() ? moveType : MonsterMoveType::None;
}

// Other move types leave the plan as the caller filled it.
void MonsterMovement::Step(MovePlan& plan) {
    if (_moveType == MonsterMoveType::Escape) return StepEscape(plan);
    if (_moveType == MonsterMoveType::Random) return StepRandom(plan);
}

void MonsterMovement::StepEscape(MovePlan& plan) {
    // While it holds still, the distance is not checked until HOLD_TIME is over. That keeps the
    // monster from switching back and forth at the edge of its distance. The new choice follows in
    // the same step.
    if (_escapeStatus == EscapeStatus::Stop && _escapeCheckFlowTime.Step(HOLD_TIME))
        _escapeStatus = EscapeStatus::None;
    if (_escapeStatus != EscapeStatus::Stop)
        SetEscapeStatus(ChooseEscapeStatus(Distance(plan.position, plan.target)));

    // Moves the target to a point one unit away on the opposite side: from (2, 0) with the target
    // at (5, 0), it becomes (1, 0).
    if (_escapeStatus == EscapeStatus::Escape)
        plan.target = plan.position - (plan.target - plan.position).Normalized();
    if (_escapeStatus == EscapeStatus::Stop) _monster->CheckRotation(plan.position, plan.target);

    const Rect& limit = _inGameManager->monsterEscapeMoveLimit;
    // Clamp changes a position only if it lies outside the area. The wandering starts with the
    // next step.
    if (_monster->IsMonsterBoss() && limit.Clamp(plan.position) != plan.position)
        _moveType = MonsterMoveType::Random;
}

MonsterMovement::EscapeStatus MonsterMovement::ChooseEscapeStatus(float distance) const {
    // With a distance of 3, the monster flees below 3, stands still from 3 to 3.3 and follows
    // beyond that.
    if (distance < _escapeDistance) return EscapeStatus::Escape;
    return distance <= _escapeDistance + HOLD_TOLERANCE ? EscapeStatus::Stop : EscapeStatus::Follow;
}

void MonsterMovement::SetEscapeStatus(EscapeStatus status) {
    _escapeStatus = status;
    if (status == EscapeStatus::Stop) _escapeCheckFlowTime.Restart();
    if (_monster->IsMonsterBoss()) return;  // the boss script sets its status
    _monster->SetStatus(status == EscapeStatus::Stop ? CharacterStatus::Idle : CharacterStatus::Move);
}

void MonsterMovement::StepRandom(MovePlan& plan) {
    const bool isNew = !_isMoveRandom;
    if (isNew) {
        const Rect& limit = _inGameManager->monsterRandomMoveLimit;
        const float x = Util::RandomRange(limit.min.x, limit.max.x);
        _targetPosForRandom = {x, Util::RandomRange(limit.min.y, limit.max.y)};
        _monsterRandomMoveCoolTime.Restart();
        _isMoveRandom = true;
    }
    plan.nextPosition = MovePlan::Towards(plan.position, _targetPosForRandom, plan.maxDistance);
    // The step that picks a point only sets off towards it. Arrival and time are checked from the
    // next step on.
    if (isNew) return;
    // The time limit ends a walk whose point is not reached, for instance because the monster is
    // held up on its way.
    const bool isTimeUp = _monsterRandomMoveCoolTime.Step(MAX_WANDER_TIME);
    if (!isTimeUp && !MovePlan::HasArrived(plan.nextPosition, _targetPosForRandom)) return;
    // The next random step then picks a new point, unless a boss goes back to Escape here.
    _isMoveRandom = false;
    if (_beforeMoveType == MonsterMoveType::Escape) _moveType = MonsterMoveType::Escape;
}
}  // namespace Brisel
