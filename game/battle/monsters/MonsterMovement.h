// Selects where a monster moves: towards the hero, to a preferred distance from the hero, or to random
// points.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/battle/monsters/MovePlan.h"
#include "game/battle/StepTimer.h"
#include "game/tables/Enums.h"

namespace Brisel {
class InGameManager;
class MonsterController;

class MonsterMovement : public Engine::Component {
public:
    void SetMoveType(MasterData::MonsterMoveType moveType, float escapeDistance);
    void ResetRandomMove() { _isMoveRandom = false; }
    void ResetEscape() { _escapeStatus = EscapeStatus::None; }
    void Step(MovePlan& plan);

    bool IsWandering() const { return _isMoveRandom; }  // moving to a random point
    Engine::Vector2 WanderTarget() const { return _targetPosForRandom; }
    bool IsHoldingStill() const {  // at its preferred distance
        return _moveType == MasterData::MonsterMoveType::Escape && _escapeStatus == EscapeStatus::Stop;
    }

    void OnCreate() override;

private:
    enum class EscapeStatus { None, Follow, Escape, Stop };
    void StepEscape(MovePlan& plan);
    EscapeStatus ChooseEscapeStatus(float distance) const;
    void SetEscapeStatus(EscapeStatus status);
    void StepRandom(MovePlan& plan);

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<MonsterController> _monster;
    MasterData::MonsterMoveType _moveType = MasterData::MonsterMoveType::None;
    // For a boss: the type to restore after it has left its area and wandered back.
    MasterData::MonsterMoveType _beforeMoveType = MasterData::MonsterMoveType::None;
    float _escapeDistance = 0;
    EscapeStatus _escapeStatus = EscapeStatus::None;
    StepTimer _escapeCheckFlowTime;
    bool _isMoveRandom = false;
    Engine::Vector2 _targetPosForRandom;
    StepTimer _monsterRandomMoveCoolTime;

    BOOST_DESCRIBE_CLASS(MonsterMovement, (Engine::Component), (), (), ())
};
}  // namespace Brisel
