/*
 * Spreads the weapon slots around the hero, using a table row chosen by the number of weapons.
 */
#include "game/battle/weapons/WeaponPositionGroup.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "game/tables/hero/WeaponPositionTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
ENGINE_COMPONENT(WeaponPositionGroup)

void WeaponPositionGroup::SetPosition(int weaponCount) {
    const auto& row = MasterData::Extension::TableExtension::GetWeaponPositionTable(weaponCount);
    for (int i = 0; i < weaponCount; ++i) {
        // Angles are in degrees, counterclockwise from the x axis: distance 2 and angle 90 give
        // (0, 2, 0).
        const float angle = row.Angles.at(static_cast<std::size_t>(i)) * Engine::RADIANS;
        Slot(i).transform.SetLocalPosition(
            {row.Distance * std::cos(angle), row.Distance * std::sin(angle), 0});
    }
}
}  // namespace Brisel
