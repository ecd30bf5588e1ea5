/*
 * Feeds the list view with one row for each stat in a fixed table. SetData rebuilds the row data
 * and reloads the list, which then asks this class for the number, height and content of its
 * cells. Each cell fetches its own total from the shared view model, so the data here holds no
 * values.
 */
#include "game/stage/workshop/stats/StageClearAbilityArea.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/stage/workshop/StageClearRewardPopupController.h"

namespace Brisel {
using namespace Engine;
using MasterData::AbilityType;
ENGINE_COMPONENT(StageClearAbilityArea)

namespace {
// The order here is the order on screen. A stat missing from this table is not listed, even if the
// hero has a bonus for it.
constexpr AbilityType showAbilityTypes[] = {AbilityType::AtkValue,       AbilityType::NearDamageValue,
                                            AbilityType::FarDamageValue, AbilityType::ElementalDamageValue,
                                            AbilityType::DamageRate,     AbilityType::AtkSpeedRate,
                                            AbilityType::CriRate,        AbilityType::CriDamageRate,
                                            AbilityType::KnockBackValue, AbilityType::RangeValue,
                                            AbilityType::MaxHpValue,     AbilityType::HpRegenerationValue,
                                            AbilityType::HpStealRate,    AbilityType::HpStealAmountValue,
                                            AbilityType::DefenceValue,   AbilityType::DodgeRate,
                                            AbilityType::SpeedRate,      AbilityType::HarvestingValue};
}  // namespace

void StageClearAbilityArea::Init(StageClearRewardPopupController& popup) {
    popupController = &popup;
    SetData();
}

void StageClearAbilityArea::SetData() {
    // Cells are cleared before the data they were made from, and the list is reloaded only once
    // the new data is complete.
    scroller->Clear();
    data.clear();
    for (const AbilityType type : showAbilityTypes)
        data.push_back({{.abilityType = type, .isChangeNameColor = true}, _equipmentViewModel.Get()});
    scroller->SetSource(*this);
    scroller->Reload();
}

void StageClearAbilityArea::UpdateAbilityValue() {
    // The cast holds because GetCellView makes every cell from rowCellView.
    for (CellView* cell : scroller->ActiveCells()) static_cast<AbilityCellView*>(cell)->UpdateAbilityValue();
}

// Gives 18 after SetData, one for each entry of the table, and 0 before it.
int StageClearAbilityArea::GetNumberOfCells(ListView&) { return static_cast<int>(data.size()); }
// All rows share the height of the template cell, so the index is ignored.
float StageClearAbilityArea::GetCellViewSize(ListView&, int) { return rowCellView->GetTransform().Size().y; }
CellView& StageClearAbilityArea::GetCellView(ListView& list, int dataIndex, int) {
    auto& cell = list.TakeCell(*rowCellView);
    cell.Owner().SetName(Format("[Row] ability {0} ", dataIndex));
    // Name and data are set on every call, so nothing depends on what the cell showed before.
    cell.SetData(data.at(static_cast<std::size_t>(dataIndex)));
    return cell;
}
}  // namespace Brisel
