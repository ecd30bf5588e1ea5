#include "game/battle/weapons/barrels/WeaponProjectileMultiRange.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(WeaponProjectileMultiRange)

// Order: the upper half from the centre outwards, the centre if the number is odd, then the lower half. All
// bullets start at the muzzle of the weapon, so no start points are needed.
void WeaponProjectileMultiRange::Init() {
    BaseWeaponProjectileMulti::Init();
    SetActiveTargetCount(bulletAmount);
    _targetIndex = 0;
    const bool isOdd = bulletAmount % 2 != 0;
    const auto step = [&](int i) { return degree * (static_cast<float>(i) + (isOdd ? 1 : 0.5f)); };
    for (int i = 0; i < bulletAmount / 2; ++i) PlaceNext(step(i));
    if (isOdd) PlaceNext(0);
    for (int i = 0; i < bulletAmount / 2; ++i) PlaceNext(360 - step(i));
}

void WeaponProjectileMultiRange::PlaceNext(float degrees) {
    const float radians = degrees * Engine::RADIANS;
    tempTargetTransforms[_targetIndex++]->transform.SetLocalPosition(
        {std::cos(radians), std::sin(radians), 0});
}
}  // namespace Brisel
