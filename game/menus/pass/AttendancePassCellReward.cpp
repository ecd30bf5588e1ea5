/*
 * Shows one reward of a pass day and handles its tap. SetData picks the reward by its index, and
 * UpdateInfo derives its state from the shop's pass data. A tap on an unclaimed reward goes to one
 * of the two callbacks in the cell data: the purchase offer while the track is locked, otherwise
 * the claim.
 */
#include "game/menus/pass/AttendancePassCellReward.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/tables/shop/AttendancePass.h"
#include "game/texts/CurrencyTool.h"
#include "packages/logging/Log.h"

namespace Brisel {
using MasterData::AttendancePassType;
ENGINE_COMPONENT(AttendancePassCellReward)

void AttendancePassCellReward::SetData(const AttendancePassCellData& data, std::size_t rewardIndex) {
    _cellData = data;
    _passType = data.row->PassType.at(rewardIndex);
    imageReward->sprite = Helper::Lookups::GetCurrencySprite(data.row->CurrencyType.at(rewardIndex));
    textAmount->SetText(Define::GameDefine::ToItemAmountString(data.row->Amount.at(rewardIndex)));
}

void AttendancePassCellReward::UpdateInfo() {
    const bool isReached = _shopViewModel->GetCheckableAttendancePassMaxDay() >= _cellData.row->Day;
    checkObj->SetActive(IsClaimed());
    lockObj->SetActive(IsLocked());
    // A locked reward stays clickable once its day is reached, because the tap leads to the
    // purchase offer.
    btnOk->SetInteractable(isReached && !IsClaimed());
}

bool AttendancePassCellReward::IsClaimed() const {
    // One number per track is enough: with 3 stored, days 1 to 3 are claimed and day 4 is not.
    return _shopViewModel->attendancePassData.CheckedDay[static_cast<std::size_t>(_passType)] >=
           _cellData.row->Day;
}

bool AttendancePassCellReward::IsLocked() const {
    return _passType == AttendancePassType::Premium && !_shopViewModel->attendancePassData.isOpenPremium;
}

void AttendancePassCellReward::OnClick_Ok() {
    constexpr auto CATEGORY = "AttendancePassCellReward";
    if (IsClaimed()) return Log::Verbose(CATEGORY, "이미 받음");
    if (IsLocked()) {
        Log::Verbose(CATEGORY, "잠겨있음");
        return _cellData.actionPurchase();
    }
    _cellData.GetAction(_passType);
}
}  // namespace Brisel
