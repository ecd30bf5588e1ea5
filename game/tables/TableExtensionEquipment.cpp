// Queries on heroes, equipment, special abilities and growth.
#include <tuple>
#include "game/tables/AllTables.h"
#include "game/tables/Constants.h"
#include "game/tables/RowsBy.h"
#include "packages/logging/Log.h"

namespace MasterData::Extension {
namespace {
// Keys for RowsBy.h
template <class Row>
AbilityType ByAbility(const Row& row) {
    // A plain field read is enough as a key, because each key function is passed as a template
    // argument to the queries below. The template lets several tables share it.
    return row.AbilityType;
}
template <class Row>
int ByEquipmentIndex(const Row& row) {
    return row.EquipmentIndex;
}
template <class Row>
int ByGrade(const Row& row) {
    return row.Grade;
}
using Equipment = HeroEquipmentTable;
// With the type alone as the key, one lookup gives all rows of a type, such as the stage weapons.
EquipmentType ByType(const Equipment& row) { return row.EquipmentType; }
// In the keys of several fields, callers must give the values in the order written here.
std::pair<EquipmentType, int> ByTypeAndGrade(const Equipment& row) { return {row.EquipmentType, row.Grade}; }
std::pair<EquipmentType, int> ByTypeAndIndex(const Equipment& row) {
    return {row.EquipmentType, row.EquipmentIndex};
}
// Both parts are plain ints, so a caller that swaps item and grade still compiles but looks up the
// wrong row.
std::pair<int, int> ByItemAndGrade(const Equipment& row) { return {row.EquipmentLocalIndex, row.Grade}; }
std::tuple<EquipmentType, int, int> ByTypeItemAndGrade(const Equipment& row) {
    return {row.EquipmentType, row.EquipmentLocalIndex, row.Grade};
}
// The query for the default hero asks for the key true, so it throws unless exactly one row has
// the flag.
bool IsDefault(const HeroTable& row) { return row.DefaultEquip; }
int ByHeroIndex(const HeroTable& row) { return row.HeroIndex; }
int BySpecialAbilityIndex(const SpecialAbilityTable& row) { return row.SpecialAbilityIndex; }
EquipmentFeatureType ByFamily(const WeaponFeatureSetTable& row) { return row.EquipmentFeatureType; }
int ByWeaponCount(const WeaponPositionTable& row) { return row.EquipmentCount; }

// Index of the weapon families by stat. The bonus of a family has up to three stats; its row is listed under
// each.
class SetsByAbility {
public:
    // Brings the index up to date with the table, then returns the list of the stat. The first
    // call goes through all rows; later calls resume at _indexed and only handle rows added since.
    // A stat that no family has gets an empty list, which operator[] creates.
    const Rows<WeaponFeatureSetTable>& Find(AbilityType ability) {
        const auto& table = WeaponFeatureSetTable::Manager();
        for (; _indexed < table.size(); ++_indexed) {
            const auto& types = table[_indexed].SetAbilityTypes;
            // Types past the constant are ignored, and a shorter list is read just to its end.
            const auto count =
                std::min<std::size_t>(types.size(), Constants::MAX_SET_COUNT_PER_WEAPON_FEATURE);
            for (std::size_t i = 0; i < count; ++i) Add(types[i], table[_indexed]);
        }
        return _rows[ability];
    }

private:
    void Add(AbilityType ability, const WeaponFeatureSetTable& row) {
        auto& rows = _rows[ability];
        // A row that names a stat twice must be listed once, or callers would meet its bonus
        // twice. All types of a row are added before the next row starts, so a duplicate can only
        // be the last entry: for types {A, B, A}, the second A finds the row at the end of its
        // list and is skipped.
        if (rows.empty() || rows.back() != &row) rows.push_back(&row);
    }
    // Position of the first row that is not indexed yet. Setting it back without clearing _rows
    // would list rows again.
    std::size_t _indexed = 0;
    std::unordered_map<AbilityType, Rows<WeaponFeatureSetTable>> _rows;  // references to its lists stay valid
};

// Pairs the two lists by position. With types {A, B} and values {10, 5}, B is at position 1 and
// gives 5; an absent stat gives position 2, which is past the values, and so 0. If a stat occurs
// twice, the first entry counts. A list of values that is too short gives 0 instead of a read past
// its end.
template <class Row>
float OwnAbility(const Row& row, AbilityType ability) {
    const auto found = std::find(row.AbilityTypes.begin(), row.AbilityTypes.end(), ability);
    const auto position = std::size_t(found - row.AbilityTypes.begin());
    return position < row.AbilityValues.size() ? row.AbilityValues[position] : 0;
}
// Counts the pairs whose value is not 0. Three types with values {5, 0, -2} give 3 - 1 = 2, as a
// negative value is a change too.
template <class Row>
int CountAbilities(const Row& row) {
    // The shorter list decides, which also keeps begin() + count inside the values.
    const auto count = std::min(row.AbilityTypes.size(), row.AbilityValues.size());
    return int(count - std::count(row.AbilityValues.begin(), row.AbilityValues.begin() + count, 0.0f));
}

// Adds SpecialAbilityValue over the first activeSlots slots that meet the condition. activeSlots
// may exceed the number of slots.
template <class Condition>
float SumOfSpecials(const std::vector<int>& slots, std::size_t activeSlots, Condition condition) {
    float sum = 0;
    for (std::size_t i = 0; i < std::min(slots.size(), activeSlots); ++i) {
        // An empty slot is skipped but still takes up its position. This matters for grades: with
        // slots {101, 0, 103} and two active slots, only 101 is looked up.
        const auto* special = slots[i] ? TableExtension::GetSpecialAbilityTable(slots[i]) : nullptr;
        if (special && condition(*special)) sum += special->SpecialAbilityValue;
    }
    return sum;
}
// The lambda outlives this call, so it must capture the stat by value. It leaves out abilities
// that name the stat but are not flagged for the total.
auto AddsTo(AbilityType ability) {
    return [ability](const SpecialAbilityTable& special) {
        return special.IsIncludeTotalAbility && special.AbilityType == ability;
    };
}
}  // namespace

namespace TableExtension {
const Rows<DefaultAbilityValueTable>& GetDefaultAbilityValueTableList() {
    return AllRows<DefaultAbilityValueTable>();
}
// Unlike the two limits below, a stat without a row throws here.
float GetDefaultAbility(AbilityType type) {
    return Single<DefaultAbilityValueTable, ByAbility<DefaultAbilityValueTable>>(type).AbilityValue;
}
// A stat without a row gives 0, which callers read as no limit.
float GetLimitMaxAbility(AbilityType type) {
    const auto* row = First<DefaultAbilityValueTable, ByAbility<DefaultAbilityValueTable>>(type);
    return row ? row->MaxTotalValue : 0;
}
float GetLimitMinAbility(AbilityType type) {
    const auto* row = First<DefaultAbilityValueTable, ByAbility<DefaultAbilityValueTable>>(type);
    return row ? row->MinTotalValue : 0;
}

const Rows<HeroTable>& GetHeroTableList() { return AllRows<HeroTable>(); }
const HeroTable& GetDefaultHeroTable() { return Single<HeroTable, IsDefault>(true); }
const HeroTable& GetHeroTableFromHeroIndex(int heroIndex) {
    return Single<HeroTable, ByHeroIndex>(heroIndex);
}

float GetAbilityValue(const HeroTable& row, AbilityType ability) { return OwnAbility(row, ability); }
float GetAbilityValue(const HeroEquipmentTable& row, AbilityType ability) { return OwnAbility(row, ability); }
float GetAbilityValue(const StageRelicTable& row, AbilityType ability) { return OwnAbility(row, ability); }
int GetValidAbilityCount(const HeroEquipmentTable& row) { return CountAbilities(row); }
int GetValidAbilityCount(const StageRelicTable& row) { return CountAbilities(row); }

const Rows<HeroEquipmentTable>& GetHeroEquipmentTableList() { return AllRows<Equipment>(); }
const Rows<HeroEquipmentTable>& GetHeroEquipmentTableListFromEquipmentType(EquipmentType equipmentType) {
    return All<Equipment, ByType>(equipmentType);
}
// Matches the index alone, so it finds stage weapons as well. The special ability queries below
// start from it and therefore serve both kinds.
const HeroEquipmentTable* GetHeroEquipmentTable(int equipmentIndex) {
    return First<Equipment, ByEquipmentIndex<Equipment>>(equipmentIndex);
}
const HeroEquipmentTable* GetHeroEquipmentTable(int equipmentLocalIndex, int grade) {
    return First<Equipment, ByItemAndGrade>({equipmentLocalIndex, grade});
}
const Rows<HeroEquipmentTable>& GetHeroEquipmentTableList(EquipmentType equipmentType, int grade) {
    return All<Equipment, ByTypeAndGrade>({equipmentType, grade});
}
// The index by grade holds both kinds of equipment, so the stage weapons are filtered out into a
// new list.
Rows<HeroEquipmentTable> GetHeroEquipmentTableListFromGrade(int grade) {
    return Filter(All<Equipment, ByGrade<Equipment>>(grade),
                  [](const Equipment& row) { return row.EquipmentType != EquipmentType::StageWeapon; });
}

const Rows<HeroEquipmentTable>& GetStageEquipmentTableList() {
    return All<Equipment, ByType>(EquipmentType::StageWeapon);
}
const Rows<HeroEquipmentTable>& GetStageEquipmentTableListForGrade(int grade) {
    return All<Equipment, ByTypeAndGrade>({EquipmentType::StageWeapon, grade});
}
// Starts from the indexed list of the grade and checks just those rows for distance and family.
// The result is a new list on each call.
Rows<HeroEquipmentTable> GetStageEquipmentTableList(int grade, WeaponDistanceType distanceType,
                                                    EquipmentFeatureType featureType) {
    return Filter(GetStageEquipmentTableListForGrade(grade), [=](const Equipment& row) {
        const auto& families = row.EquipmentFeatures;
        constexpr int MAX_FAMILIES = Constants::MAX_EQUIPMENT_FEATURE_TYPE_COUNT;
        // The search stops at the constant or at the end of the list, whichever comes first.
        // Asking for None matches a weapon that has None in one of these entries.
        const auto end = families.begin() + std::min<std::ptrdiff_t>(std::ssize(families), MAX_FAMILIES);
        return row.WeaponDistanceType == distanceType && std::find(families.begin(), end, featureType) != end;
    });
}
// The type is part of the key, so a hero item with the same index is not returned.
const HeroEquipmentTable* GetStageEquipmentTable(int equipmentIndex) {
    return First<Equipment, ByTypeAndIndex>({EquipmentType::StageWeapon, equipmentIndex});
}
const HeroEquipmentTable* GetStageEquipmentTable(int equipmentLocalIndex, int grade) {
    return First<Equipment, ByTypeItemAndGrade>({EquipmentType::StageWeapon, equipmentLocalIndex, grade});
}
const HeroEquipmentTable* GetWeaponTable(EquipmentType type, int equipmentIndex) {
    if (type == EquipmentType::StageWeapon) return GetStageEquipmentTable(equipmentIndex);
    return type == EquipmentType::HeroWeapon ? GetHeroEquipmentTable(equipmentIndex) : nullptr;
}

const Rows<SpecialAbilityTable>& GetSpecialAbilityTableList() { return AllRows<SpecialAbilityTable>(); }
const SpecialAbilityTable* GetSpecialAbilityTable(int specialAbilityIndex) {
    return First<SpecialAbilityTable, BySpecialAbilityIndex>(specialAbilityIndex);
}
// Goes through the always active slots in order and returns the first ability of the type.
// Abilities unlocked by grade are not searched.
const SpecialAbilityTable* GetSpecialAbilityTable(int equipmentIndex, EquipmentSpecialAbilityType type) {
    const auto* equipment = GetHeroEquipmentTable(equipmentIndex);
    if (!equipment) return nullptr;
    for (const int index : equipment->SpecialAbilityIndexList)
        if (const auto* special = index ? GetSpecialAbilityTable(index) : nullptr;
            special && special->SpecialAbilityType == type)
            return special;
    return nullptr;
}
// Sums the always active slots only; the part that depends on the grade comes from
// GetAbilityValueFromGradeEffect.
float GetAbilityValueFromSpecialEffect(int equipmentIndex, AbilityType abilityType) {
    const auto* equipment = GetHeroEquipmentTable(equipmentIndex);
    if (!equipment) return 0;
    const auto& slots = equipment->SpecialAbilityIndexList;
    return SumOfSpecials(slots, slots.size(), AddsTo(abilityType));
}
// Selects by the kind of effect and ignores IsIncludeTotalAbility, so it also counts values that
// are not part of a stat total.
float GetAbilityValueFromSpecialEffect(int equipmentIndex, EquipmentSpecialAbilityType type) {
    const auto* equipment = GetHeroEquipmentTable(equipmentIndex);
    if (!equipment) return 0;
    const auto& slots = equipment->SpecialAbilityIndexList;
    return SumOfSpecials(slots, slots.size(),
                         [type](const auto& row) { return row.SpecialAbilityType == type; });
}
// The grade is the number of active slots: grade 2 uses entries 0 and 1, and a grade above the
// length of the list uses all of them.
float GetAbilityValueFromGradeEffect(int equipmentIndex, AbilityType abilityType, int grade) {
    const auto* equipment = GetHeroEquipmentTable(equipmentIndex);
    // The check of the grade must come before the cast below. A negative grade would turn into a
    // huge unsigned number and activate every slot.
    if (!equipment || grade <= 0) return 0;
    return SumOfSpecials(equipment->GradeAbilityIndexList, std::size_t(grade), AddsTo(abilityType));
}

const Rows<StageRelicTable>& GetStageRelicTableList() { return AllRows<StageRelicTable>(); }
const Rows<StageRelicTable>& GetStageRelicTableListForGrade(int grade) {
    return All<StageRelicTable, ByGrade<StageRelicTable>>(grade);
}
const StageRelicTable* GetStageRelicTable(int equipmentIndex) {
    const auto* relic = First<StageRelicTable, ByEquipmentIndex<StageRelicTable>>(equipmentIndex);
    // A missing relic is only logged; the caller still gets null and has to handle it.
    if (!relic) Log::Verbose("TableExtension", "StageRelicTable equipmentIndex: {0} 없음", equipmentIndex);
    return relic;
}

const Rows<HeroEquipmentMergeTable>& GetHeroEquipmentMergeTableList() {
    return AllRows<HeroEquipmentMergeTable>();
}
const HeroEquipmentMergeTable* GetHeroEquipmentMergeTableFromGrade(int grade) {
    return First<HeroEquipmentMergeTable, ByGrade<HeroEquipmentMergeTable>>(grade);
}
const WeaponFeatureSetTable& GetWeaponFeatureSetTable(EquipmentFeatureType featureType) {
    return Single<WeaponFeatureSetTable, ByFamily>(featureType);
}
// A family can have several stats, so a plain key function does not fit and SetsByAbility does the
// work. It relies on Engine::App() giving the same instance each time, or the index would be built
// again.
const Rows<WeaponFeatureSetTable>& GetWeaponFeatureSetTableList(AbilityType abilityType) {
    return Engine::App().Get<SetsByAbility>().Find(abilityType);
}
// Throws for a count without a row, so the table needs one row for each number of weapons that
// callers pass.
const WeaponPositionTable& GetWeaponPositionTable(int weaponCount) {
    return Single<WeaponPositionTable, ByWeaponCount>(weaponCount);
}
const Rows<PlayerGrowthTable>& GetPlayerGrowthTableList() { return AllRows<PlayerGrowthTable>(); }
const PlayerGrowthTable* GetPlayerGrowthTable(AbilityType abilityType) {
    return First<PlayerGrowthTable, ByAbility<PlayerGrowthTable>>(abilityType);
}
// The rows keep the order of the file, so the level ranges of a stat come out ascending if the
// file has them so.
const Rows<PlayerGrowthValueTable>& GetPlayerGrowthValueTableListFromAbility(AbilityType abilityType) {
    return All<PlayerGrowthValueTable, ByAbility<PlayerGrowthValueTable>>(abilityType);
}
}  // namespace TableExtension
}  // namespace MasterData::Extension
