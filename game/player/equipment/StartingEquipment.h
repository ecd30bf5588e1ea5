// Ensures that a hero and a weapon are equipped before the player enters the tower.
#pragma once

namespace Brisel {
struct StartingEquipment {
    // Equips the hero stored on this device, or else the one in the save. If no weapon is equipped, equips
    // the best one in the inventory, or adds a default one.
    static void Complete();
    static void Equip(int weaponIndex);  // equips this weapon; adds it first if it is missing
};
}  // namespace Brisel
