#include "game/battle/weapons/bullets/BaseProjectile.h"
#include "engine/core/Application.h"
#include "game/battle/InGameManager.h"

namespace Brisel {
using namespace Engine;

void BaseProjectile::Init(BaseWeapon&, Vector3, Vector3) {}
void BaseProjectile::Init(int, float, Vector3, Vector3) {}
void BaseProjectile::InitForDontMove(int, bool) {}
void BaseProjectile::Init(BaseCharacter&, int, float, float, Vector3, Vector3) {}

// The z axis points in the direction. The y rotation is always 90 or 270 degrees, so that the figure stays
// visible even if the bullet flies straight up or down.
void BaseProjectile::TurnTowards(Vector3 direction) {
    const Vector3 d = direction.Normalized();
    if (d == Vector3()) return GetTransform().SetEulerAngles({});
    GetTransform().SetEulerAngles({-std::asin(d.y) / RADIANS, d.x >= 0 ? 90.0f : 270, 0});
}

void BaseProjectile::OnStep() {
    if (!_isFire) return;
    if (_maxDistance < Distance(startPos.XY(), GetTransform().Position().XY())) return Destroy();
    const float distance = moveSpeed * static_cast<float>(App().time.step);
    GetTransform().SetPosition(GetTransform().Position() + GetTransform().Forward() * distance);
}

void BaseProjectile::Destroy() {
    _isFire = false;
    _inGameManager->Despawn(&Owner());
}
}  // namespace Brisel
