// Forward declarations of the player's models and records.
#pragma once

namespace Brisel::ViewModel {
class EquipmentViewModel;
struct HeroEquipmentModelData;
class PlayerViewModel;
class ShopViewModel;
}  // namespace Brisel::ViewModel
