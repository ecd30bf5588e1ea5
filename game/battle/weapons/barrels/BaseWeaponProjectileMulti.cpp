/*
 * Switches the start and aim points of multi-bullet attacks on and off; the active ones define the
 * attack.
 */
#include "game/battle/weapons/barrels/BaseWeaponProjectileMulti.h"
#include "engine/core/SceneObject.h"

namespace Brisel {
void BaseWeaponProjectileMulti::Init() {
    for (const auto* points : {&tempFireTransforms, &tempTargetTransforms})
        for (const auto& point : *points) point->SetActive(false);
}

// This does not switch points off, so Init must run first, or points of a larger earlier count
// stay active.
void BaseWeaponProjectileMulti::SetActiveCount(const Transforms& points, int count) {
    for (int i = 0; i < count; ++i) points.at(static_cast<std::size_t>(i))->SetActive(true);
}

BaseWeaponProjectileMulti::ActiveTransforms BaseWeaponProjectileMulti::FindActive(const Transforms& points) {
    ActiveTransforms active;
    for (const auto& point : points)
        if (point->IsActiveSelf()) active.push_back(point);
    return active;
}
}  // namespace Brisel
