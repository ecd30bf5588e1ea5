// Forward declarations of the row types of the rule tables.
#pragma once

namespace MasterData {
struct AttendancePass;
struct BossBoxTable;
struct DefaultAbilityValueTable;
struct DropItemTable;
struct GiftBox;
struct HeroEquipmentMergeTable;
struct HeroEquipmentTable;
struct HeroTable;
struct MonsterGroupTable;
struct MonsterSpecialAbilityTable;
struct MonsterTable;
struct PlayerGrowthTable;
struct PlayerGrowthValueTable;
struct Shop;
struct SpecialAbilityTable;
struct StageEquipmentAppearTable;
struct StageRelicTable;
struct StageTable;
struct TutorialTable;
struct WeaponFeatureSetTable;
struct WeaponPositionTable;
}  // namespace MasterData
