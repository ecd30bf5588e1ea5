/*
 * Carries out developer actions on the player's data: adding and removing equipment, changing
 * money and keys, and resetting limits and purchases. For equipment, OnChangeInput checks the
 * typed index and keeps the table row in _item, which OnClick_AddEquipment uses later. Each action
 * that changes player data first returns unless cheats are on. Apart from the gold and coin
 * buttons, these actions confirm their result with a toast.
 */
#include "game/menus/cheats/CheatGetEquipmentPopupController.h"
#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/TextInput.h"
#include "game/battle/InGameManager.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/ToastMessageForIdle.h"
#include "game/stage/GamePageController.h"
#include "game/stage/idle/AttendancePassController.h"
#include "game/stage/idle/AutoModeController.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Engine::Format;
using Helper::DataHelper;
using Helper::LocalizeHelper;
using Helper::NavigationHelper;
using MasterData::CurrencyType;
using MasterData::EquipmentType;
ENGINE_COMPONENT(CheatGetEquipmentPopupController)

void CheatGetEquipmentPopupController::SendToastMessage(const std::string& info) { toastMessage->Show(info); }

// ---- equipment

void CheatGetEquipmentPopupController::OnChangeInput() {
    const std::string& text = inputField->GetText();
    const auto index = Engine::ParseInt(text);
    // Parsing must succeed and the text must consist of digits, so a sign as in "-5" is refused
    // even if it parses.
    _isValidInput = index && Engine::IsDigits(text);
    // Leaves three cases: invalid input with no row, a valid number that the table does not know,
    // also with no row, and a valid number with its row. _isValidInput tells the first two apart.
    _item =
        _isValidInput ? MasterData::Extension::TableExtension::GetHeroEquipmentTable(index.value) : nullptr;
    // While the input is invalid, the labels keep their last text although _item is already empty.
    if (_isValidInput) CheckEquipmentInfo();
}

void CheatGetEquipmentPopupController::CheckEquipmentInfo() {
    const std::string none = "정보 없음";
    // A valid number without a row shows the "no information" text in all three labels.
    textEquipmentType->SetText(_item ? Engine::ToText(_item->EquipmentType) : none);
    textEquipmentName->SetText(_item ? LocalizeHelper::FromEquipment(_item->KeyEquipmentName) : none);
    textEquipmentGrade->SetText(_item ? Format("{0}등급", _item->Grade) : none);
}

void CheatGetEquipmentPopupController::SetInputEquipmentIndex(int equipmentIndex) {
    // Only writes the field; _item is not set here but in OnChangeInput.
    inputField->SetText(Engine::ToText(equipmentIndex));
}

void CheatGetEquipmentPopupController::OnClick_FindList_Hero_Equipment(int equipmentType) {
    // Holds a Ref and tests it, because the list may call back after this popup has gone, when a
    // plain this would dangle. The type is spelled out as std::function because a lambda's own
    // type could not be named by the receiver.
    const std::function<void(int)> select = [popup = Engine::Ref(this)](int index) {
        if (popup) popup->SetInputEquipmentIndex(index);
    };
    NavigationHelper::PushPopup(Helper::Popup::CheatSelectEquipmentListPopup,
                                NavigationHelper::SpawnParam()
                                    .Set("equipmentType", static_cast<EquipmentType>(equipmentType))
                                    .Set("didSelect", select));
}

void CheatGetEquipmentPopupController::OnClick_AddEquipment(int amount) {
    if (!DataHelper::IsCheat()) return;
    if (!_isValidInput) return SendToastMessage("올바른 index를 입력하세요.");
    // The table also holds stage weapons, which are not hero equipment and are turned down like an
    // unknown index.
    if (!_item || _item->EquipmentType == EquipmentType::StageWeapon)
        return SendToastMessage("영웅 장비를 입력하세요.");
    // One call adds one piece, so an amount of 3 makes three calls.
    for (int i = 0; i < amount; ++i) _equipmentViewModel->AddHeroEquipmentModelData(_item->EquipmentIndex);
    SendToastMessage(Format("{0} x{1} 획득", LocalizeHelper::FromEquipment(_item->KeyEquipmentName), amount));
}

void CheatGetEquipmentPopupController::OnClick_CheatResetHeroEquipment() {
    if (!DataHelper::IsCheat()) return;
    // Plain auto and not a reference: the loop needs its own list, since the removals below change
    // the one in the view model.
    const auto all = _equipmentViewModel->HeroEquipmentList();
    // Equipped items stay, and so do items without a UniqueID, which could not be named for
    // removal.
    for (const auto& item : all)
        if (!item.IsEquip && item.UniqueID) _equipmentViewModel->RemoveHeroEquipmentModelData(*item.UniqueID);
    SendToastMessage("장착 외 제거 완료!");
}

// ---- money and keys

void CheatGetEquipmentPopupController::AddMoney(CurrencyType type, int add) {
    if (!DataHelper::IsCheat()) return;
    // Zero does not mean "add nothing" but empties the currency; other amounts go to AddCurrency.
    if (add == 0) return _playerViewModel->SetCurrency(type, 0);
    _playerViewModel->AddCurrency(type, add);
}

void CheatGetEquipmentPopupController::OnClick_CheatAddGold(int add) { AddMoney(CurrencyType::Gold, add); }
void CheatGetEquipmentPopupController::OnClick_CheatAddCoin(int add) { AddMoney(CurrencyType::Coin, add); }

void CheatGetEquipmentPopupController::OnClick_CheatBoxKey(int boxType) {
    struct Keys {
        CurrencyType type;
        int amount;
        const char* name;
    };
    // The button's boxType is a position in this list, not a currency: 2 gives one special key, 3
    // gives ten of the same kind.
    static constexpr Keys KINDS[] = {{CurrencyType::BoxKeyNormal, 1, "Normal"},
                                     {CurrencyType::BoxKeyAdvance, 1, "Advance"},
                                     {CurrencyType::BoxKeySpecial, 1, "Special"},
                                     {CurrencyType::BoxKeySpecial, 10, "Special"}};
    // Checked before the array is read, so a negative number or one from 4 up does nothing.
    if (!DataHelper::IsCheat() || boxType < 0 || boxType >= std::ssize(KINDS)) return;
    const Keys& keys = KINDS[boxType];
    _playerViewModel->AddCurrency(keys.type, keys.amount);
    SendToastMessage(Format("장비 뽑기 열쇠({0}) x{1} 획득!", keys.name, keys.amount));
}

// ---- daily limits and purchases

void CheatGetEquipmentPopupController::OnClick_CheatResetAd() {
    if (!DataHelper::IsCheat()) return;
    _shopViewModel->CheatResetAd();
    SendToastMessage("장비 뽑기 광고 초기화 완료!");
}

void CheatGetEquipmentPopupController::OnClick_CheatResetGiftBox(bool isOnlyTimeReset) {
    if (!DataHelper::IsCheat()) return;
    // With true only the waiting time is reset, otherwise the quantity as well.
    _playerViewModel->CheatResetGiftBox(isOnlyTimeReset);
    SendToastMessage(isOnlyTimeReset ? "선물상자 시간 초기화 완료!(최대 10초 후 출현)"
                                     : "선물상자 초기화 완료!(시간,수량)");
}

void CheatGetEquipmentPopupController::OnClick_CheatNoAds(bool isNoAds) {
    if (!DataHelper::IsCheat()) return;
    // The same call works both ways: false takes the purchase back.
    _shopViewModel->PurchaseNoAds(isNoAds);
    SendToastMessage(isNoAds ? "광고 제거 성공!" : "광고 제거 취소!");
}

void CheatGetEquipmentPopupController::OnClick_CheatResetAttendancePass() {
    constexpr int UNLOCK_STAGE = MasterData::Constants::ATTENDANCE_PASS_CONDITION_STAGE;
    if (!DataHelper::IsCheat()) return;
    // Reaching exactly UNLOCK_STAGE is enough. Below it, the message appears and nothing is reset.
    if (_playerViewModel->stageData.ReachedMaxStage < UNLOCK_STAGE)
        return SendToastMessage(Format("스테이지 {0} 클리어 후 가능!!", UNLOCK_STAGE));
    _shopViewModel->Cheat_ResetAttendancePass(_playerViewModel->stageData);
    // Comes after the reset, so that the pass on the game page checks its status against the new
    // data. The chain needs a game page whose object has a GamePageController.
    _inGameManager->Page()
        .Owner()
        .Need<GamePageController>()
        .autoModeController->attendancePassController->CheckStatus();
    SendToastMessage("출석 체크 리셋 성공!");
}
}  // namespace Brisel
