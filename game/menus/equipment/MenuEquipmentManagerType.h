#pragma once

namespace Brisel {
// The pages of the equipment menu, in the order of their tabs.
enum class MenuEquipmentManagerType { EquippedManager, MergeManager, HeroManager };
}  // namespace Brisel
