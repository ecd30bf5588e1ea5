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
    ShowWarning(distance / moveSpeed, atkValue);
}

void MonsterMovingSliceDelay::OnStep() {
    if (!IsWarning()) return;
    const Vector3 place = GetTransform().Position();
    const float left = _maxDistance - Distance(_startPos.XY(), place.XY());
    if (left <= NEARLY_ZERO) return Attack();
    const float distance = std::min(left, _moveSpeed * static_cast<float>(App().time.step));
    GetTransform().SetPosition(place + GetTransform().Right() * distance);
}
}  // namespace Brisel
