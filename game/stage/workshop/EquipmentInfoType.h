#pragma once

namespace Brisel {
// The purpose for which an item is shown.
enum class EquipmentInfoType { Buy, Sell, Info };
}  // namespace Brisel
