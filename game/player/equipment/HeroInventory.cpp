/*
 * Holds the heroes and the permanent equipment in two lists, and writes a list out whole after
 * each change to it. InitializeHeroes sets up the state before a save is loaded; the two load
 * methods then replace the lists and adapt them to the current tables. Saves and loads raise
 * _heroVersion, which tells the cached stat totals to start afresh. Items that the tables don't
 * know are kept apart from the list and joined to it again for saving, so they are not lost.
 * Pointers and references handed out point into the lists and hold only until the list changes.
 */
#include "game/player/equipment/HeroInventory.h"
#include "game/player/equipment/UniqueId.h"
#include "game/player/saves/SavedRecord.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/HeroTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel::ViewModel {
using MasterData::EquipmentType;
using namespace MasterData::Extension::TableExtension;

// The save may contain heroes that were removed from the tables. They stay in the save, but cannot be
// selected.
static bool IsPlayable(const HeroModelData& hero) {
    const auto& rows = GetHeroTableList();
    return std::any_of(rows.begin(), rows.end(),
                       [&](const auto* row) { return row->HeroIndex == hero.HeroIndex; });
}

// The type must match too, since equipped items are looked up by the saved type while their values
// come from the row.
static bool IsKnown(const HeroEquipmentModelData& item) {
    const auto* row = GetHeroEquipmentTable(item.EquipmentIndex);
    return row && row->EquipmentType == item.EquipmentType;
}

void HeroInventory::InitializeHeroes() {
    // Raised and not set back to 0, as the cached totals rely on a version that never repeats.
    ++_heroVersion;
    _heroList.clear();
    for (const MasterData::HeroTable* row : GetHeroTableList()) _heroList.emplace_back(row->HeroIndex);
    _heroEquipmentList.clear();
    _unknownItems.Clear();
}

// ---- heroes

void HeroInventory::SetEquipHero(int heroIndex) {
    // Checked before the loop, or an unknown index would leave the player with no hero equipped.
    if (!GetHeroModelData(heroIndex))
        throw std::invalid_argument("there is no hero " + std::to_string(heroIndex));
    // Sets and clears in one pass, so the former hero is released, even one no longer in the
    // tables.
    for (HeroModelData& hero : _heroList) hero.SetEquip(hero.HeroIndex == heroIndex);
    SaveHeroData();
}

const HeroModelData* HeroInventory::GetEquippedHeroModelData() const {
    // An equipped hero that has left the tables counts as none, so a caller may get null although
    // the save names a hero.
    for (const HeroModelData& hero : _heroList)
        if (hero.IsEquipped && IsPlayable(hero)) return &hero;
    return nullptr;
}

const HeroModelData* HeroInventory::GetHeroModelData(int heroIndex) const {
    for (const HeroModelData& hero : _heroList)
        if (hero.HeroIndex == heroIndex && IsPlayable(hero)) return &hero;
    return nullptr;
}

const MasterData::HeroTable& HeroInventory::GetEquippedHeroTableData() const {
    const HeroModelData* hero = GetEquippedHeroModelData();
    if (!hero) throw std::logic_error("no hero is equipped");
    return GetHeroTableFromHeroIndex(hero->HeroIndex);
}

void HeroInventory::SaveHeroData() {
    ++_heroVersion;
    SaveRecord(ServerStorageId::HeroData, _heroList, NO_PROGRESS);
}

void HeroInventory::LoadHeroDataFromServer(const std::string& jsonData) {
    ++_heroVersion;
    // A readable text replaces the whole list, so heroes it lacks must be added below. An empty or
    // damaged one leaves the list as it was.
    LoadRecord(jsonData, _heroList);
    for (const MasterData::HeroTable* row : GetHeroTableList())  // heroes added after the save
        if (!GetHeroModelData(row->HeroIndex)) _heroList.emplace_back(row->HeroIndex);
}

// ---- permanent equipment

std::vector<const HeroEquipmentModelData*> HeroInventory::GetHeroEquipmentEquippedModelDataList() const {
    std::vector<const HeroEquipmentModelData*> equipped;
    for (const auto& item : _heroEquipmentList)
        if (item.IsEquip) equipped.push_back(&item);
    return equipped;
}

const HeroEquipmentModelData* HeroInventory::GetHeroEquipmentEquippedModelData(EquipmentType type) const {
    for (const auto& item : _heroEquipmentList)
        if (item.EquipmentType == type && item.IsEquip) return &item;
    return nullptr;
}

const MasterData::HeroEquipmentTable* HeroInventory::GetHeroEquipmentEquippedTableData(
    EquipmentType type) const {
    const auto* item = GetHeroEquipmentEquippedModelData(type);
    // Null means either that nothing of this type is equipped or that the item has no row.
    return item ? GetHeroEquipmentTable(item->EquipmentIndex) : nullptr;
}

bool HeroInventory::IsHeroEquipped(const std::string& uID) const {
    return std::any_of(_heroEquipmentList.begin(), _heroEquipmentList.end(),
                       [&](const auto& item) { return item.IsEquip && item.UniqueID == uID; });
}

void HeroInventory::SetEquipHeroEquipmentModelData(EquipmentType type, const std::string& uID) {
    // Only items of this type are touched, which keeps one item per type equipped. An id that none
    // of them has leaves the type with nothing equipped.
    for (auto& item : _heroEquipmentList)
        if (item.EquipmentType == type) item.SetEquip(item.UniqueID == uID);
    SaveHeroEquipmentData(NO_PROGRESS);  // a missing weapon is equipped automatically
}

void HeroInventory::SetUnEquipHeroEquipmentModelData(EquipmentType type) {
    SetEquipHeroEquipmentModelData(type, "");
}

const HeroEquipmentModelData& HeroInventory::AddHeroEquipmentModelData(int equipmentIndex, bool isEquip) {
    // Looked up before anything changes, so a wrong index adds and saves nothing. Type and
    // starting grade come from the row.
    const auto* row = GetHeroEquipmentTable(equipmentIndex);
    if (!row) throw std::invalid_argument("the tables have no equipment " + std::to_string(equipmentIndex));
    _heroEquipmentList.push_back({GenerateUniqueID(), row->EquipmentType, equipmentIndex, row->Grade});
    // Must precede the save, or the item would be stored as not equipped.
    _heroEquipmentList.back().SetEquip(isEquip);
    SaveHeroEquipmentData();
    return _heroEquipmentList.back();
}

void HeroInventory::RemoveHeroEquipmentModelData(std::string uID) {
    // The equipped item can be removed as well; nothing takes its place here.
    const auto removed =
        std::erase_if(_heroEquipmentList, [&](const auto& item) { return item.UniqueID == uID; });
    Log::Warning("EquipmentViewModel",
                 "RemoveHeroEquipmentModelData uID: " + uID + (removed ? " 장비 제거 성공" : " 장비가 없음"));
    if (removed) SaveHeroEquipmentData();
}

void HeroInventory::ClearAllHeroEquipment() {
    _heroEquipmentList.clear();
    _unknownItems.Clear();
    SaveHeroEquipmentData();
}

bool HeroInventory::CheckExistUpgradeWeaponMoreThanEquipped() const {
    // Compares the grades of the tables, not the Grade kept in the item. An item without a row
    // counts as 0.
    const auto gradeOf = [](const HeroEquipmentModelData& item) {
        const auto* row = GetHeroEquipmentTable(item.EquipmentIndex);
        return row ? row->Grade : 0;
    };
    const auto* equipped = GetHeroEquipmentEquippedModelData(EquipmentType::HeroWeapon);
    // With no weapon equipped the grade is 0, so any weapon of grade 1 or more counts as better.
    const int grade = equipped ? gradeOf(*equipped) : 0;
    if (grade >= MasterData::Constants::MAX_EQUIPMENT_GRADE) return false;
    return std::any_of(_heroEquipmentList.begin(), _heroEquipmentList.end(), [&](const auto& item) {
        return item.EquipmentType == EquipmentType::HeroWeapon && gradeOf(item) > grade;
    });
}

void HeroInventory::SaveHeroEquipmentData(bool isProgress) {
    ++_heroVersion;
    // The unknown items go back into the saved list, otherwise the first save after a load would
    // delete them.
    SaveRecord(ServerStorageId::HeroEquipmentData, _unknownItems.AppendTo(_heroEquipmentList), isProgress);
}

void HeroInventory::LoadHeroEquipmentDataFromServer(const std::string& jsonData) {
    ++_heroVersion;
    LoadRecord(jsonData, _heroEquipmentList);
    // Equipping and removing find items by id. Items sharing one would be equipped or removed
    // together.
    GiveMissingUniqueIDs(_heroEquipmentList);
    // Has to happen before the unknown items are moved out, while this loop still reaches them.
    // They will therefore be saved as not equipped.
    for (HeroEquipmentModelData& item : _heroEquipmentList)
        if (!IsKnown(item)) item.SetEquip(false);  // frees the slot for a known item
    _unknownItems.MoveFrom(_heroEquipmentList, IsKnown);
}
}  // namespace Brisel::ViewModel
