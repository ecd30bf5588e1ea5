// Queries on the rule tables. Rows are in the order of their file. Disabled equipment, relics and monsters
// are left out.
//   const Row&          the only match; otherwise throws Engine::InvalidOperationError
//   const Row*          the first match, or null
//   const Rows<Row>&    all matches; copy the list to change it
// Queries by key use an index, so they are fast enough for each hit in battle.
#pragma once
#include <vector>
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace MasterData::Extension {
template <class Row>
using Rows = std::vector<const Row*>;

namespace TableExtension {
// Stats: base values, and limits of the total (0: no limit)
const Rows<DefaultAbilityValueTable>& GetDefaultAbilityValueTableList();
float GetDefaultAbility(AbilityType type);
float GetLimitMaxAbility(AbilityType type);
float GetLimitMinAbility(AbilityType type);

// Heroes
const Rows<HeroTable>& GetHeroTableList();
const HeroTable& GetDefaultHeroTable();
const HeroTable& GetHeroTableFromHeroIndex(int heroIndex);

// The row's own value for a stat; 0 if it has none
float GetAbilityValue(const HeroTable& tableData, AbilityType abilityType);
float GetAbilityValue(const HeroEquipmentTable& tableData, AbilityType abilityType);
float GetAbilityValue(const StageRelicTable& tableData, AbilityType abilityType);
// Number of stats that the row changes
int GetValidAbilityCount(const HeroEquipmentTable& tableData);  // unused in Brisel
int GetValidAbilityCount(const StageRelicTable& tableData);     // unused in Brisel

// Hero equipment and stage weapons together
const Rows<HeroEquipmentTable>& GetHeroEquipmentTableList();
const Rows<HeroEquipmentTable>& GetHeroEquipmentTableListFromEquipmentType(EquipmentType equipmentType);
const HeroEquipmentTable* GetHeroEquipmentTable(int equipmentIndex);
const HeroEquipmentTable* GetHeroEquipmentTable(int equipmentLocalIndex, int grade);
const Rows<HeroEquipmentTable>& GetHeroEquipmentTableList(EquipmentType equipmentType, int grade);
Rows<HeroEquipmentTable> GetHeroEquipmentTableListFromGrade(int grade);  // without stage weapons

// Stage weapons only
const Rows<HeroEquipmentTable>& GetStageEquipmentTableList();
const Rows<HeroEquipmentTable>& GetStageEquipmentTableListForGrade(int grade);
Rows<HeroEquipmentTable> GetStageEquipmentTableList(int grade, WeaponDistanceType distanceType,
                                                    EquipmentFeatureType featureType);
const HeroEquipmentTable* GetStageEquipmentTable(int equipmentIndex);
const HeroEquipmentTable* GetStageEquipmentTable(int equipmentLocalIndex, int grade);

// A hero weapon or a stage weapon; null for other types
const HeroEquipmentTable* GetWeaponTable(EquipmentType equipmentType, int equipmentIndex);

// Special abilities. Empty slots and unknown indices are ignored.
const Rows<SpecialAbilityTable>& GetSpecialAbilityTableList();
const SpecialAbilityTable* GetSpecialAbilityTable(int specialAbilityIndex);
const SpecialAbilityTable* GetSpecialAbilityTable(int equipmentIndex,
                                                  EquipmentSpecialAbilityType specialAbilityType);
float GetAbilityValueFromSpecialEffect(int equipmentIndex, AbilityType abilityType);
float GetAbilityValueFromSpecialEffect(int equipmentIndex, EquipmentSpecialAbilityType specialAbilityType);
float GetAbilityValueFromGradeEffect(int equipmentIndex, AbilityType abilityType, int grade);

// Stage relics
const Rows<StageRelicTable>& GetStageRelicTableList();
const Rows<StageRelicTable>& GetStageRelicTableListForGrade(int grade);
const StageRelicTable* GetStageRelicTable(int equipmentIndex);

// Merging, families, positions of the weapons, growth
const Rows<HeroEquipmentMergeTable>& GetHeroEquipmentMergeTableList();  // unused in Brisel
const HeroEquipmentMergeTable* GetHeroEquipmentMergeTableFromGrade(int grade);
const WeaponFeatureSetTable& GetWeaponFeatureSetTable(EquipmentFeatureType featureType);
const Rows<WeaponFeatureSetTable>& GetWeaponFeatureSetTableList(AbilityType abilityType);
const WeaponPositionTable& GetWeaponPositionTable(int weaponCount);
const Rows<PlayerGrowthTable>& GetPlayerGrowthTableList();
const PlayerGrowthTable* GetPlayerGrowthTable(AbilityType abilityType);
const Rows<PlayerGrowthValueTable>& GetPlayerGrowthValueTableListFromAbility(AbilityType abilityType);

// Stages
int GetStageTableCount();
const StageTable& GetStageTable(int stage);
const StageTable& GetStageLastTable();  // the highest stage
Rows<StageEquipmentAppearTable> GetStageEquipmentAppearTableList(int stage);

// Monsters
const Rows<MonsterTable>& GetMonsterTableList();
const MonsterTable* GetMonsterTable(int monsterIndex);
const Rows<MonsterTable>& GetMonsterBossList();
const Rows<MonsterGroupTable>& GetMonsterGroupTableList(int groupIndex);
const MonsterSpecialAbilityTable* GetMonsterSpecialAbilityTable(int monsterSpecialAbilityIndex);

// Drops and rewards
const Rows<DropItemTable>& GetDropItemTableList();
const DropItemTable& GetDropItemTable(DropItemType dropItemType);
const Rows<BossBoxTable>& GetBossBoxTableList();  // unused in Brisel
const BossBoxTable* GetBossBoxTable(int boxIndex);
const Rows<GiftBox>& GetGiftBoxTableList();
const GiftBox* GetGiftBoxTable(CurrencyType currencyType);

// Tutorials, shop, attendance pass
const Rows<TutorialTable>& GetTutorialTableList();
const Rows<TutorialTable>& GetTutorialTableList(int groupIndex);
int GetTutorialTableLastGroupIndex();
const Rows<Shop>& GetShopTableList();
const Shop* GetShopTable(ShopId shopId);
const Rows<AttendancePass>& GetAttendancePassTableList();
int GetAttendancePassTableListCount();
const AttendancePass* GetAttendancePassTable(int day);                     // unused in Brisel
Rows<AttendancePass> GetAttendancePassTableRange(int minDay, int maxDay);  // both ends included
}  // namespace TableExtension
}  // namespace MasterData::Extension
