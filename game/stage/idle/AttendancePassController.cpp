/*
 * Works out from the pass status and the server date whether the button is visible, and opens the
 * popup with a reference to this controller.
 */
#include "game/stage/idle/AttendancePassController.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/TimeHelper.h"

namespace Brisel {
using Helper::NavigationHelper;
using MasterData::PassStatus;
ENGINE_COMPONENT(AttendancePassController)

void AttendancePassController::CheckStatus() {
    // AutoModeController makes this call every second, so a hidden button needs no step of its own
    // to appear again.
    Owner().SetActive(IsShown());
    notiObj->SetActive(_shopViewModel->CheckNotiMarkAttendancePass());
}

bool AttendancePassController::IsShown() const {
    const PassStatus status = _shopViewModel->CheckAttendancePassStatus();
    // Compares dates, not durations: a close time of 23:50 stops matching ten minutes later, when
    // the server's UTC date changes.
    const bool isClosedToday = _shopViewModel->attendancePassData.CloseTimeForPremium.Date() ==
                               Helper::TimeHelper::GetServerTimeUtc().Date();
    return status == PassStatus::Open ||
           (status == PassStatus::Close && isClosedToday && _shopViewModel->IsAllCheckedAttendancePass());
}

void AttendancePassController::OpenAttendancePassPopup() {
    NavigationHelper::PushPopup(
        Helper::Popup::AttendancePassPopup,
        NavigationHelper::SpawnParam().Set("attendance_controller", Engine::Ref(this)));
}
}  // namespace Brisel
