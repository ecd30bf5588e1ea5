/*
 * Runs the popup of the attendance pass: claims, the countdown and the purchase of the premium
 * track. OnPush prepares the offer and the list, then RefreshInfo brings the lock, buttons and
 * cells in line with the pass data. Claims and successful purchases lead to RefreshInfo again.
 * OnFrame looks for changes that come from elsewhere, such as a new day or a premium track
 * credited in the meantime, and otherwise only updates the countdown. The store may answer later,
 * so its callbacks test their reference before they use the popup.
 */
#include "game/menus/pass/AttendancePassPopupController.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/menus/pass/AttendancePassListArea.h"
#include "game/menus/shop/StorePurchase.h"
#include "game/player/DataHelper.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/run/RunState.h"
#include "game/screens/CheatPanel.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/SharedViews.h"
#include "game/services/TimeHelper.h"
#include "game/stage/idle/AttendancePassController.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using namespace Engine;
using Helper::DataHelper;
using Helper::LocalizeHelper;
using Helper::NavigationHelper;
using Helper::Popup;
using Helper::RunState;
using Helper::SharedViews;
using Helper::TimeHelper;
ENGINE_COMPONENT(AttendancePassPopupController)

void AttendancePassPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // Kept for OnPop, which asks the controller to check its status again after possible claims.
    _attendancePassController = parameters.GetValue<Ref<AttendancePassController>>("attendance_controller");
    RemoveCheatPanelInRelease(cheatObj);
    if (cheatObj) cheatObj->SetActive(DataHelper::IsCheat());
    // Looked up before it is used: the price text reads it here, and PurchaseItem reads it later.
    _shopTableData =
        MasterData::Extension::TableExtension::GetShopTable(MasterData::ShopId::AttendancePassPremium);
    textPremiumPrice->SetText(StorePurchase::PriceOf(*_shopTableData));
    passListArea->SetData(*this);
    RefreshInfo();
}

void AttendancePassPopupController::OnPop() {
    PopupController::OnPop();
    if (_attendancePassController) _attendancePassController->CheckStatus();
}

// ---- content

bool AttendancePassPopupController::IsPremium() const { return RunState::Get().isOpenAttendancePassPremium; }
// The end time itself no longer counts as running.
bool AttendancePassPopupController::IsRemainTime() const {
    return TimeHelper::GetServerTimeUtc() < _shopViewModel->attendancePassData.EndTime;
}

void AttendancePassPopupController::RefreshInfo() {
    // Remembered so that OnFrame can notice when the day changes.
    _today = _shopViewModel->GetCheckableAttendancePassMaxDay();
    premiumLockObj->SetActive(!IsPremium());
    btnGetAll->SetInteractable(_shopViewModel->CheckNotiMarkAttendancePass());
    passListArea->RefreshListInfo();
    CheckRemainTime();
}

// The premium track can be bought only until the pass ends. For owners of the track, the pass stays open
// until everything is claimed, so they see no countdown.
void AttendancePassPopupController::CheckRemainTime() {
    const bool isRunning = !IsPremium() && IsRemainTime();
    textTime->SetActive(isRunning);
    btnPurchase->SetActive(isRunning);
    // After the end this span is zero or negative, but the text is hidden by then.
    const TimeSpan left = _shopViewModel->attendancePassData.EndTime - TimeHelper::GetServerTimeUtc();
    textTime->SetText(Format(LocalizeHelper::FromCommon("X_D_X_H_X_M_X_S"), left.Days(), left.Hours(),
                             left.Minutes(), left.Seconds()));
}

void AttendancePassPopupController::OnFrame() {
    if (RealSeconds() < _nextCheck) return;
    // At most five checks a second, whatever the frame rate.
    _nextCheck = RealSeconds() + 0.2;
    const bool isNewDay = _today != _shopViewModel->GetCheckableAttendancePassMaxDay();
    // The premium flag is already set but the lock is still shown, so the track was credited since
    // the last refresh; RefreshInfo hides the lock, which ends this condition.
    const bool isJustCredited = IsPremium() && premiumLockObj->IsActive();
    isNewDay || isJustCredited ? RefreshInfo() : CheckRemainTime();
}

// ---- claiming rewards

void AttendancePassPopupController::OnClick_GetAll() {
    constexpr int BOTH_TRACKS = -1;
    _shopViewModel->ClaimAttendancePass(BOTH_TRACKS);
    // Same path as a single claim from the list: refresh, then show what was received.
    ResultGetPassReward();
}

void AttendancePassPopupController::ResultGetPassReward() {
    const auto& rewards = RunState::Get().dicCurrencyItemList;
    // Comes before the check for an empty list, so the cells and buttons are updated even if there
    // is nothing to show.
    RefreshInfo();
    if (rewards.Size() == 0) return;  // already claimed by another tap
    NavigationHelper::PushPopup(Popup::GetCurrencyPopup,
                                NavigationHelper::SpawnParam().Set("dic_item_list", rewards));
}

// ---- the premium track

void AttendancePassPopupController::OnClick_Purchase() {
    StorePurchase::SignInBeforePurchase(LocalizeHelper::FromPopup("Premium_Pass"), [popup = Ref(this)] {
        if (popup) popup->PurchaseItem();
    });
}

void AttendancePassPopupController::OfferPremium() {
    // After the end, a tap on a locked reward does nothing.
    if (!IsRemainTime()) return;
    // Guests are asked to sign in instead.
    if (RunState::Get().connectedAccountType == ZantorSDK::LoginProvider::Guest) return OnClick_Purchase();
    const std::function<void()> purchase = [popup = Ref(this)] {
        if (popup) popup->PurchaseItem();
    };
    NavigationHelper::PushPopup(
        Popup::CommonPopup,
        NavigationHelper::SpawnParam()
            .Set("title", LocalizeHelper::FromPopup("Premium_Pass"))
            .Set("info", LocalizeHelper::FromPopup("Purchase_Attendance_Pass_Premium_Info"))
            .Set("didOk", purchase));
}

void AttendancePassPopupController::PurchaseItem() {
    StorePurchase::Start(*_shopTableData, [popup = Ref(this)](bool isBought) {
        if (!isBought) return StorePurchase::OnFail_Purchase();
        // Success is announced even if the popup has closed; only the refresh needs it.
        SharedViews::SetToast(LocalizeHelper::FromShop("Purchase_Success"));
        if (popup) popup->RefreshInfo();
    });
}

// ---- for developers

void AttendancePassPopupController::OnClick_CheatNextDay() {
    if (!DataHelper::IsCheat()) return;
    _shopViewModel->Cheat_SetNextAttendancePassDay();
    RefreshInfo();
    // The current day has moved, so the list scrolls to it again.
    passListArea->CheckJump();
}

void AttendancePassPopupController::OnClick_CheatSetEndTime() {
    // Needs no refresh: OnFrame reads the end time again at its next check.
    if (DataHelper::IsCheat()) _shopViewModel->Cheat_AttendancePassTimeEnd();
}

void AttendancePassPopupController::OnClick_CheatReset() {
    if (!DataHelper::IsCheat()) return;
    _shopViewModel->Cheat_ResetAttendancePass(_playerViewModel->stageData);
    RefreshInfo();
    SharedViews::SetToast("리셋 성공");
}

void AttendancePassPopupController::OnClick_CheatPurchaseAttendancePassPremium() {
    CheatPremium(true, "프리미엄 구매 성공", "이미 프리미엄 구매 중입니다.");
}

void AttendancePassPopupController::OnClick_CheatCancelAttendancePassPremium() {
    CheatPremium(false, "프리미엄 구매 취소 성공", "프리미엄 구매 후에 시도하세요.");
}

// Shared by both premium cheats: isOwned is the wanted state, and if it already holds, only the
// notNeeded toast appears.
void AttendancePassPopupController::CheatPremium(bool isOwned, const char* done, const char* notNeeded) {
    if (!DataHelper::IsCheat()) return;
    if (IsPremium() == isOwned) return SharedViews::SetToast(notNeeded);
    _shopViewModel->PurchaseAttendancePassPremium(isOwned);
    RefreshInfo();
    SharedViews::SetToast(done);
}
}  // namespace Brisel
