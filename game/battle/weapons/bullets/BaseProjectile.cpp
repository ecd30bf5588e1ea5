#include "game/battle/weapons/bullets/BaseProjectile.h"
#include "engine/core/Application.h"
#include "game/battle/InGameManager.h"

namespace Brisel {
using namespace Engine;

void BaseProjectile::Init(BaseWeapon&, Vector3, Vector3) {}
void BaseProjectile::Init(int, float, Vector3, Vector3) {}
void BaseProjectile::InitForDontMove(int, bool) {}
void BaseProjectile::Init(BaseCharacter&, int, float, float, Vector3, Vector3) {}

// Forward is the z axis. On the left side it is mirrored, and straight up or down it still shows its side.
void BaseProjectile::TurnTowards(Vector3 direction) {
    const Vector3 d = direction.Normalized();
    if (d == Vector3()) return GetTransform().SetEulerAngles({});
    GetTransform().SetEulerAngles({-std::asin(d.y) / RADIANS, d.x >= 0 ? 90.0f : 270, 0});
}

void BaseProjectile::OnStep() {
    if (!_isFire) return;
    if (_maxDistance < Distance(startPos.XY(), GetTransform().Position().XY())) return Destroy();
    const float way = moveSpeed * static_cast<float>(App().time.step);
    GetTransform().SetPosition(GetTransform().Position() + GetTransform().Forward() * way);
}

void BaseProjectile::Destroy() {
    _isFire = false;
    _inGameManager->Despawn(&Owner());
}
}  // namespace Brisel
