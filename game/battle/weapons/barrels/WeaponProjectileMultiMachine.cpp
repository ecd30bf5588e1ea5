/*
 * Sets up a burst by placing pairs of start and aim points in two alternating rows.
 */
#include "game/battle/weapons/barrels/WeaponProjectileMultiMachine.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(WeaponProjectileMultiMachine)

void WeaponProjectileMultiMachine::Init(Engine::Vector3 firePos) {
    constexpr float AIM_DISTANCE = 5;
    Init();
    SetProjectilePropertyForMachine({bulletAmount, fireDelayTime, firePosGap});
    // These calls check the count and throw if points are missing, which protects the unchecked
    // indexing below.
    SetActiveFireCount(bulletAmount);
    SetActiveTargetCount(bulletAmount);
    for (std::size_t i = 0; i < static_cast<std::size_t>(bulletAmount); ++i) {
        // With y = 1 and a gap of 0.1, even bullets get 1.05 and odd ones 0.95.
        const float y = firePos.y + (i % 2 == 0 ? firePosGap : -firePosGap) / 2;
        tempFireTransforms[i]->transform.SetLocalPosition({firePos.x, y, firePos.z});
        tempTargetTransforms[i]->transform.SetLocalPosition({AIM_DISTANCE, y, firePos.z});
    }
}
}  // namespace Brisel
