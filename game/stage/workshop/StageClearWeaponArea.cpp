/*
 * Shows the weapons or relics that the hero holds as a scrolling grid of icons. Items builds one
 * flat list from the equipment view model, SetData cuts it into rows, and the scroller then asks
 * this object for the number, height and content of the rows. The animation and the merge effect
 * look for an icon among the existing cells, so they have to come after SetData. A click opens the
 * details of an item, and the developer functions change the items and refresh through the popup.
 */
#include "game/stage/workshop/StageClearWeaponArea.h"
#include "engine/animation/Tween.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/items/EquipmentIconCellView.h"
#include "game/items/EquipmentIconInfo.h"
#include "game/items/EquipmentTypeBgIconInfo.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/screens/CheatPanel.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/SharedViews.h"
#include "game/stage/workshop/StageClearRewardPopupController.h"
#include "game/tables/hero/HeroTable.h"
#include "packages/logging/Log.h"

namespace Brisel {
using namespace Engine;
using Helper::DataHelper;
using Helper::NavigationHelper;
using MasterData::EquipmentType;
ENGINE_COMPONENT(StageClearWeaponArea)

void StageClearWeaponArea::OnCreate() { RemoveCheatPanelInRelease(cheatObj); }

void StageClearWeaponArea::Init(StageClearRewardPopupController& popup) {
    popupController = &popup;
    if (cheatObj) cheatObj->SetActive(DataHelper::IsCheat());
    equipmentTypeBgIconInfo->SetIcon(equipmentType);
    SetData();
}

void StageClearWeaponArea::SetCountInfo() {
    const auto& equipment = *_equipmentViewModel;
    // Weapons have a limit and relics do not: 3 of 6 weapons appear as "(3/6)", 12 relics as
    // "(12)".
    if (equipmentType == EquipmentType::StageWeapon)
        textCountInfo->SetText(Format("({0}/{1})", equipment.GetTotalEquippedWeaponCount(),
                                      equipment.GetEquippedHeroTableData().MaxWeaponCount));
    else
        textCountInfo->SetText(Format("({0})", equipment.GetTotalEquippedRelicCount()));
}

// The equipped hero weapon comes first. Empty cells fill the last row.
std::vector<ViewModel::EquipmentData> StageClearWeaponArea::Items() const {
    std::vector<ViewModel::EquipmentData> items;
    const auto* own = equipmentType == EquipmentType::StageWeapon
                          ? _equipmentViewModel->GetHeroEquipmentEquippedModelData(EquipmentType::HeroWeapon)
                          : nullptr;
    if (own) items.push_back({own->EquipmentType, own->EquipmentIndex, own->UniqueID});
    for (const auto* held : _equipmentViewModel->GetStageEquipmentList(equipmentType))
        items.push_back({held->EquipmentType, held->EquipmentIndex, held->UniqueID});
    // With 5 columns, 7 items get 3 empty cells, while 10 items get none. An empty list stays
    // empty and gives no row at all.
    while (items.size() % EquipmentIconGroupItemCellData::COLUMNS != 0)
        items.push_back({EquipmentType::None, 0, ""});
    return items;
}

void StageClearWeaponArea::SetData() {
    SetCountInfo();
    // The rows share this one unchanging list, and each finds its own part by RowIndex. The shared
    // pointer keeps the list alive as long as a row refers to it.
    const auto items = std::make_shared<const std::vector<ViewModel::EquipmentData>>(Items());
    // The cells are cleared before the rows, so that none can still refer to a row that is being
    // destroyed.
    scroller->Clear();
    data.clear();
    for (std::size_t first = 0; first < items->size(); first += EquipmentIconGroupItemCellData::COLUMNS) {
        // The reference holds only until the next emplace_back, which may move the rows, so it is
        // not kept beyond this pass.
        EquipmentIconGroupItemCellData& row = data.emplace_back();
        row.Datas = items;
        // The row has already been added, hence the minus one. With 5 columns and 15 cells, first
        // is 0, 5 and 10, which gives rows 0, 1 and 2.
        row.RowIndex = static_cast<int>(data.size()) - 1;
        row.equipmentViewModel = _equipmentViewModel.Get();
        row.isHave = true;
        row.SelectAction = [this](const auto& pressed, int index, EquipmentIconCellView& cell) {
            OnButton_Click(pressed, index, cell);
        };
    }
    scroller->SetSource(*this);
    scroller->Reload();
}

SceneObject* StageClearWeaponArea::FindIcon(const std::string& uid) const {
    // Only cells that exist now are searched, so an item in a row without a cell gives null. An
    // empty uid never matches.
    for (const auto* cell : scroller->Owner().GetAllBelow<EquipmentIconCellView>())
        if (!uid.empty() && cell->UID() == uid) return &cell->ItemObject();
    return nullptr;
}

// If there are several of this item, the last one is the new one.
void StageClearWeaponArea::AnimateNewItem(int equipmentIndex) {
    // Built in the same order as the grid, so a position in this list is also the position on the
    // screen.
    const auto items = Items();
    const auto newest = std::find_if(items.rbegin(), items.rend(),
                                     [&](const auto& item) { return item.equipmentIndex == equipmentIndex; });
    if (newest == items.rend()) return;
    // Turns the reverse iterator into a normal index. If the match is at index 5 of 7 items, rend
    // minus newest is 6, and minus one gives 5. With 5 columns that is row 1.
    const auto index = items.rend() - newest - 1;
    // The jump comes before FindIcon, because a row out of view may have no cell to find yet.
    scroller->JumpTo(static_cast<int>(index) / EquipmentIconGroupItemCellData::COLUMNS);
    SceneObject* icon = FindIcon(newest->UniqueID.value_or(""));
    if (!icon) return;
    // The icon starts at 0.3 of its size and grows to full size in 0.35 seconds, going slightly
    // beyond it on the way. Real time keeps this independent of the game's speed.
    icon->transform.SetLocalScale(Vector2(0.3f, 0.3f));
    Tween(*icon).Scale(1, 0.35f).Ease(Ease::OutBack).RealTime();
}

void StageClearWeaponArea::PlayMergeEffect(const std::string& uid) {
    if (const SceneObject* icon = FindIcon(uid)) icon->Need<EquipmentIconInfo>().PlayMergeEffect(uid);
}

// ---- the list

int StageClearWeaponArea::GetNumberOfCells(ListView&) { return static_cast<int>(data.size()); }
// Rows have the height of the template cell, so the index is not needed.
float StageClearWeaponArea::GetCellViewSize(ListView&, int) { return rowCellView->GetTransform().Size().y; }
CellView& StageClearWeaponArea::GetCellView(ListView& list, int dataIndex, int) {
    auto& cell = list.TakeCell(*rowCellView);
    cell.Owner().SetName(Format("[Row] WeaponGroup {0} ", dataIndex));
    cell.SetData(data.at(static_cast<std::size_t>(dataIndex)));
    return cell;
}

void StageClearWeaponArea::OnButton_Click(const EquipmentIconGroupItemCellData& row, int index,
                                          EquipmentIconCellView&) {
    // The index counts through the whole list, not within the row: with 5 columns, the second cell
    // of row 1 is index 6. The item is copied, so the popup does not depend on a list that SetData
    // may replace.
    const ViewModel::EquipmentData item = row.Datas->at(static_cast<std::size_t>(index));
    Log::Verbose("StageClearWeaponArea", "equipmentType: {0}, equipmentIndex: {1}", item.equipmentType,
                 item.equipmentIndex);
    NavigationHelper::PushPopup(
        Helper::Popup::EquipmentInfoPopup,
        NavigationHelper::SpawnParam().Set("area", Ref(this)).Set("equipment_data", item));
}

// ---- for developers

void StageClearWeaponArea::OnClick_CheatGetStageWeapon() {
    // Only weapons have a slot limit to test. Without cheat rights this test is passed over, and
    // PickForCheat returns without opening the list.
    if (DataHelper::IsCheat() && !_equipmentViewModel->IsEnableAddWeaponCount())
        return Helper::SharedViews::SetToast("빈 무기 슬롯이 없습니다!!");
    PickForCheat(&StageClearWeaponArea::Cheat_AddStageWeapon);
}

void StageClearWeaponArea::OnClick_CheatGetStageRelic() {
    PickForCheat(&StageClearWeaponArea::Cheat_AddStageRelic);
}

// The member pointer lets one picker serve weapons and relics. Both callbacks hold a Ref and test
// it, because the area may be gone by the time the developer chooses.
void StageClearWeaponArea::PickForCheat(void (StageClearWeaponArea::*add)(int index)) {
    if (!DataHelper::IsCheat()) return;
    const std::function<void(int)> select = [area = Ref(this), add](int index) {
        if (area) (area.Get()->*add)(index);
    };
    const std::function<void()> clear = [area = Ref(this), type = equipmentType] {
        if (!area) return;
        area->_equipmentViewModel->RemoveStageEquipmentType(type);
        area->popupController->RefreshEquipmentData(type);
    };
    NavigationHelper::PushPopup(Helper::Popup::CheatSelectEquipmentListPopup,
                                NavigationHelper::SpawnParam()
                                    .Set("equipmentType", equipmentType)
                                    .Set("didSelect", select)
                                    .Set("didClear", clear));
}

void StageClearWeaponArea::Cheat_AddStageWeapon(int index) {
    _equipmentViewModel->AddStageEquipmentModelData(EquipmentType::StageWeapon, index);
    // Refreshes through the popup rather than with SetData alone, so that the offers also react to
    // the new item.
    popupController->RefreshEquipmentData(EquipmentType::StageWeapon);
}

void StageClearWeaponArea::Cheat_AddStageRelic(int index) {
    _equipmentViewModel->AddStageEquipmentModelData(EquipmentType::StageRelic, index);
    popupController->RefreshEquipmentData(EquipmentType::StageRelic);
}
}  // namespace Brisel
