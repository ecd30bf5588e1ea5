/*
 * Moves the warning forward in each physics step and attacks once it has covered the full
 * distance.
 */
#include "game/battle/monsters/attacks/MonsterMovingSliceDelay.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(MonsterMovingSliceDelay)

void MonsterMovingSliceDelay::Init(Vector3 startPos, float distance, float moveSpeed, int atkValue) {
    GetTransform().SetPosition(startPos);
    _startPos = startPos;
    _maxDistance = distance;
    _moveSpeed = moveSpeed;
    // The warning lasts as long as the way takes: 6 units at 3 per second give 2 seconds.
    // moveSpeed must not be zero.
    ShowWarning(distance / moveSpeed, atkValue);
}

void MonsterMovingSliceDelay::OnStep() {
    if (!IsWarning()) return;
    const Vector3 position = GetTransform().Position();
    const float remaining = _maxDistance - Distance(_startPos.XY(), position.XY());
    if (remaining <= NEARLY_ZERO) return Attack();
    // The last step is shortened, so the slice does not pass its end point.
    const float distance = std::min(remaining, _moveSpeed * static_cast<float>(App().time.step));
    GetTransform().SetPosition(position + GetTransform().Right() * distance);
}
}  // namespace Brisel
