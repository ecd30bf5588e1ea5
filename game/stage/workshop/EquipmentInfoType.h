#pragma once

namespace Brisel {
// What a thing is shown for.
enum class EquipmentInfoType { Buy, Sell, Info };
}  // namespace Brisel
