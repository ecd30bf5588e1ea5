// Queries on stages, monsters, rewards, tutorials and the shop.
#include "game/tables/AllTables.h"
#include "game/tables/RowsBy.h"

namespace MasterData::Extension {
namespace {
// Keys for RowsBy.h
int ByStageNumber(const StageTable& row) { return row.StageNumber; }
int ByMonsterIndex(const MonsterTable& row) { return row.MonsterIndex; }
// Many monsters share a type, so this key is used for a list and not for a single row.
MonsterType ByMonsterType(const MonsterTable& row) { return row.MonsterType; }
int ByGroupIndex(const MonsterGroupTable& row) { return row.MonsterGroupIndex; }
int ByMonsterAbilityIndex(const MonsterSpecialAbilityTable& row) { return row.MonsterSpecialAbilityIndex; }
DropItemType ByDropItemType(const DropItemTable& row) { return row.DropItemType; }
int ByBoxIndex(const BossBoxTable& row) { return row.BoxIndex; }
CurrencyType ByCurrency(const GiftBox& row) { return row.CurrencyType; }
int ByTutorialGroup(const TutorialTable& row) { return row.TutorialGroup; }
ShopId ByShopId(const Shop& row) { return row.ShopId; }
int ByDay(const AttendancePass& row) { return row.Day; }
}  // namespace

namespace TableExtension {
// Number of rows, not the highest stage number. The two agree only if the stages are numbered from
// 1 without gaps.
int GetStageTableCount() { return int(StageTable::Manager().size()); }
const StageTable& GetStageTable(int stage) { return Single<StageTable, ByStageNumber>(stage); }
// No stage numbers are compared here: the last row by position is taken, so the file must end with
// the highest stage.
const StageTable& GetStageLastTable() { return Last<StageTable>(); }
// Keeps the rows that have been unlocked by this stage; there is no upper end. With MinAppearStage
// 1, 3 and 5, stage 3 gives the first two rows. Each call scans the table and builds a new list,
// so keep the result instead of asking repeatedly.
Rows<StageEquipmentAppearTable> GetStageEquipmentAppearTableList(int stage) {
    return Filter(AllRows<StageEquipmentAppearTable>(),
                  [stage](const auto& row) { return row.MinAppearStage <= stage; });
}

const Rows<MonsterTable>& GetMonsterTableList() { return AllRows<MonsterTable>(); }
const MonsterTable* GetMonsterTable(int monsterIndex) {
    return First<MonsterTable, ByMonsterIndex>(monsterIndex);
}
const Rows<MonsterTable>& GetMonsterBossList() { return All<MonsterTable, ByMonsterType>(MonsterType::Boss); }
// A group consists of all rows with the same index. An unknown group gives an empty list, not an
// error.
const Rows<MonsterGroupTable>& GetMonsterGroupTableList(int groupIndex) {
    return All<MonsterGroupTable, ByGroupIndex>(groupIndex);
}
const MonsterSpecialAbilityTable* GetMonsterSpecialAbilityTable(int monsterSpecialAbilityIndex) {
    return First<MonsterSpecialAbilityTable, ByMonsterAbilityIndex>(monsterSpecialAbilityIndex);
}

const Rows<DropItemTable>& GetDropItemTableList() { return AllRows<DropItemTable>(); }
// A drop type without a row throws, while the boxes below give null.
const DropItemTable& GetDropItemTable(DropItemType dropItemType) {
    return Single<DropItemTable, ByDropItemType>(dropItemType);
}
const Rows<BossBoxTable>& GetBossBoxTableList() { return AllRows<BossBoxTable>(); }
const BossBoxTable* GetBossBoxTable(int boxIndex) { return First<BossBoxTable, ByBoxIndex>(boxIndex); }
const Rows<GiftBox>& GetGiftBoxTableList() { return AllRows<GiftBox>(); }
// Null if no box gives this currency. If several do, the first in the file is returned.
const GiftBox* GetGiftBoxTable(CurrencyType currencyType) { return First<GiftBox, ByCurrency>(currencyType); }

const Rows<TutorialTable>& GetTutorialTableList() { return AllRows<TutorialTable>(); }
const Rows<TutorialTable>& GetTutorialTableList(int groupIndex) {
    return All<TutorialTable, ByTutorialGroup>(groupIndex);
}
// Like the last stage, this depends on the order of the file: the group of the final row is
// returned, without a search for the highest number.
int GetTutorialTableLastGroupIndex() { return Last<TutorialTable>().TutorialGroup; }
const Rows<Shop>& GetShopTableList() { return AllRows<Shop>(); }
const Shop* GetShopTable(ShopId shopId) { return First<Shop, ByShopId>(shopId); }
const Rows<AttendancePass>& GetAttendancePassTableList() { return AllRows<AttendancePass>(); }
// Counts rows, which equals the last day only if the days run from 1 without gaps.
int GetAttendancePassTableListCount() { return int(AttendancePass::Manager().size()); }
const AttendancePass* GetAttendancePassTable(int day) { return First<AttendancePass, ByDay>(day); }
// Compares the Day of each row and not its position, so gaps in the days are harmless. From 3 to 5
// gives days 3, 4 and 5 as far as they exist; a minDay above maxDay gives an empty list.
Rows<AttendancePass> GetAttendancePassTableRange(int minDay, int maxDay) {
    return Filter(AllRows<AttendancePass>(),
                  [=](const AttendancePass& row) { return minDay <= row.Day && row.Day <= maxDay; });
}
}  // namespace TableExtension
}  // namespace MasterData::Extension
