// The models of the player and their records, for headers that only refer to them.
#pragma once

namespace Brisel::ViewModel {
class EquipmentViewModel;
struct HeroEquipmentModelData;
class PlayerViewModel;
class ShopViewModel;
}  // namespace Brisel::ViewModel
