/*
 * Keeps the weapons and relics of the climb in one list and the workshop's offers in another, and
 * writes each list to its own save record. Apart from the initial reset, changes to the equipment
 * go through SaveStageEquipmentData, which raises _stageVersion and appends the unknown items
 * again. Loading does the reverse: it fills the list, adds ids and sets aside the items without a
 * table row. The getters return pointers into the list, which adding, removing or loading can
 * invalidate.
 */
#include "game/player/equipment/StageInventory.h"
#include "game/player/equipment/UniqueId.h"
#include "game/player/saves/SavedRecord.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel::ViewModel {
using MasterData::EquipmentType;
using namespace MasterData::Extension::TableExtension;

// Decides which loaded items stay visible to the game. An item that is neither relic nor weapon
// counts as unknown, even if its index has a row.
static bool IsKnown(const StageEquipmentModelData& item) {
    if (item.EquipmentType == EquipmentType::StageRelic) return GetStageRelicTable(item.EquipmentIndex);
    return item.EquipmentType == EquipmentType::StageWeapon && GetStageEquipmentTable(item.EquipmentIndex);
}

// Empties the lists in memory without writing the save, unlike ClearAllStageEquipment.
void StageInventory::InitializeStageInventory() {
    ++_stageVersion;
    _stageEquipmentList.clear();
    _unknownItems.Clear();
    _offers.clear();
}

const StageEquipmentModelData* StageInventory::GetStageEquipmentModelData(int equipmentIndex) const {
    for (const auto& item : _stageEquipmentList)
        if (item.EquipmentIndex == equipmentIndex) return &item;
    return nullptr;
}

const StageEquipmentModelData* StageInventory::GetStageEquipmentModelData(EquipmentType type,
                                                                          const std::string& uID) const {
    for (const auto& item : _stageEquipmentList)
        if (item.EquipmentType == type && item.UniqueID == uID) return &item;
    return nullptr;
}

void StageInventory::AddStageEquipmentModelData(EquipmentType type, int equipmentIndex) {
    // Weapons skip the lookup, so two equal ones get separate entries and ids. Merging needs this,
    // because it tells the two apart by id.
    const auto* held =
        type == EquipmentType::StageRelic ? GetStageEquipmentModelData(equipmentIndex) : nullptr;
    if (held)
        const_cast<StageEquipmentModelData*>(held)->AddCount();
    else
        _stageEquipmentList.push_back({GenerateUniqueID(), type, equipmentIndex});
    SaveStageEquipmentData();
}

void StageInventory::RemoveStageEquipmentModelData(std::string uID) {
    const auto removed =
        std::erase_if(_stageEquipmentList, [&](const auto& item) { return item.UniqueID == uID; });
    Log::Warning("EquipmentViewModel", "RemoveStageEquipmentModelData uID: " + uID +
                                           (removed ? " 장비 제거 성공" : " 장비가 없음"));
    if (removed) SaveStageEquipmentData();
}

void StageInventory::RemoveOneRelic(int equipmentIndex) {
    const auto held =
        std::ranges::find(_stageEquipmentList, equipmentIndex, &StageEquipmentModelData::EquipmentIndex);
    if (held == _stageEquipmentList.end()) return;
    // An amount of 3 becomes 2 and the entry stays; an amount of 1 becomes 0 and the entry goes,
    // so that no relic stays listed with amount 0.
    if (--held->Amount == 0) _stageEquipmentList.erase(held);
    SaveStageEquipmentData();
}

std::vector<const StageEquipmentModelData*> StageInventory::GetStageEquipmentList(EquipmentType type) const {
    std::vector<const StageEquipmentModelData*> items;
    for (const auto& item : _stageEquipmentList)
        if (item.EquipmentType == type) items.push_back(&item);
    return items;
}

void StageInventory::ClearAllStageEquipment() {
    _stageEquipmentList.clear();
    // The unknown items must go too, or the save below would write them back.
    _unknownItems.Clear();
    SaveStageEquipmentData();
}

void StageInventory::RemoveStageEquipmentType(EquipmentType type) {
    std::erase_if(_stageEquipmentList, [&](const auto& item) { return item.EquipmentType == type; });
    SaveStageEquipmentData();
}

const MasterData::HeroEquipmentTable* StageInventory::GetStageEquipmentTableData(
    const std::string& uID) const {
    const auto* item = GetStageEquipmentModelData(EquipmentType::StageWeapon, uID);
    return item ? GetStageEquipmentTable(item->EquipmentIndex) : nullptr;
}

const MasterData::StageRelicTable* StageInventory::GetStageRelicTableData(const std::string& uID) const {
    const auto* item = GetStageEquipmentModelData(EquipmentType::StageRelic, uID);
    return item ? GetStageRelicTable(item->EquipmentIndex) : nullptr;
}

int StageInventory::GetTotalEquippedWeaponCount() const {
    return static_cast<int>(GetStageEquipmentList(EquipmentType::StageWeapon).size()) + 1;
}

int StageInventory::GetTotalEquippedRelicCount() const {
    int count = 0;
    // Two entries with amounts 2 and 1 count as 3 relics.
    for (const auto* relic : GetStageEquipmentList(EquipmentType::StageRelic)) count += relic->Amount;
    return count;
}

void StageInventory::SaveStageEquipmentData() {
    ++_stageVersion;
    // AppendTo works on a copy, so the unknown items reach the save but not the live list.
    SaveRecord(ServerStorageId::StageEquipmentData, _unknownItems.AppendTo(_stageEquipmentList));
}

void StageInventory::LoadStageEquipmentDataFromServer(const std::string& jsonData) {
    ++_stageVersion;
    LoadRecord(jsonData, _stageEquipmentList);
    // Runs before the split, so that unknown items get ids too. This method does not save, so new
    // ids are written with the next SaveStageEquipmentData.
    GiveMissingUniqueIDs(_stageEquipmentList);
    _unknownItems.MoveFrom(_stageEquipmentList, IsKnown);
}

// ---- merging

bool StageInventory::CheckEnableMerge(int equipmentIndex, int grade, const std::string& uID) const {
    return GetStageEquipmentForMergeTarget(equipmentIndex, grade, uID);
}

// Null can also mean that the weapon cannot merge at all: it has no row, is not mergeable or has
// another grade than the caller passed.
const StageEquipmentModelData* StageInventory::GetStageEquipmentForMergeTarget(int equipmentIndex, int grade,
                                                                               const std::string& uID) const {
    const auto* row = GetStageEquipmentTable(equipmentIndex);
    if (!row || !row->Mergable || row->Grade != grade) return nullptr;
    for (const auto& item : _stageEquipmentList)
        if (item.EquipmentIndex == equipmentIndex && item.UniqueID != uID) return &item;
    return nullptr;
}

// The argument must be an entry of _stageEquipmentList, since it is changed in place and that list
// is what gets saved. The next grade is the row with the same local index and a grade one higher,
// so grade 2 becomes 3. The entry keeps its UniqueID. If there is no such row, the exception
// leaves before anything has changed.
void StageInventory::UpgradeStageEquipment(const StageEquipmentModelData& old) {
    const auto* row = GetStageEquipmentTable(old.EquipmentIndex);
    const auto* next = row ? GetStageEquipmentTable(row->EquipmentLocalIndex, row->Grade + 1) : nullptr;
    if (!next)
        throw std::invalid_argument("there is no higher grade of equipment " +
                                    std::to_string(old.EquipmentIndex));
    const_cast<StageEquipmentModelData&>(old).EquipmentIndex = next->EquipmentIndex;
    SaveStageEquipmentData();
}

// ---- offers

void StageInventory::SetSelectableStageEquipmentList(std::vector<EquipmentData> offers) {
    _offers = std::move(offers);
    SaveSelectableStageEquipmentListData();
}

void StageInventory::BuySelectableStageEquipment(EquipmentType type, int equipmentIndex) {
    const auto offer = std::find_if(_offers.begin(), _offers.end(), [&](const EquipmentData& each) {
        return each.equipmentType == type && each.equipmentIndex == equipmentIndex;
    });
    // The bought offer stays in the list with type None, so the others keep their positions.
    if (offer != _offers.end()) offer->equipmentType = EquipmentType::None;
    SaveSelectableStageEquipmentListData();
}

void StageInventory::ClearSelectableStageEquipmentList(bool isSave) {
    _offers.clear();
    if (isSave) SaveSelectableStageEquipmentListData();
}

// Offers do not raise _stageVersion, which follows the equipment list only.
void StageInventory::SaveSelectableStageEquipmentListData() const {
    SaveRecord(ServerStorageId::SelectableStageEquipmentListData, _offers, NO_PROGRESS);
}

void StageInventory::LoadSelectableStageEquipmentListDataFromServer(const std::string& jsonData) {
    LoadRecord(jsonData, _offers);
}
}  // namespace Brisel::ViewModel
